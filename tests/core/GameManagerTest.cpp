#include "core/GameManager.h"

#include "core/MapConfiguration.h"
#include "core/MenuGameState.h"
#include "engine/device/Device.h"
#include "engine/input/Keyboard.h"
#include "engine/scene/SceneFixture.h"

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

class GameManagerTest : public SceneFixture
{
protected:
    GameManagerTest() : m_Manager(SceneObject::Create("Game")->Add<GameManager>()) {}

    const Ref<GameManager> m_Manager;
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

TEST_F(GameManagerTest, AMapTellsTheStateOfItself)
{
    const auto map = SceneObject::Create("Valley")->Add<MapConfiguration>();
    RunFrames(1);
    GameManager::Initialize<MenuGameState>();
    EXPECT_FALSE(GameManager::GameState()->Map);
    EXPECT_EQ(map->Name(), "Valley");
}
