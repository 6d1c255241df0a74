#include "combat/shooters/BaseShooter.h"
#include "core/settings/CameraSettings.h"
#include "core/settings/Settings.h"
#include "engine/input/Input.h"
#include "hud/HudFixture.h"
#include "menus/settings/SettingsOverlayUIViewController.h"

static constexpr auto SCOREBOARD_BUTTON = "ScoreboardButton/View/Button";
static constexpr int SECOND_FINGER = 1;

/// The match goes on, or ends, while the player is busy with something else.
class InterruptionTest : public HudFixture
{
protected:
    /// How he begins and ends it.
    struct Occupation
    {
        const char* Name;
        std::function<void()> Begin;
        std::function<void()> End;
        bool Pauses;
    };

    InterruptionTest() { Input::IsBarePhone = true; }

    void StartWithScope(GameMode mode)
    {
        GameDataManager::Player->Loadout->PrimaryWeapon = std::make_shared<Models::LoadoutWeapon>("long_night", 1, "");
        StartMatch(mode, {TeamID::None, TeamID::None});
    }

    std::function<void()> Taps(const Texts& buttons)
    {
        return [=, this] {
            for (const auto& button : buttons)
                Tap(button);
            Play(0.4);
        };
    }

    void SaveIfStillCustomising()
    {
        if (ScreenReader::Shows("hud.customiser.save"))
            Tap("hud.customiser.save");
    }

    void HoldScoreboard()
    {
        InputFeed::PressFinger(PlaceOf(SCOREBOARD_BUTTON), SECOND_FINGER);
        See("hud.scoreboard.kills", 1);
    }

    void RaiseScope()
    {
        Tap("Scope/View/Button");
        Play(0.4);
        ASSERT_TRUE(IsShown("Scope/View/Lens"));
    }

    std::vector<Occupation> Occupations()
    {
        return {{"paused", Taps({"View/Pause"}), Taps({"hud.pause.resume"}), true},
                {"settings", Taps({"View/Pause", "hud.pause.settings"}), Taps({"Back", "hud.pause.resume"}), true},
                {"customising", Taps({"View/Pause", "Arrange"}), [this] { SaveIfStillCustomising(); }, false},
                {"scoped", [this] { RaiseScope(); }, Taps({}), false},
                {"scoreboard", [this] { HoldScoreboard(); }, [] { InputFeed::ReleaseFinger(SECOND_FINGER); }, false}};
    }

    /// Nothing lies over the match, and the trigger fires.
    void ExpectToPlay()
    {
        Play(1);
        EXPECT_TRUE(Match().IsPlayingPlayerState());
        for (const auto* cover : {"hud.pause.resume", "hud.customiser.save", "hud.scoreboard.kills", "View/Lens"})
            EXPECT_FALSE(ScreenReader::Shows(cover)) << cover;
        EXPECT_NEAR(Camera::Main()->FieldOfView, Settings::Camera()->FpsDefaultFOV, 1);
        const auto rounds = Avatar(ME).GetCurrentMagazine();
        Hold("View/Shoot", 0.2);
        EXPECT_LT(Avatar(ME).GetCurrentMagazine(), rounds);
        Play(1.5);
    }
};

TEST_F(InterruptionTest, ADeathAndARoundsEndLeaveAHudThatWorks)
{
    const auto die = [this] {
        m_Room->Kill(ME, 2);
        Play(0.3);
        Spawn(ME);
    };
    const auto beginNextRound = [this] {
        m_Room->Tell(RoomMessage<&Events::OnRoundComplete>(TeamID::None, {2}, false));
        Play(0.3);
        m_Room->WarmUp();
        Spawn(ME);
        Play(0.3);
        m_Room->Play(GameMode::Elimination);
    };
    m_FrameSeconds = 0.1;
    for (const auto mode : {GameMode::Mayhem, GameMode::Elimination})
    {
        StartWithScope(mode);
        for (const auto& occupation : Occupations())
        {
            SCOPED_TRACE(Format("{0}, {1}", mode, occupation.Name));
            occupation.Begin();
            mode == GameMode::Mayhem ? die() : beginNextRound();
            Play(0.3);
            EXPECT_TRUE(!occupation.Pauses || Match().IsPausedPlayerState());
            occupation.End();
            ExpectToPlay();
        }
        GameManager::Instance()->ReturnToMainMenu();
        SeeMenu();
    }
}

TEST_F(InterruptionTest, ALostLinkLeadsToTheMenuAndToAnotherMatch)
{
    m_FrameSeconds = 0.1;
    for (const auto& occupation : Occupations())
    {
        SCOPED_TRACE(occupation.Name);
        StartWithScope(GameMode::Mayhem);
        ExpectToPlay();
        occupation.Begin();
        GameServerManager::Instance()->Disconnected({});
        Tap("Buttons/Ok");
        SeeMenu();
        InputFeed::CancelAll();
        Play(0.5);
        EXPECT_FALSE(SettingsOverlayUIViewController::Instance()->IsShown());
    }
}

TEST_F(InterruptionTest, QuittingCostsMedalsUntilTheMatchIsDecidedAndThenTheResultIsKept)
{
    const auto ask = [this] {
        StartWithScope(GameMode::Mayhem);
        Tap("View/Pause");
        Tap("Quit");
        Play(0.5);
        EXPECT_TRUE(HasPopup());
    };
    GameDataManager::Profile()->Medals = 100;
    GameDataManager::GainedMedals = 30;
    ask();
    Tap("Buttons/Ok");
    SeeMenu();
    Until("the count", [] { return GameDataManager::GainedMedals == 0; });
    EXPECT_EQ(GameDataManager::Profile()->Medals, 110);

    ask();
    m_Room->Tell(RoomMessage<&Events::OnRoundComplete>(TeamID::None, {ME}, true));
    m_Room->Tell(RoomMessage<&Events::OnMatchScoreData>({.PlayerId = ScriptedRoom::IdOf(ME), .MedalsWon = 30}));
    Play(0.5);
    EXPECT_FALSE(HasPopup());
    GameServerManager::Instance()->Disconnected({});
    Tap("Buttons/Ok");
    SeeMenu();
    Until("the count", [] { return GameDataManager::GainedMedals == 0; });
    EXPECT_EQ(GameDataManager::Profile()->Medals, 140);
}

TEST_F(InterruptionTest, TheScoreboardsButtonEndsOnlyTheScoreboard)
{
    StartWithScope(GameMode::Mayhem);
    HoldScoreboard();
    HUDStateController::Instance()->SetOverrideState(HUDState::Pause);
    InputFeed::ReleaseFinger(SECOND_FINGER);
    Play(0.1);
    EXPECT_FALSE(IsShown("WeaponHud/View"));
}
