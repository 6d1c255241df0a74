#include "engine/input/Input.h"
#include "engine/ui/TouchArea.h"
#include "hud/HudFixture.h"

#include <SDL.h>

/// Plays a mission beside others, with all that the HUD can show of it, on a screen of some size.
class HudJourney : public HudFixture, public testing::WithParamInterface<std::pair<int, int>>
{
protected:
    void SetUp() override
    {
        Input::IsBarePhone = true;
        HudFixture::SetUp();
        SDL_SetWindowSize(SDL_GL_GetCurrentWindow(), GetParam().first, GetParam().second);
        Photograph("menu"); // the size is read when a frame is drawn
        ASSERT_EQ(Screen::Size, glm::vec2(GetParam().first, GetParam().second));
    }

    void Photograph(const std::string& name) { HudFixture::Photograph(Format("{0}_{1}", name, GetParam().first)); }

    /// Gives the player friends, a foe at his back, a rod to fetch, and both power-ups.
    void SetStage()
    {
        StartMatch(GameMode::Scavenge, {TeamID::Alpha, TeamID::Alpha, TeamID::Alpha, TeamID::Delta});
        SpawnAt(2, {-2, 5}, TeamID::Alpha);
        SpawnAt(3, {6, 12}, TeamID::Alpha);
        SpawnAt(4, {1, -2}, TeamID::Delta);
        m_Room->Tell(RoomMessage<&Events::OnPlayerEquippedFuelRod>(3, true));
        m_Room->Tell(RoomMessage<&Events::OnPickupsEmitted>({{7000, "fuel_rod", Seen({1, -1.2f, 9})}}));
        Spawn(ME, TeamID::Alpha);
        UIEventManager::OnPowerupReceived({ME, PowerupType::Speed, 8});
        UIEventManager::OnPowerupReceived({ME, PowerupType::Damage, 30});
    }

    /// Begins a match of ten with long names, which has been going on for a while.
    void FillRoom(GameMode mode, TeamID odd, TeamID even)
    {
        Load(mode);
        m_Room->Room->CustomProperties[CustomRoomProperties::KillLimit] = 30;
        m_Room->Room->CustomProperties[CustomRoomProperties::ScoreLimit] = 2500;
        ScoreboardData board;
        auto& kills = board.TeamsKills.emplace();
        kills[TeamID::Alpha] = 21;
        kills[TeamID::Delta] = 14;
        auto& players = board.ScoreboardPlayerDatas.emplace();
        for (uint8_t number = ME; number <= 10; ++number)
        {
            const int rank = (number + 2) % 10 + 1;
            const auto team = number % 2 == 1 ? odd : even;
            players[number] = {ScriptedRoom::IdOf(number),
                               rank,
                               Format("Wandering Wombat {0}", rank),
                               team,
                               3 / rank,
                               1900 - 150 * rank,
                               0,
                               20 - rank,
                               rank};
            m_Room->Join(number, team);
        }
        m_Room->WarmUp(0);
        for (const auto& [number, player] : players)
            Spawn(number, player.Team);
        m_Room->Play(mode);
        m_Room->Tell(RoomMessage<&Events::OnScoreboardUpdated>(board));
        m_Room->Tell(RoomMessage<&Events::OnSetCountdownTimer>(185));
    }
};

TEST_P(HudJourney, ThePlayerPausesMovesTheMapAndFindsItThereInHisNextMatch)
{
    SetStage();
    See("Take to base");
    Play(1);
    Avatar(ME).ReceivedDamage(4, 10);
    Play(0.1);
    Photograph("playing");

    Tap("View/Pause");
    See("hud.pause.resume");
    Photograph("paused");
    Tap("Arrange");
    See("hud.customiser.save");
    const auto place = [] { return glm::vec2(Part("Minimap/View/Map")->Position()); };
    const auto start = place();
    Swipe(start, start + glm::vec2(40, -160));
    const auto moved = place();
    EXPECT_GT(glm::distance(start, moved), 120);
    Photograph("customising");
    Tap("hud.customiser.save");
    Until("the match", [] { return Match().IsPlayingPlayerState(); });

    const auto former = Part(".");
    Tap("View/Pause");
    Tap("hud.pause.quit");
    See("hud.abandon_message");
    Tap("Buttons/Ok");
    SeeMenu();
    EXPECT_FALSE(former);
    StartMatch(GameMode::Mayhem, {TeamID::None});
    EXPECT_LT(glm::distance(place(), moved), 1);
}

TEST_P(HudJourney, TheScoreboardOfEachModeIsThereWhileItsButtonIsHeld)
{
    for (const auto& [mode, odd, even] : {std::tuple{GameMode::Mayhem, TeamID::None, TeamID::None},
                                          {GameMode::TeamDeathmatch, TeamID::Alpha, TeamID::Delta},
                                          {GameMode::Elimination, TeamID::None, TeamID::None},
                                          {GameMode::Infected, TeamID::Alpha, TeamID::Infected}})
    {
        FillRoom(mode, odd, even);
        m_Room->Kill(2, ME);
        m_Room->Kill(5, 4, PlayerDeathType::Exploded);
        UIEventManager::OnPlayerScore({{ME, 2, PlayerScoreType::HeadshotKill, 150}});
        Play(0.6);
        Photograph(EnumName(mode));

        const auto button = Part("ScoreboardButton/View/Button")->Get<TouchArea>();
        button->Pressed();
        See("Wandering Wombat 10", 1);
        Photograph(EnumName(mode) + "Scoreboard");
        button->Released();
        SeeNo("Wandering Wombat 10", 1);
        GameManager::Instance()->ReturnToMainMenu();
        SeeMenu();
    }
}

INSTANTIATE_TEST_SUITE_P(Screens, HudJourney,
                         testing::Values(std::pair(1024, 768), std::pair(1280, 720), std::pair(1680, 720)));
