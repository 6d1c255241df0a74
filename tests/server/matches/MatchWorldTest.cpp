#include "core/util/Spatial.h"
#include "server/matches/RoundFixture.h"

/// Kits, pickups and props, mostly in the pit of the training ground, which has places for the infected around it.
class MatchWorldTest : public RoundFixture
{
protected:
    static inline const glm::vec3 PIT{-20, 0, 14};

    Fighter& Train()
    {
        auto& person = Play(GameMode::Training, "training_ground");
        person.Movement.Position = PIT;
        return person;
    }

    /// Lets a person lay a kit of some kind so far from him, and gives its id once it is armed.
    int32_t Lay(Fighter& owner, const std::string& kind, const glm::vec3& offset = {}, const glm::vec3& rotation = {})
    {
        owner.Loadout->Kit->Id = kind;
        const int32_t id = Game->NewId() + 1;
        As(owner).SendKitEmitted(owner.Position(), {});
        As(owner).SendKitDeployed(id, owner.Position() + offset, rotation);
        EXPECT_TRUE(Hears<&Events::OnKitActivated>(owner, 2));
        return id;
    }

    /// Lets out one of the infected so far from a person.
    Fighter& Release(Fighter& person, const glm::vec3& offset)
    {
        As(person).SendInfectedSpawned("infected_slave");
        auto& monster = *std::prev(Game->Roster.end());
        monster.Movement.Position = person.Position() + offset;
        return monster;
    }

    /// What one round of a person's rifle takes from another, who is healed afterwards.
    int32_t Wound(Fighter& attacker, Fighter& victim)
    {
        victim.Movement.Position = attacker.Position();
        Shooting(attacker).SendHitPlayer({{victim.PhotonNumber, BodyPart::Body, 1}});
        return victim.MaxHealth - std::exchange(victim.Health, victim.MaxHealth);
    }
};

TEST_F(MatchWorldTest, AMineWaitsForTheInfectedAndAPlayerHasOnlyHisKits)
{
    auto& ann = Train();
    ann.ImmuneUntil = INFINITY;
    for (int tries = 0; tries < 3; ++tries)
        As(ann).SendKitEmitted(ann.Position(), {});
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

TEST_F(MatchWorldTest, GasBlowsUpAndComesBackAndTheInfectorLastsOneLife)
{
    auto& ann = Train();
    const int32_t gas = GoTo(ann, "explosive_gas").Id;
    for (int shots = 0; shots < 30; ++shots, Step())
        Shooting(ann).SendPropHits({gas, 0, -1});
    EXPECT_TRUE(Hears<&Events::OnPropDestroyed>(ann) && Hears<&Events::OnPlayerDied>(ann));
    EXPECT_TRUE(Hears<&Events::OnPropsEmitted>(ann, 46));

    Game->Lives.Spawn(ann);
    As(ann).SendPropTeleporterTeleport(GoTo(ann, "teleporter", "Infector").Id);
    EXPECT_EQ(ann.TeamID, TeamID::Infected);
    As(ann).SendPlayerSuicide(PlayerDeathType::Falling, 0);
    EXPECT_EQ(ann.Loadout->Character->Id, "ranger");
}

TEST_F(MatchWorldTest, AMineIsShotOnlyOnceItHasLanded)
{
    auto& ann = Train();
    auto& bob = Join();
    const int32_t id = Game->NewId() + 1;
    As(ann).SendKitEmitted(PIT, {});
    As(bob).SendKitDeployed(id, PIT, {}); // not his
    Shooting(bob, 3).SendKitHits({id, id, id});
    EXPECT_FALSE(Hears<&Events::OnExplosion>(ann, 1) || Hears<&Events::OnKitDeployed>(ann));

    As(ann).SendKitDeployed(id, PIT + glm::vec3(0, 0, 6), {});
    Shooting(bob, 3).SendKitHits({id, id, id});
    EXPECT_TRUE(Hears<&Events::OnExplosion>(ann, 0.1));
    EXPECT_EQ(ann.Health, ann.MaxHealth);
}

TEST_F(MatchWorldTest, FireBurnsOnlyEnemiesWhoStandInItAndGoesOut)
{
    auto& ann = Train();
    auto& bob = Join();
    auto& cat = Join();
    bob.Movement.Position = PIT + glm::vec3(2, 0, 0);
    cat.Movement.Position = PIT + glm::vec3(5, 0, 0);
    Lay(ann, "standard_incendiary");
    EXPECT_TRUE(Hears<&Events::OnPlayerDied>(ann, 5));
    EXPECT_TRUE(!bob.IsAlive && ann.Score.Kills == 1);
    EXPECT_EQ(ann.Health + cat.Health, ann.MaxHealth + cat.MaxHealth);

    ASSERT_TRUE(Hears<&Events::OnKitRemoved>(ann, 6));
    cat.Movement.Position = PIT;
    EXPECT_FALSE(Hears<&Events::OnPlayerReceivedDamage>(ann, 1));
}

TEST_F(MatchWorldTest, FireDoesNotReachThroughAContainer)
{
    auto& ann = PlayAlone(GameMode::Mayhem);
    auto& bob = Join();
    ann.Movement.Position = {-2, 0.1f, -30.3f};
    bob.Movement.Position = {-2, 0.1f, -27};
    Lay(ann, "standard_incendiary");
    bob.ImmuneUntil = 0;
    Hears<&Events::OnKitRemoved>(bob, 3);
    EXPECT_EQ(bob.Health, bob.MaxHealth);
}

TEST_F(MatchWorldTest, AMineUnderAThinRoofWaitsForThoseBelowIt)
{
    auto& ann = PlayAlone(GameMode::Mayhem);
    auto& bob = Join();
    ann.Movement.Position = {-24, 0.7f, -26};
    Lay(ann, "standard_ied", {0, 2.29f, 0}, {180, 0, 0});
    std::swap(ann.Movement.Position, bob.Movement.Position);
    bob.ImmuneUntil = 0;
    EXPECT_TRUE(Hears<&Events::OnExplosion>(bob, 3));
    EXPECT_LT(bob.Health, bob.MaxHealth);
}

TEST_F(MatchWorldTest, AHitCountsForTheWeaponThatHasFired)
{
    auto& ann = PlayAlone(GameMode::Mayhem);
    auto& bob = Join();
    bob.ImmuneUntil = 0;
    As(ann).SendPlayerCommand({0, PlayerCommandType::Fire});
    As(ann).SendSetWeaponSlot(WeaponSlotType::SecondaryWeapon);
    bob.Movement.Position = ann.Position();
    As(ann).SendHitPlayer({{bob.PhotonNumber, BodyPart::Body, 1}});
    EXPECT_EQ(bob.MaxHealth - bob.Health, 12);
}

TEST_F(MatchWorldTest, TheInfectedBreakADecoyOrAForcefieldBeforeTheyReachItsOwner)
{
    for (const auto& [kind, place] :
         {std::pair("standard_decoy", glm::vec3(3, 0, 6)), {"standard_forcefield", {0, 0, 4}}})
    {
        auto& ann = Train();
        const int32_t id = Lay(ann, kind, place);
        const auto& monster = Release(ann, {0, 0, 7});
        EXPECT_EQ(Game->Kits.FindDistraction(monster, ann.Position())->Id, id);
        EXPECT_FALSE(Game->Kits.FindDistraction(monster, monster.Position() + glm::vec3(0, 0, 1)));
        ASSERT_TRUE(Hears<&Events::OnKitRemoved>(ann, 20)) << kind;
        EXPECT_EQ(ann.Health, ann.MaxHealth) << kind;
        EXPECT_TRUE(Hears<&Events::OnPlayerReceivedDamage>(ann, 5)) << kind;
    }
}

TEST_F(MatchWorldTest, ATeleporterServesOnlyItsLivingOwnerOnceAndGivesWayToHisNext)
{
    auto& ann = Train();
    auto& bob = Join();
    const int32_t first = Lay(ann, "standard_teleport");
    EXPECT_FALSE(Hears<&Events::OnKitRemoved>(ann, 25));
    const int32_t second = Lay(ann, "standard_teleport");
    As(ann).SendKitTriggered(first);
    As(bob).SendKitTriggered(second);
    As(ann).SendPlayerSuicide(PlayerDeathType::Falling, 0);
    As(ann).SendKitTriggered(second);
    EXPECT_FALSE(Hears<&Events::OnKitTriggered>(ann));

    Game->Lives.Spawn(ann);
    As(ann).SendKitTriggered(second);
    As(ann).SendKitTriggered(second);
    EXPECT_TRUE(Hears<&Events::OnKitTriggered>(ann));
    EXPECT_FALSE(Hears<&Events::OnKitTriggered>(ann));
    EXPECT_TRUE(Hears<&Events::OnKitRemoved>(ann, 1.2));
}

TEST_F(MatchWorldTest, KitsComeNoFasterThanTheyCoolDownThoughOneMayBeLate)
{
    auto& ann = Train();
    ann.Loadout->Kit->Id = "standard_teleport";
    const auto lays = [&](double pause) {
        EXPECT_FALSE(Hears<&Events::OnKitEmitted>(ann, pause));
        As(ann).SendKitEmitted(ann.Position(), {});
        return Hears<&Events::OnKitEmitted>(ann);
    };
    EXPECT_TRUE(lays(0)); // ten seconds late
    EXPECT_FALSE(lays(0));
    EXPECT_TRUE(lays(15));
    EXPECT_FALSE(lays(15));
    EXPECT_TRUE(lays(10));
    Game->Lives.Spawn(ann);
    EXPECT_TRUE(lays(0));
}

TEST_F(MatchWorldTest, AKitMayComeLateFromOneWhoHasRunOnMeanwhileButOnlyIfHisLinkWasSilent)
{
    auto& ann = Train();
    ann.Loadout->Kit->Id = "standard_ied";
    const auto start = ann.Position();
    const auto runTo = [&](float metres) {
        As(ann).SendUpdateCharacterState(start + glm::vec3(0, 0, metres), 0, 0, {}, Game->Room.RoomTime());
    };
    const auto throwsFrom = [&](float metres) {
        As(ann).SendKitEmitted(start + glm::vec3(0, 0, metres), {});
        return Hears<&Events::OnKitEmitted>(ann);
    };
    runTo(0);
    EXPECT_FALSE(Hears<&Events::OnCorrectMovement>(ann, 6)); // in which his link is silent
    runTo(18);
    EXPECT_TRUE(throwsFrom(-13)) << "from where he has turned back";

    for (int metres = 19; metres < 50; ++metres)
    {
        EXPECT_FALSE(Hears<&Events::OnCorrectMovement>(ann, 0.2));
        runTo(static_cast<float>(metres));
    }
    EXPECT_FALSE(throwsFrom(22));
    Game->Lives.Spawn(ann, start, 0);
    EXPECT_FALSE(throwsFrom(49)) << "where he was in his last life";
    ann.MayLeap = true;
    runTo(49);
    EXPECT_TRUE(throwsFrom(49)) << "to which he has leapt";
}

TEST_F(MatchWorldTest, PowerUpsLastTheirTimeOrALifeAndComeBack)
{
    auto& ann = PlayAlone(GameMode::TeamDeathmatch);
    auto& bob = Join();
    bob.ImmuneUntil = 0;
    const auto fetch = [&](const std::string& kind) {
        const auto home = ann.Position();
        ann.Movement.Position = (*std::ranges::find(Game->Map.Pickups, kind, &Models::MapPickup::PickupId))->Position;
        const bool isTaken = Hears<&Events::OnPickupTriggered>(ann, 0.1);
        ann.Movement.Position = home;
        return isTaken;
    };
    EXPECT_FALSE(fetch("medkit")) << "by the unhurt";
    ASSERT_TRUE(fetch("fury"));
    EXPECT_EQ(Wound(ann, bob), 18);
    ASSERT_TRUE(Hears<&Events::OnPlayerExpiredEffect>(ann, 10.2));
    EXPECT_EQ(Wound(ann, bob), 12);
    EXPECT_FALSE(fetch("fury"));
    EXPECT_TRUE(Hears<&Events::OnPickupsEmitted>(ann, 51) && fetch("fury"));

    ASSERT_TRUE(fetch("adrenaline"));
    EXPECT_EQ(ann.Factor(EffectType::SpeedMultiplier), 1.25f);
    As(ann).SendPlayerSuicide(PlayerDeathType::Falling, 0);
    EXPECT_TRUE(ann.Effects.empty() && Hears<&Events::OnPlayerExpiredEffect>(ann));
}

TEST_F(MatchWorldTest, OnlyAScopedRiflesRoundHurtsAllInARow)
{
    auto& ann = PlayAlone(GameMode::Mayhem);
    auto& bob = Join();
    auto& cat = Join();
    for (const auto& [weapon, pierces] : {std::pair("long_night", true), {"beacon", false}})
    {
        ann.Loadout->PrimaryWeapon->Id = weapon;
        for (auto* each : {&ann, &bob, &cat})
            Game->Lives.Spawn(*each, {}, 0);
        bob.ImmuneUntil = cat.ImmuneUntil = 0;
        Shooting(ann).SendHitPlayer({{bob.PhotonNumber, BodyPart::Body, 1}, {cat.PhotonNumber, BodyPart::Body, 1}});
        EXPECT_LT(bob.Health, bob.MaxHealth) << weapon;
        EXPECT_EQ(cat.Health < cat.MaxHealth, pierces) << weapon;
    }
}

TEST_F(MatchWorldTest, AStandInsShotgunSeldomHitsWithAllItsPellets)
{
    auto& ann = PlayAlone(GameMode::TeamDeathmatch);
    auto& rival = Game->Figures.AddStandIn(TeamID::Delta);
    rival.Loadout->PrimaryWeapon->Id = "breaker";
    Game->Lives.Spawn(rival, ann.Position(), 0);
    ann.ImmuneUntil = 0;
    ASSERT_TRUE(Hears<&Events::OnPlayerReceivedDamage>(ann, 30));
    const auto& arm = *rival.CurrentArm();
    const float all = arm.DamageAt(distance(ann.Position(), rival.Position())) * arm.Properties().ProjectilesPerShot;
    EXPECT_LT(ann.MaxHealth - ann.Health, 0.9f * all);
}

TEST_F(MatchWorldTest, WhoSidestepsIsHitLess)
{
    auto& ann = PlayAlone(GameMode::TeamDeathmatch);
    const auto home = ann.Position();
    auto& rival = Game->Figures.AddStandIn(TeamID::Delta);
    rival.Loadout->PrimaryWeapon->Id = "northwind";
    Game->Lives.Spawn(rival, home, 0);
    ann.ImmuneUntil = 0;
    ann.Level = 10; // newcomers are spared
    const auto hurt = [&](float stride) {
        int sum = 0;
        for (int step = 0; step < 800; ++step)
        {
            ann.Health = ann.MaxHealth;
            ann.Movement.Position = home + stride * std::sin(step * 0.3f) * Spatial::FORWARD;
            rival.Movement.Position = home + 3.0f * Spatial::RIGHT;
            Step();
            sum += ann.MaxHealth - ann.Health;
        }
        return sum;
    };
    EXPECT_GT(hurt(0), 1.2 * hurt(2.5f));
}

TEST_F(MatchWorldTest, ADoorHidesWhoIsBehindItUntilSomebodyComesNear)
{
    auto& ann = Train();
    GoTo(ann, "door_arctic");
    const auto chest = ann.Chest();
    const auto isHidden = [&](float aside) {
        return Game->Props.IsDoorBetween(chest + glm::vec3(-6, 0, aside), chest + glm::vec3(6, 0, aside));
    };
    EXPECT_FALSE(isHidden(0));
    ann.Movement.Position.x += 5;
    EXPECT_TRUE(isHidden(0));
    EXPECT_FALSE(isHidden(2)) << "beside it";
}

TEST_F(MatchWorldTest, OthersSeeADoorMoveButNobodyLocksIt)
{
    auto& ann = Train();
    auto& bob = Join();
    const int32_t door = GoTo(ann, "door_arctic").Id;
    As(ann).SendPropDoorPerformAction(door, DoorAction::Lock);
    As(ann).SendPropDoorPerformAction(GoTo(ann, "hit_target").Id, DoorAction::Open);
    EXPECT_FALSE(Hears<&Events::OnPropDoorActionPerformed>(bob));
    As(ann).SendPropDoorPerformAction(door, DoorAction::Open);
    EXPECT_TRUE(Hears<&Events::OnPropDoorActionPerformed>(bob));
    EXPECT_FALSE(Hears<&Events::OnPropDoorActionPerformed>(ann));
}

TEST_F(MatchWorldTest, WhoKillsAnAttackerSavesHisVictim)
{
    auto& ann = PlayAlone(GameMode::Scavenge);
    auto& bob = Join();
    ann.ImmuneUntil = 0;
    bob.ImmuneUntil = INFINITY;
    bob.Movement.Position.y += 50;
    ASSERT_TRUE(Hears<&Events::OnPlayerReceivedDamage>(ann, 40));
    auto& attacker = *std::ranges::find(Game->Roster, ann.PhotonNumber, &Fighter::LastVictim);
    Game->Lives.End(attacker, {PlayerDeathType::Killed, &bob});
    EXPECT_TRUE(Hears<&Events::OnPlayerSaved>(ann));
    EXPECT_EQ(bob.Score.Count(PlayerScoreType::PlayerSave), 1);
}
