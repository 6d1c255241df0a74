#include "server/matches/RoundFixture.h"

class MatchTest : public RoundFixture
{
protected:
    /// Kills the infected, who would jam the containers for ever.
    void EndMonsters()
    {
        for (auto& each : Game->Roster)
            if (each.Role == Role::Monster && each.IsAlive)
                Game->Lives.End(each, {});
    }

    /// Does a step's part of what a clumsy player does: he walks slowly, and a third of his rounds hit who is near.
    void Blunder(Fighter& person, const glm::vec3& goal)
    {
        constexpr float STRIDE = 0.2f;
        const auto way = Game->Ground().Ways().FindPath(person.Position(), goal).Corners;
        const auto next = std::ranges::find_if(way, [&](auto corner) { return distance(corner, way[0]) > STRIDE; });
        if (next != way.end())
            person.Movement.Position = way[0] + STRIDE * normalize(*next - way[0]);
        for (const auto& other : Game->Roster)
            if (other.IsAlive && other.IsEnemyOf(person) && distance(other.Position(), person.Position()) < 12 &&
                Game->Ground().IsInSight(person.Chest(), other.Chest()))
            {
                auto& arm = *person.CurrentArm();
                if (!arm.IsMelee() && arm.Rounds().CurrentMagazine == 0 && !arm.IsReloading())
                {
                    arm.AddMagazines(1);
                    As(person).SendPlayerCommand({0, PlayerCommandType::Reload});
                }
                if (Game->Chance() < 0.15f)
                    Shooting(person).SendHitPlayer({{other.PhotonNumber, BodyPart::Body, 1}});
                break;
            }
        Step();
    }
};

TEST_F(MatchTest, APartysRoomWaitsLongerUntilItsMembersHaveFollowedTheHost)
{
    Open(GameMode::Mayhem, "harbour", RoomType::Party);
    const auto member = NewGuest();
    const auto& host = Join(NewGuest(), {member});
    EXPECT_TRUE(Hears<&Events::OnGameStartCountdown>(host, 0.2));
    EXPECT_FALSE(Hears<&Events::OnGameStarted>(host, 7));
    EXPECT_TRUE(Hears<&Events::OnGameStartCountdown>(Join(member), 0.2));
    EXPECT_TRUE(Hears<&Events::OnGameStarted>(host, 6));
}

TEST_F(MatchTest, PlacesAreKeptForAPartyOnlyWhileItIsExpected)
{
    Open(GameMode::Scavenge, "harbour", RoomType::Party);
    const auto& host = Join(NewGuest(), {NewGuest(), NewGuest(), NewGuest()});
    EXPECT_FALSE(Admits(NewGuest()));
    ASSERT_TRUE(Hears<&Events::OnGameStarted>(host, 16));
    EXPECT_TRUE(Admits(NewGuest())) << "also while others load the map";
}

TEST_F(MatchTest, AMemberWhoIsLeftAloneHasTimeToTurnBack)
{
    Open(GameMode::Mayhem, "harbour", RoomType::Party);
    const auto member = NewGuest();
    const auto& host = Join(NewGuest(), {member});
    const auto& friendOfHost = Join(member);
    EXPECT_FALSE(Hears<&Events::OnGameStarted>(friendOfHost, 4));
    Leave(host);
    EXPECT_FALSE(Hears<&Events::OnGameStarted>(friendOfHost, 2));
    EXPECT_TRUE(Hears<&Events::OnGameStarted>(friendOfHost, 2));
}

TEST_F(MatchTest, FriendsFightOnOneSideAsLongAsItHasPlaces)
{
    Open(GameMode::TeamDeathmatch, "harbour", RoomType::Party);
    const std::vector friends{NewGuest(), NewGuest(), NewGuest(), NewGuest(), NewGuest()};
    auto& host = Join(NewGuest(), friends);
    const auto& stranger = Join();
    std::vector<TeamID> teams;
    for (const auto& each : friends)
        teams.push_back(Join(each).TeamID);
    const auto own = host.TeamID;
    EXPECT_EQ(teams, (std::vector{own, own, own, own, stranger.TeamID}));
    EXPECT_NE(own, stranger.TeamID);

    ASSERT_TRUE(Hears<&Events::OnSetTeamDeathmatchMatchState>(host, 20));
    const auto sizeOf = [&](TeamID team) { return std::ranges::count(Game->Roster, team, &Fighter::TeamID); };
    EXPECT_EQ(std::pair(sizeOf(own), sizeOf(stranger.TeamID)), std::pair(5l, 4l)) << "stand-ins help the others";
}

TEST_F(MatchTest, APartyThatIsTooLargeForItsModeComesInAndNobodyElse)
{
    Open(GameMode::Scavenge, "harbour", RoomType::Party);
    const std::vector members{NewGuest(), NewGuest(), NewGuest(), NewGuest(), NewGuest()};
    Join(NewGuest(), members);
    for (const auto& member : members)
    {
        EXPECT_FALSE(Admits(NewGuest()));
        ASSERT_TRUE(Admits(member));
        Join(member);
    }
}

struct EveryMode : MatchTest, testing::WithParamInterface<GameMode>
{
};

TEST_P(EveryMode, EndsWithAPersonWhoDoesNothingAndIsBooked)
{
    Web.Catalogue().GameServerSettings.ScavengeSettings->RoundTimeLimitSec = 60;
    auto& ann = Play(GetParam());
    EXPECT_EQ(std::ssize(Game->Roster.Ranking()), Game->Settings.MinimumPlayers);
    for (int seconds = 0; !Hears<&Events::OnMatchScoreData>(ann, 1); ++seconds)
    {
        ASSERT_LT(seconds, 1200);
        As(ann).SendPlayerRespawn();
        Heard.clear();
        for (const auto& each : Game->Roster)
            ASSERT_LT(distance(Game->Ground().Ways().Nearest(each.Position()).value(), each.Position()), 0.7f);
    }
    EXPECT_TRUE(Hears<&Events::OnSetFinishedMatchState>(ann, 8));
    EXPECT_FALSE(Hears<&Events::OnSetCharacterStates>(ann, 1));
    EXPECT_EQ(ProfileOf(ann).MultiplayerGamesCount, 1);
    EXPECT_EQ(ProfileOf(ann).Deaths, ann.Score.Deaths);
    EXPECT_GT(ProfileOf(ann).Xp, 0);
}

INSTANTIATE_TEST_SUITE_P(MatchTest, EveryMode, testing::ValuesIn(AllModes(false)),
                         [](const auto& info) { return EnumName(info.param); });

TEST_F(MatchTest, ARodThatItsCarrierDropsStillWinsTheMission)
{
    auto& ann = Play(GameMode::Scavenge, "stadium", RoomType::SinglePlayer);
    EXPECT_EQ(Game->Roster.Ranking().size(), 1u);
    ann.ImmuneUntil = INFINITY;
    As(ann).SendPropDropZoneDepositFuelRod(GoTo(ann, "drop_zone").Id);
    EXPECT_FALSE(Game->Fuel.IsAllIn()) << "without a rod";

    const int32_t id = Game->Fuel.Containers().at(0).Id;
    const auto place = ann.Movement.Position = Game->Fuel.Containers().at(0).Position;
    Shooting(ann).SendPropHits({id});
    EXPECT_TRUE(Hears<&Events::OnPropDamaged>(ann));
    As(ann).SendPropFuelContainerPerformAction(id, FuelContainerAction::StartSwitchOn);
    ann.ImmuneUntil = 0;
    Game->Damage.Hurt(ann, 1, {});
    ann.ImmuneUntil = INFINITY;
    EXPECT_FALSE(Hears<&Events::OnPropFuelContainerStateChanged>(ann, 2.2)) << "a blow has interrupted her";
    As(ann).SendPropFuelContainerPerformAction(id, FuelContainerAction::StartSwitchOn);
    ASSERT_TRUE(Hears<&Events::OnPropFuelContainerStateChanged>(ann, 2.2));
    Game->Fuel.Jam(id);
    for (int seconds = 0; !ann.CarriesRod; ++seconds)
    {
        ASSERT_LT(seconds, 120);
        EndMonsters();
        EXPECT_FALSE(Hears<&Events::OnRoundComplete>(ann, 1));
        As(ann).SendPropFuelContainerPerformAction(id, FuelContainerAction::StartSwitchOn);
        As(ann).SendPropFuelContainerPerformAction(id, FuelContainerAction::Collect);
    }
    EXPECT_EQ(ann.Slot, WeaponSlotType::MeleeWeapon);
    As(ann).SendPlayerSuicide(PlayerDeathType::Falling, 0);
    EXPECT_FALSE(ann.CarriesRod);
    As(ann).SendPlayerRespawn();
    while (!ann.IsAlive)
        Step();
    ann.Movement.Position = place;
    Step();
    As(ann).SendPropDropZoneDepositFuelRod(GoTo(ann, "drop_zone").Id);
    EXPECT_EQ(ann.Slot, WeaponSlotType::PrimaryWeapon);
    ASSERT_TRUE(Hears<&Events::OnMatchScoreData>(ann, 8));
    EXPECT_EQ(ProfileOf(ann).MissionsCompleted, 1);
}

TEST_F(MatchTest, AClumsyNewcomerWinsEitherMissionThatIsOpenToHim)
{
    for (const auto* map : {"stadium", "refinery"})
    {
        auto& ann = Play(GameMode::Scavenge, map, RoomType::SinglePlayer);
        const auto& container = Game->Fuel.Containers().at(0);
        const auto zone = GoTo(ann, "drop_zone").Id;
        const auto home = ann.Position();
        glm::vec3 rod = container.Position;
        while (Game->IsOn)
        {
            const bool isDropped = container.State == FuelContainerState::Collected && !ann.CarriesRod;
            if (ann.CarriesRod)
                rod = ann.Position();
            Blunder(ann, ann.CarriesRod ? home : isDropped ? rod : glm::vec3(container.Position));
            for (const auto action : {FuelContainerAction::StartSwitchOn, FuelContainerAction::Collect})
                As(ann).SendPropFuelContainerPerformAction(container.Id, action);
            As(ann).SendPropDropZoneDepositFuelRod(zone);
            As(ann).SendPlayerRespawn();
        }
        EXPECT_TRUE(Game->Fuel.IsAllIn()) << map;
    }
}

TEST_F(MatchTest, APersonTakesAStandInsPlaceAndLeavesItAndTheWinnerGainsMedalsAndACrate)
{
    auto& ann = Play(GameMode::TeamDeathmatch);
    auto& bob = Join();
    EXPECT_NE(ann.TeamID, bob.TeamID);
    EXPECT_EQ(Game->Roster.Ranking().size(), 6u);
    EXPECT_TRUE(Hears<&Events::OnSetWarmupMatchState>(bob) && Hears<&Events::OnPlayerJoinedGame>(bob));
    EXPECT_TRUE(Hears<&Events::OnSetTeamDeathmatchMatchState>(bob, 2.2));

    // Neither friends nor the immune are hurt, and who shoots is immune no more.
    auto& cat = Join();
    ann.Movement.Position = bob.Movement.Position = cat.Position();
    As(cat).SendPlayerCommand({0, PlayerCommandType::Fire});
    Shooting(ann).SendHitPlayer({{cat.PhotonNumber, BodyPart::Body, 1}, {bob.PhotonNumber, BodyPart::Body, 1}});
    EXPECT_EQ(cat.Health + bob.Health, cat.MaxHealth + bob.MaxHealth);
    Shooting(bob).SendHitPlayer({{cat.PhotonNumber, BodyPart::Body, 1}});
    EXPECT_LT(cat.Health, cat.MaxHealth);
    Leave(cat);
    EXPECT_EQ(Game->Roster.Ranking().size(), 6u);

    for (int kills = 0; kills < Game->Rules.LimitIn(Game->Catalogue.GameServerSettings); ++kills)
        Game->Lives.End(bob, {PlayerDeathType::Killed, &ann});
    EXPECT_TRUE(Hears<&Events::OnPlayerDominated>(bob));
    ASSERT_TRUE(Hears<&Events::OnMatchScoreData>(ann, 5));
    EXPECT_EQ(std::tuple(ProfileOf(ann).Medals, ProfileOf(ann).TDMVictories, ProfileOf(bob).Medals),
              std::tuple(30, 1, 0));
    EXPECT_EQ(Web.FindPlayer(*ann.PlayerId)->Inventory->Crates.size(), 2u);
}

TEST_F(MatchTest, WhenTheOnlyInfectedLeavesOthersTurnAndAFailedBookingStillEndsTheMatch)
{
    auto& ann = Play(GameMode::Infected);
    auto& bob = Join();
    Game->Lives.Turn(bob);
    Leave(bob);
    Clock::Advance(10);
    Step();
    EXPECT_EQ(std::ranges::count(Game->Roster, TeamID::Infected, &Fighter::TeamID), 3) << "of ten";

    Clock::Advance(2);
    Step();
    for (int i = 0; i < 30; ++i)
        for (const auto& each : Game->Roster)
            if (each.TeamID == TeamID::Infected)
                EXPECT_GT(distance(Game->Figures.FindAmbush()->Position, each.Position()), 1) << "nobody stands there";

    Web.Fail("/matches", 500);
    Clock::Advance(180);
    EXPECT_TRUE(Hears<&Events::OnShowMessage>(ann, 5) && Hears<&Events::OnMatchScoreData>(ann));
    EXPECT_EQ(ProfileOf(ann).Xp, 0);
}

TEST_F(MatchTest, ATieGoesToSuddenDeathWhichTheNextKillDecidesOrElseNobodyWins)
{
    Web.Catalogue().GameServerSettings.TeamDeathmatchSettings->RoundTimeLimitSec = 1;
    for (const bool kills : {true, false})
    {
        auto& ann = PlayAlone(GameMode::TeamDeathmatch);
        auto& bob = Join();
        ASSERT_TRUE(Hears<&Events::OnSetSuddenDeath>(ann, 1.2) && Hears<&Events::OnSetCountdownTimer>(ann));
        EXPECT_FALSE(Hears<&Events::OnRoundComplete>(ann, 20));
        if (kills)
            Game->Lives.End(bob, {PlayerDeathType::Killed, &ann});
        EXPECT_EQ(Hears<&Events::OnRoundComplete>(ann, 0.2), kills);
        ASSERT_TRUE(Hears<&Events::OnMatchScoreData>(ann, 15));
        EXPECT_EQ(std::tuple(ProfileOf(ann).TDMVictories, ProfileOf(bob).TDMVictories), std::tuple(kills, 0));
    }
}

TEST_F(MatchTest, TheInfectedGetWhoStandsWhereNoWayLeadsAndAwayFromThere)
{
    for (const auto& place : {glm::vec3(26.4f, 0, -15.4f), {-30, 2.7f, 18.4f}}) // behind a container, and on another
    {
        auto& ann = Play(GameMode::Scavenge, "stadium", RoomType::SinglePlayer);
        Game->Lives.Spawn(ann, place, 0);
        EXPECT_TRUE(Hears<&Events::OnPlayerReceivedDamage>(ann, 60));

        Game->Lives.Spawn(ann);
        ann.ImmuneUntil = INFINITY;
        EXPECT_FALSE(Hears<&Events::OnRoundComplete>(ann, 20));
        for (const auto& each : Game->Roster)
            EXPECT_TRUE(!each.IsAlive || Game->Ground().Ways().FindPath(each.Position(), ann.Position()).Arrives);
    }
}

TEST_F(MatchTest, AnOutbreakDoesNotWaitForWhoHasDiedBefore)
{
    for (const bool comesBack : {false, true})
    {
        auto& ann = Play(GameMode::Infected);
        As(ann).SendPlayerSuicide(PlayerDeathType::Exploded, 0);
        if (comesBack)
            As(ann).SendPlayerRespawn();
        EXPECT_FALSE(Hears<&Events::OnRoundComplete>(ann, 6));
        EXPECT_EQ(ann.IsAlive, comesBack);
        EXPECT_EQ(std::ranges::count(Game->Roster, TeamID::Infected, &Fighter::TeamID), 4) << "she and three of nine";
    }
}

TEST_F(MatchTest, TimeEndsARoundForWhoIsBestOffAndForNobodyAmongEquals)
{
    Web.Catalogue().GameServerSettings.EliminationSettings->RoundTimeLimitSec = 1;
    auto& ann = PlayAlone(GameMode::Elimination);
    ASSERT_TRUE(Hears<&Events::OnRoundComplete>(ann, 0.1));
    auto& bob = Join();
    for (const bool isHurt : {false, true})
    {
        ASSERT_TRUE(Hears<&Events::OnSetEliminationMatchState>(bob, 11));
        const int32_t victories = ann.Score.RoundVictories;
        bob.Health -= isHurt;
        bob.HealsAt = INFINITY;
        ASSERT_TRUE(Hears<&Events::OnRoundComplete>(ann, 32));
        EXPECT_EQ(std::tuple(ann.Score.RoundVictories - victories, bob.Score.RoundVictories), std::tuple(isHurt, 0));
    }
}

TEST_F(MatchTest, ARoundEndsWhenTheLastRivalOrTheLastAliveLeaves)
{
    auto& ann = PlayAlone(GameMode::Elimination);
    ASSERT_TRUE(Hears<&Events::OnRoundComplete>(ann, 0.1)) << "without any rival";
    auto& bob = Join(); // between two rounds
    auto& cat = Join();
    ASSERT_TRUE(Hears<&Events::OnSetEliminationMatchState>(cat, 11));
    As(ann).SendPlayerSuicide(PlayerDeathType::Falling, 0);
    As(ann).SendPlayerRespawn();
    EXPECT_FALSE(Hears<&Events::OnRoundComplete>(cat, 4) || ann.IsAlive);
    Leave(bob);
    ASSERT_TRUE(Hears<&Events::OnRoundComplete>(cat, 0.1));
    EXPECT_EQ(cat.Score.RoundVictories, 1);

    ASSERT_TRUE(Hears<&Events::OnSetEliminationMatchState>(cat, 11));
    Heard.clear();
    As(ann).SendPlayerSuicide(PlayerDeathType::Falling, 0);
    Leave(cat);
    ASSERT_TRUE(Hears<&Events::OnRoundComplete>(ann, 0.1));
    EXPECT_EQ(ann.Score.RoundVictories, 1) << "the dead win nothing";
}

TEST_F(MatchTest, WhoWinsTheOnlyRoundIsRankedFirstWhateverTheOthersHaveScored)
{
    Web.Catalogue().GameServerSettings.EliminationSettings->Rounds = 1;
    auto& ann = Play(GameMode::Elimination);
    auto& bob = *std::ranges::find_if(Game->Roster, [&](const Fighter& each) { return &each != &ann; });
    Game->Scores.Reward(bob, PlayerScoreType::Objective);
    for (auto& each : Game->Roster)
        if (&each != &ann)
            Game->Lives.End(each, {});
    ASSERT_TRUE(Hears<&Events::OnMatchScoreData>(ann, 1));
    EXPECT_LT(ann.Score.Score, bob.Score.Score);
    EXPECT_EQ(ann.Score.Rank, 1);
}

TEST_F(MatchTest, NobodyMeetsTheSameNeighbourInEachRound)
{
    auto& ann = Play(GameMode::Elimination);
    std::set<float> starts;
    for (int round = 0; round < 5; ++round)
    {
        starts.insert(ann.Position().x);
        for (auto& each : Game->Roster)
            Game->Lives.End(each, {});
        ASSERT_TRUE(Hears<&Events::OnSetEliminationMatchState>(ann, 11));
    }
    EXPECT_GT(starts.size(), 1u);
}

TEST_F(MatchTest, WhoLeavesAtAContainerOrWithARodLeavesThemToTheOthers)
{
    Web.Catalogue().GameServerSettings.ScavengeSettings->SpawnImmunitySec = 999;
    auto& ann = Play(GameMode::Scavenge);
    const auto& container = Game->Fuel.Containers().at(0);
    const auto operate = [&](Fighter& person, FuelContainerAction action) {
        person.Movement.Position = container.Position;
        As(person).SendPropFuelContainerPerformAction(container.Id, action);
    };
    auto& bob = Join();
    operate(bob, FuelContainerAction::StartSwitchOn);
    operate(ann, FuelContainerAction::CancelSwitchOn);
    operate(ann, FuelContainerAction::Collect);
    EXPECT_TRUE(container.Operator == &bob && !ann.CarriesRod);
    Leave(bob);
    EXPECT_FALSE(Hears<&Events::OnPropFuelContainerStateChanged>(ann, 3));

    auto& cat = Join();
    for (int steps = 0; !cat.CarriesRod; ++steps, Step())
    {
        ASSERT_LT(steps, 2000);
        EndMonsters();
        operate(cat, FuelContainerAction::StartSwitchOn);
        operate(cat, FuelContainerAction::Collect);
    }
    ann.Movement.Position = cat.Movement.Position = Game->Map.SpawnPoints.at(0)->Position;
    Leave(cat);
    Step();
    EXPECT_TRUE(ann.CarriesRod);
}

TEST_F(MatchTest, WhoComesBackBeforeHisOldLinkHasEndedIsInTheMatchOnce)
{
    const auto id = *Play(GameMode::TeamDeathmatch).PlayerId;
    auto& ann = Join(id);
    EXPECT_EQ(std::ranges::count(Game->Roster, id, &Fighter::PlayerId), 1);
    EXPECT_EQ(std::ssize(Game->Roster.Ranking()), Game->Settings.MinimumPlayers);
    EXPECT_TRUE(Hears<&Events::OnSetTeamDeathmatchMatchState>(ann, 2.2));
}

TEST_F(MatchTest, WhoComesBackIsWhoHeWas)
{
    for (const auto mode : {GameMode::Mayhem, GameMode::Infected, GameMode::Elimination})
    {
        SCOPED_TRACE(EnumName(mode));
        Open(mode);
        auto& ann = Join();
        auto& bob = Join();
        auto& cat = Join();
        ASSERT_TRUE(Hears<&Events::OnSetCountdownTimer>(cat, 20));
        cat.Health = 7;
        const auto hurt = *cat.PlayerId;
        Leave(cat);
        EXPECT_EQ(Join(hurt).Health, 7);

        Game->Scores.Reward(bob, PlayerScoreType::Objective);
        Game->Lives.End(bob, {PlayerDeathType::Killed, &ann});
        const auto before = bob;
        Leave(bob);

        const auto& back = Join(*before.PlayerId);
        EXPECT_EQ(std::tie(back.TeamID, back.Score.Score, back.Score.Deaths),
                  std::tie(before.TeamID, before.Score.Score, before.Score.Deaths));
        ASSERT_TRUE(Hears<&Events::OnSetCountdownTimer>(back, 2.3));
        EXPECT_EQ(back.IsAlive, mode != GameMode::Elimination) << "he has one life in each round";
    }
}

TEST_F(MatchTest, ANewcomerWaitsForTheNextRoundOfElimination)
{
    auto& ann = Play(GameMode::Elimination);
    ann.ImmuneUntil = INFINITY;
    const auto isRival = [&](const Fighter& each) { return &each != &ann && each.IsAlive; };
    while (std::ranges::count_if(Game->Roster, isRival) > 1)
        Game->Lives.End(*std::ranges::find_if(Game->Roster, isRival), {});

    const auto& bob = Join();
    Step();
    EXPECT_TRUE(Game->IsOn) << "the last rival hasn't made way for him";
    EXPECT_TRUE(Hears<&Events::OnPlayerDied>(bob, 2.3));
    EXPECT_FALSE(bob.IsAlive);
    As(ann).SendPlayerSuicide(PlayerDeathType::Falling, 0);
    ASSERT_TRUE(Hears<&Events::OnSetEliminationMatchState>(bob, 11));
    EXPECT_TRUE(bob.IsAlive);
    EXPECT_EQ(std::ssize(Game->Roster.Ranking()), Game->Settings.MinimumPlayers);
}

TEST_F(MatchTest, WhoComesForTheEndGainsNothingByIt)
{
    Web.Catalogue().GameServerSettings.InfectedSettings->RoundTimeLimitSec = 4;
    auto& ann = Play(GameMode::Infected);
    EXPECT_FALSE(Hears<&Events::OnRoundComplete>(ann, 3));
    auto& bob = Join();
    ASSERT_TRUE(Hears<&Events::OnMatchScoreData>(ann, 2));
    EXPECT_GT(ann.Score.Score, bob.Score.Score);
    EXPECT_EQ(std::pair(ProfileOf(ann).InfectionSurvives, ProfileOf(bob).InfectionSurvives), std::pair(1, 0));
    EXPECT_EQ(ProfileOf(bob).Xp, 0);
}

TEST_F(MatchTest, WhatEachGainsIsSettledWhenTheLastRoundIsDecided)
{
    auto& ann = PlayAlone(GameMode::TeamDeathmatch, RoomType::Party); // into which all may come
    auto& bob = Join();
    Clock::Advance(60);
    const auto& cat = Join();
    for (int kills = 0; kills < Game->Rules.LimitIn(Game->Catalogue.GameServerSettings); ++kills)
        Game->Lives.End(bob, {PlayerDeathType::Killed, &ann});
    ASSERT_TRUE(Hears<&Events::OnRoundComplete>(ann, 0.1));
    const auto winner = *ann.PlayerId;
    Leave(ann);
    const auto& dan = Join();
    EXPECT_FALSE(Hears<&Events::OnSetWarmupMatchState>(dan, 3)) << "he would see an empty map";
    EXPECT_TRUE(Hears<&Events::OnSetWarmupMatchState>(dan, 2) && Hears<&Events::OnPlayerRespawned>(dan));
    EXPECT_TRUE(Hears<&Events::OnMatchScoreData>(dan) && Hears<&Events::OnSetFinishedMatchState>(dan));
    EXPECT_TRUE(Hears<&Events::OnSetFinishedMatchState>(Join())) << "later still";

    const auto gainsOf = [&](const std::string& id) {
        const auto player = *Web.FindPlayer(id);
        return std::tuple(player.Profile->MultiplayerGamesCount, player.Profile->Medals,
                          player.Inventory->Crates.size());
    };
    EXPECT_EQ(gainsOf(winner), std::tuple(1, 30, 2u));
    EXPECT_EQ(gainsOf(*cat.PlayerId), std::tuple(1, 0, 1u)) << "she has come for the end";
    EXPECT_EQ(gainsOf(*dan.PlayerId), std::tuple(0, 0, 1u)) << "he has come after it";
}

TEST_F(MatchTest, WhoLostHisLinkAfterHalfOfTheMatchIsBookedAsHeStood)
{
    const auto id = NewGuest();
    const auto play = [&](bool wins, double seconds, const auto& leave) {
        auto& ann = PlayAlone(GameMode::TeamDeathmatch);
        auto& bob = Join();
        auto& cat = Join(id);
        EXPECT_EQ(cat.TeamID, ann.TeamID);
        Clock::Advance(seconds);
        leave(cat);
        Clock::Advance(30);
        for (int kills = 0; kills < Game->Rules.LimitIn(Game->Catalogue.GameServerSettings); ++kills)
            Game->Lives.End(wins ? bob : ann, {PlayerDeathType::Killed, wins ? &ann : &bob});
        EXPECT_TRUE(Hears<&Events::OnRoundComplete>(ann, 0.1));
        const auto profile = *Web.FindPlayer(id)->Profile;
        return std::pair(profile.MultiplayerGamesCount, profile.Medals);
    };
    const auto loseLink = [&](const Fighter& person) { Leave(person); };
    EXPECT_EQ(play(true, 10, loseLink), std::pair(0, 0)) << "too early";
    EXPECT_EQ(play(true, 60, loseLink), std::pair(1, 30));
    EXPECT_EQ(play(false, 60, loseLink), std::pair(2, 30)) << "a phone closes games by itself";
    EXPECT_EQ(play(true, 60, [&](const Fighter& person) { Quit(person); }), std::pair(2, 10));
}

TEST_F(MatchTest, TheRoomGoesOnWhileItsGroundIsSurveyedAndPlayBeginsAfterThat)
{
    AwaitsGround = false;
    Open(GameMode::Training, "training_ground");
    auto& ann = Join();
    As(ann).SendInfectedSpawned("infected_slave");
    int steps = 0;
    for (; !Hears<&Events::OnSetTrainingMatchState>(ann); ++steps)
        Step();
    EXPECT_TRUE(Game->HasGround());
    EXPECT_GT(steps, 100) << "a step has waited for the survey";
}
