#include "core/flow/GameManager.h"

#include "core/GameFixture.h"
#include "core/states/MapConfiguration.h"
#include "core/states/MenuGameState.h"
#include "engine/audio/AudioSource.h"
#include "engine/device/Device.h"
#include "engine/input/Keyboard.h"

/// A match of which the test says how it stands.
class ProbeMatch : public MenuGameState
{
public:
    ::GameMode GameMode() const override { return ::GameMode::Training; }
    void Dispose() override { s_Notes += GameManager::GameState() == this ? "disposed " : "gone "; }
    void Update() override { s_Notes += "update "; }
    void LateUpdate() override { s_Notes += "late "; }

    static inline std::string s_Notes;
};

class GameManagerTest : public GameFixture
{
protected:
    const Ref<GameManager> m_Manager = GameManager::Instance();
    std::string m_Notes;

    GameManager::Action Note(const std::string& note)
    {
        return [this, note] { m_Notes += note + " "; };
    }
};

TEST_F(GameManagerTest, OneStateIsDrivenAndDisposedBeforeTheNext)
{
    RunFrames(1);
    EXPECT_FALSE(GameManager::IsGameStateInitialized());

    GameManager::Initialize<ProbeMatch>();
    const auto holder = GameManager::GameState()->TempGameObjects();
    RunFrames(1);
    GameManager::Initialize<MenuGameState>();
    EXPECT_EQ(ProbeMatch::s_Notes, "update late disposed ");
    EXPECT_TRUE(GameManager::IsMenu());
    EXPECT_FALSE(GameManager::IsMultiplayer());
    EXPECT_EQ(GameManager::GameState()->TempGameObjects(), holder);

    EXPECT_FALSE(GameManager::GameStateAs<ProbeMatch>());
    EXPECT_EQ(TakeLog(LogType::Error), std::vector<std::string>{"Cannot return GameState as type:ProbeMatch"});
    GameManager::Dispose();
    EXPECT_FALSE(GameManager::GameState());
}

TEST_F(GameManagerTest, AStateThatFailsAsItEndsMakesRoomForTheNext)
{
    struct Faulty : MenuGameState
    {
        void Dispose() override { throw Error("one of many steps"); }
    };
    GameManager::Initialize<Faulty>();
    GameManager::Initialize<MenuGameState>();
    EXPECT_TRUE(GameManager::IsMenu());
    EXPECT_FALSE(GameManager::GameStateAs<Faulty>());
    EXPECT_EQ(TakeLog(LogType::Exception), std::vector<std::string>{"Error: one of many steps"});
}

TEST_F(GameManagerTest, AStateThatMakesTheNextOneLastsUntilItsCallReturns)
{
    struct Leaver : MenuGameState
    {
        void Update() override
        {
            GameManager::Initialize<MenuGameState>();
            ProbeMatch::s_Notes += Farewell;
        }

        std::string Farewell = "still here";
    };
    GameManager::Initialize<Leaver>();
    RunFrames(2);
    EXPECT_EQ(ProbeMatch::s_Notes, "still here");
}

TEST_F(GameManagerTest, WorkWaitsForItsTimeOrCondition)
{
    bool isReady = false;
    const auto condition = [&] { return isReady; };
    m_Manager->InvokeInSeconds(Note("second"), 1);
    m_Manager->InvokeWhenReady(Note("at-once"), [] { return true; });
    m_Manager->InvokeWhenReady(Note("ready"), condition, Note("late"), 0, 5);
    m_Manager->InvokeWhenReady(Note("for-ever"), condition);
    m_Manager->InvokeWhenReady(Note("-"), condition, Note("time-out"), 0, 2);
    m_Manager->InvokeWhenReady(Note("anyway"), condition, {}, 1, 2);
    EXPECT_EQ(m_Notes, "at-once ");
    RunFrames(16, 0.25);
    EXPECT_EQ(m_Notes, "at-once second time-out anyway ");
    isReady = true;
    RunFrames(1, 0.25);
    EXPECT_EQ(m_Notes, "at-once second time-out anyway ready for-ever ");
}

TEST_F(GameManagerTest, AMapTellsTheStateOfItselfAndPlaysItsMusic)
{
    Write("scenes/Valley.yaml", "{name: Valley, components: {MapConfiguration: {Music: MenuMusic}}}");
    const auto load = [] {
        Scenes::Load("Valley");
        RunFrames(1);
        return AudioSource::AllHeard().size();
    };
    EXPECT_EQ(load(), 0u);
    GameManager::Initialize<MenuGameState>();
    EXPECT_FALSE(GameManager::GameState()->Map);
    EXPECT_EQ(load(), 1u);
    EXPECT_EQ(GameManager::GameState()->Map->Name(), "Valley");
}

TEST_F(GameManagerTest, ALongPauseOfAPhoneEndsTheSessionOnce)
{
    struct Case
    {
        const char* What;
        PlatformKind Platform;
        double Seconds;
        bool IsTyping;
        int Ends;
    };
    const Case cases[] = {{"long", PlatformKind::Android, 301, false, 1},
                          {"short", PlatformKind::Android, 299, false, 0},
                          {"to read a code", PlatformKind::Android, 301, true, 0},
                          {"of a desktop", PlatformKind::WindowsPlayer, 301, false, 0}};
    int ends = 0;
    m_Manager->OnSessionTimedOut.Add([&](float) { ++ends; });
    RunFrames(70);
    for (const auto& each : cases)
    {
        Device::Current().Platform = each.Platform;
        const auto keyboard = each.IsTyping ? Keyboard::Open("") : nullptr;
        Frame::Focus(false);
        Frame::Pause(true);
        Clock::Advance(each.Seconds);
        Frame::Pause(false);
        Frame::Focus(true);
        EXPECT_EQ(std::exchange(ends, 0), each.Ends) << each.What;

        RunFrames(4, 0.1);
        EXPECT_TRUE(GameManager::IsRecentlyUnpaused());
        RunFrames(2, 0.1);
        EXPECT_FALSE(GameManager::IsRecentlyUnpaused());
    }
}
