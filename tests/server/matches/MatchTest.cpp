#include "server/matches/RoomInHand.h"
#include "server/matches/ground/MapGround.h"

class MatchTest : public testing::Test, protected RoomInHand
{
protected:
    /// A person in a round that has just begun.
    Fighter& Play(GameMode mode, const std::string& map = "harbour", RoomType type = RoomType::Matchmaking)
    {
        Open(mode, map, type);
        auto& person = Join();
        while (!Game->IsOn || std::isfinite(person.PlaysFrom))
            Step();
        return person;
    }

    const Models::MapProp& GoTo(Fighter& person, const std::string& kind)
    {
        const auto& prop = **std::ranges::find(Game->Map.Props, kind, &Models::MapProp::PropId);
        person.Movement.Position = {prop.XPos, prop.YPos, prop.ZPos};
        return prop;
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
                if (Game->Chance() < 0.15f)
                    As(person).SendHitPlayer({{other.PhotonNumber, BodyPart::Body, 1}});
                break;
            }
        Step();
    }

    Models::Profile ProfileOf(const Fighter& person) { return *Web.FindPlayer(*person.PlayerId)->Profile; }
};

struct EveryMode : MatchTest, testing::WithParamInterface<GameMode>
{
};

TEST_P(EveryMode, EndsWithAPersonWhoDoesNothingAndIsBooked)
{
    Web.Catalogue().GameServerSettings.ScavengeSettings->RoundTimeLimitSec = 60;
    auto& ann = Play(GetParam());
    EXPECT_EQ(std::ssize(Game->Roster.Ranking()), Game->Settings.MinimumPlayers);
    for (int seconds = 0; !Hears<&Events::OnSetFinishedMatchState>(ann, 1); ++seconds)
    {
        ASSERT_LT(seconds, 1200);
        As(ann).SendPlayerRespawn();
        Heard.clear();
        for (const auto& each : Game->Roster)
            ASSERT_LT(distance(Game->Ground().Ways().Nearest(each.Position()).value(), each.Position()), 0.7f);
    }
    EXPECT_TRUE(Hears<&Events::OnMatchScoreData>(ann));
    EXPECT_FALSE(Hears<&Events::OnSetCharacterStates>(ann, 1));
    EXPECT_EQ(ProfileOf(ann).MultiplayerGamesCount, 1);
    EXPECT_EQ(ProfileOf(ann).Deaths, ann.Score.Deaths);
    EXPECT_GT(ProfileOf(ann).Xp, 0);
}

INSTANTIATE_TEST_SUITE_P(MatchTest, EveryMode,
                         testing::Values(GameMode::Scavenge, GameMode::Elimination, GameMode::Mayhem,
                                         GameMode::TeamDeathmatch, GameMode::Infected),
                         [](const auto& info) { return EnumName(info.param); });

TEST_F(MatchTest, ARodThatItsCarrierDropsStillWinsTheMission)
{
    auto& ann = Play(GameMode::Scavenge, "stadium", RoomType::SinglePlayer);
    ann.ImmuneUntil = INFINITY;
    As(ann).SendPropDropZoneDepositFuelRod(GoTo(ann, "drop_zone").Id);
    EXPECT_FALSE(Game->Fuel.IsAllIn()) << "without a rod";

    const int32_t id = Game->Fuel.Containers().at(0).Id;
    const auto place = ann.Movement.Position = Game->Fuel.Containers().at(0).Position;
    As(ann).SendPropFuelContainerPerformAction(id, FuelContainerAction::StartSwitchOn);
    ASSERT_TRUE(Hears<&Events::OnPropFuelContainerStateChanged>(ann, 2.2));
    Game->Fuel.Jam(id);
    for (int seconds = 0; !ann.CarriesRod; ++seconds)
    {
        ASSERT_LT(seconds, 120);
        EXPECT_FALSE(Hears<&Events::OnRoundComplete>(ann, 1));
        As(ann).SendPropFuelContainerPerformAction(id, FuelContainerAction::StartSwitchOn);
        As(ann).SendPropFuelContainerPerformAction(id, FuelContainerAction::Collect);
    }
    As(ann).SendPlayerSuicide(PlayerDeathType::Falling, 0);
    EXPECT_FALSE(ann.CarriesRod);
    As(ann).SendPlayerRespawn();
    while (!ann.IsAlive)
        Step();
    ann.Movement.Position = place;
    Step();
    As(ann).SendPropDropZoneDepositFuelRod(GoTo(ann, "drop_zone").Id);
    ASSERT_TRUE(Hears<&Events::OnMatchScoreData>(ann, 8));
    EXPECT_EQ(ProfileOf(ann).MissionsCompleted, 1);
}

TEST_F(MatchTest, AClumsyNewcomerWinsTheFirstMission)
{
    auto& ann = Play(GameMode::Scavenge, "stadium", RoomType::SinglePlayer);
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
    EXPECT_TRUE(Game->Fuel.IsAllIn());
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
    As(cat).SendPlayerCommand({0, PlayerCommandType::Fire});
    As(ann).SendHitPlayer({{cat.PhotonNumber, BodyPart::Body, 1}, {bob.PhotonNumber, BodyPart::Body, 1}});
    EXPECT_EQ(cat.Health + bob.Health, cat.MaxHealth + bob.MaxHealth);
    As(bob).SendHitPlayer({{cat.PhotonNumber, BodyPart::Body, 1}});
    EXPECT_LT(cat.Health, cat.MaxHealth);
    Leave(cat);
    EXPECT_EQ(Game->Roster.Ranking().size(), 6u);

    for (int kills = 0; kills < KillLimitOf(*Game); ++kills)
        Game->Lives.End(bob, {PlayerDeathType::Killed, &ann});
    EXPECT_TRUE(Hears<&Events::OnPlayerDominated>(bob));
    ASSERT_TRUE(Hears<&Events::OnMatchScoreData>(ann, 5));
    EXPECT_EQ(std::tuple(ProfileOf(ann).Medals, ProfileOf(ann).TDMVictories, ProfileOf(bob).Medals),
              std::tuple(30, 1, 0));
    EXPECT_EQ(Web.FindPlayer(*ann.PlayerId)->Inventory->Crates.size(), 2u);
}

TEST_F(MatchTest, WhenTheOnlyInfectedLeavesAnotherTurnsAndAFailedBookingStillEndsTheMatch)
{
    auto& ann = Play(GameMode::Infected);
    auto& bob = Join();
    Game->Lives.Turn(bob);
    Leave(bob);
    Clock::Advance(10);
    Step();
    EXPECT_EQ(std::ranges::count(Game->Roster, TeamID::Infected, &Fighter::TeamID), 1);

    Web.Fail("/matches", 500);
    Clock::Advance(180);
    EXPECT_TRUE(Hears<&Events::OnShowMessage>(ann, 5) && Hears<&Events::OnMatchScoreData>(ann));
    EXPECT_EQ(ProfileOf(ann).Xp, 0);
}

TEST_F(MatchTest, AMineWaitsForTheInfectedAndAPlayerHasOnlyHisKits)
{
    auto& ann = Play(GameMode::Training, "training_ground");
    ann.Movement.Position = {-20, 0, 14};
    ann.ImmuneUntil = INFINITY;
    for (int tries = 0; tries < 3; ++tries)
        As(ann).SendKitEmitted({}, {});
    EXPECT_EQ(std::ranges::count(Heard[ann.ActorNumber], RoomMessage<&Events::OnKitEmitted>::CODE), 2);
    As(ann).SendKitDeployed(0, ann.Position(), {});
    EXPECT_TRUE(Hears<&Events::OnKitActivated>(ann, 1.2));
    EXPECT_FALSE(Hears<&Events::OnKitTriggered>(ann, 2));

    for (const auto* kind : {"ranger", "", "infected_crawler"})
        As(ann).SendInfectedSpawned(kind);
    EXPECT_EQ(Game->Figures.CountMonsters(), 1);
    EXPECT_TRUE(Hears<&Events::OnExplosion>(ann, 8) && Hears<&Events::OnKitRemoved>(ann));
    EXPECT_EQ(ann.Score.Kills, 1);
}

TEST_F(MatchTest, GasBlowsUpAndComesBackAndTheInfectorLastsOneLife)
{
    auto& ann = Play(GameMode::Training, "training_ground");
    const int32_t gas = GoTo(ann, "explosive_gas").Id;
    for (int shots = 0; shots < 30; ++shots, Step())
        As(ann).SendPropHits({gas, 0, -1});
    EXPECT_TRUE(Hears<&Events::OnPropDestroyed>(ann) && Hears<&Events::OnPlayerDied>(ann));
    EXPECT_TRUE(Hears<&Events::OnPropsEmitted>(ann, 46));

    Game->Lives.Spawn(ann);
    As(ann).SendPropTeleporterTeleport(GoTo(ann, "teleporter").Id);
    EXPECT_EQ(ann.TeamID, TeamID::Infected);
    As(ann).SendPlayerSuicide(PlayerDeathType::Falling, 0);
    EXPECT_EQ(ann.Loadout->Character->Id, "ranger");
}
