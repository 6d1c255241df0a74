#include "combat/objectives/FuelContainer.h"
#include "engine/input/Input.h"
#include "hud/HudFixture.h"
#include "hud/Overlaps.h"
#include "match/states/ModeRules.h"
#include "server/matches/MatchRules.h"

#include <SDL.h>

static const glm::vec2 TIGHTEST{1280, 720}; ///< screens of other shapes have more room, across or in height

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

    /// Checks how the HUD is laid out, and takes its picture on the tightest screen.
    void Look(const std::string& name)
    {
        EXPECT_EQ(FindOverlaps(*Part(".")), Texts()) << name;
        if (Screen::Size == TIGHTEST)
            Photograph(name);
    }

    /// As long as a name may be.
    static std::string LongName(int number) { return Format("Wandering Wombat {0}", number % 10); }

    /// Gives those who come to life from now on what has the most buttons.
    void Equip()
    {
        m_Room->Loadout.PrimaryWeapon = PhotonWeapon{"long_night", 1};
        m_Room->Loadout.Kit = PhotonKit{"standard_ied"};
    }

    /// Lets all happen at once that the HUD tells of.
    void CrowdHud(uint8_t enemy)
    {
        Avatar(ME).OnAmmoPoolChanged({WeaponSlotType::PrimaryWeapon, 1, 10});
        for (const auto& [number, avatar] : Match().Avatars)
            avatar->CharacterState->PlayerName = LongName(number);
        UIEventManager::OnPlayerJoined({ME});
        UIEventManager::OnPlayerRevenged({enemy, 3});
        UIEventManager::OnPlayerDominated({ME, enemy});
        m_Room->Kill(enemy, ME);
        UIEventManager::OnPlayerScore({{ME, enemy, PlayerScoreType::HeadshotKill, 150}});
        UIEventManager::OnPlayerScore({{ME, enemy, PlayerScoreType::Domination, 50}});
        Collect(ME, 7100, "medkit");
        Collect(ME, 7101, "ammo");
        Play(0.6);
    }

    /// Gives the player friends, a foe at his back, a rod to fetch, and both power-ups.
    void SetStage()
    {
        StartMatch(GameMode::Scavenge, {TeamID::Alpha, TeamID::Alpha, TeamID::Alpha, TeamID::Delta});
        SpawnAt(2, {-2, 5}, TeamID::Alpha);
        SpawnAt(3, {6, 12}, TeamID::Alpha);
        SpawnAt(4, {1, -2}, TeamID::Delta);
        m_Room->Tell(RoomMessage<&Events::OnPlayerEquippedFuelRod>(3, true));
        m_Room->Tell(RoomMessage<&Events::OnPickupsEmitted>({{7000, "fuel_rod", Seen({1, -1.2f, 9})}}));
        Equip();
        Spawn(ME, TeamID::Alpha);
        Match().MyAvatar->SetNearbyFuelContainer(AddProp<FuelContainer>(7001, "fuel_container", {-5, 9}));
        m_Room->Room->CustomProperties[CustomRoomProperties::RespawnTimeSec] = 10;
        m_Room->Tell(RoomMessage<&Events::OnSetCountdownTimer>(600));
        UIEventManager::OnMatchStart({GameMode::Scavenge});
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
            players[number] = {ScriptedRoom::IdOf(number), rank, LongName(number), team, 5 / rank,
                               1900 - 150 * rank,          0,    20 - rank,        rank};
            m_Room->Join(number, team);
        }
        m_Room->WarmUp(1900);
        Equip();
        for (const auto& [number, player] : players)
            Spawn(number, player.Team);
        if (ModeRules::Of(mode).IsInRounds())
        {
            See("Round 1");
            Play(0.3);
            Look("WarmUp");
        }
        SeeNo("View/Warmup");
        m_Room->Play(mode);
        m_Room->Tell(RoomMessage<&Events::OnScoreboardUpdated>(board));
        m_Room->Tell(RoomMessage<&Events::OnSetCountdownTimer>(185));
    }
};

TEST_P(HudJourney, ThePlayerPausesMovesTheMapAndFindsItThereInHisNextMatch)
{
    SetStage();
    See("Take to base");
    SeeNo("View/Warmup");
    Avatar(ME).ReceivedDamage(4, 10);
    CrowdHud(2);
    Look("Scavenge");
    if (Screen::Size != TIGHTEST)
        Photograph("Scavenge");

    m_Room->Kill(ME, 4);
    See("CountdownTimer/View/Respawn");
    SeeNo("hud.button.activate", 1);
    Look("Waiting");
    Spawn(ME, TeamID::Alpha);

    Tap("View/Pause");
    See("hud.pause.resume");
    Photograph("Pause");
    Tap("Arrange");
    See("hud.customiser.save");
    const auto place = [] { return glm::vec2(Part("Minimap/View/Map")->Position()); };
    const auto start = place();
    Swipe(start, start + glm::vec2(40, -160));
    const auto moved = place();
    EXPECT_GT(glm::distance(start, moved), 120);
    Photograph("Customising");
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

TEST_P(HudJourney, EachModeShowsHowItStandsAndHowItEnds)
{
    for (const auto& rules : ModeRules::All())
    {
        if (!rules.IsVersus())
            continue;
        const auto mode = rules.Mode;
        const auto name = EnumName(mode);
        const auto& room = MatchRules::Of(mode);
        const auto odd = room.Teams.front();
        const auto even = room.Infects ? TeamID::Infected : room.Teams.back();
        FillRoom(mode, odd, even);
        CrowdHud(2);
        Look(name);
        Avatar(4).CharacterState->PlayerName = Avatar(5).CharacterState->PlayerName = std::string(18, 'W');
        m_Room->Kill(5, 4, PlayerDeathType::Exploded);
        m_Room->Tell(RoomMessage<&Events::OnSetSuddenDeath>());
        Play(0.3);
        EXPECT_EQ(FindOverlaps(*Part(".")), Texts()) << name << " with the widest names";

        InputFeed::PressFinger(PlaceOf("ScoreboardButton/View/Button"));
        See(LongName(10), 1);
        Look(name + "Scoreboard");
        InputFeed::ReleaseFinger();
        SeeNo("hud.scoreboard.kills", 1);

        if (mode == GameMode::Mayhem)
        {
            m_Room->Kill(ME, 7);
            See("hud.killed_by");
            See("hud.respawn");
            Look("FollowCam");
        }
        m_Room->Tell(RoomMessage<&Events::OnRoundComplete>(odd, {3}, !rules.IsInRounds()));
        Play(1.2);
        Look(name + "End");
        if (mode == GameMode::TeamDeathmatch)
        {
            m_Room->Tell(RoomMessage<&Events::OnSetFinishedMatchState>({"Player3", "Player7", ScriptedRoom::IdOf(ME)}));
            m_Room->Tell(RoomMessage<&Events::OnMatchScoreData>({.PlayerId = ScriptedRoom::IdOf(ME), .Rank = 3}));
            See("hud.your_team_won");
            See(LongName(7), 1);
            Play(0.5);
            Look("Summary");
        }
        GameManager::Instance()->ReturnToMainMenu();
        SeeMenu();
    }
}

INSTANTIATE_TEST_SUITE_P(Screens, HudJourney,
                         testing::Values(std::pair(1024, 768), std::pair(1280, 720), std::pair(1680, 720)),
                         [](const auto& info) { return Format("{0}x{1}", info.param.first, info.param.second); });
