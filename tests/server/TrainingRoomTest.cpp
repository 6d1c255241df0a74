#include "server/MatchFixture.h"

class TrainingRoomTest : public MatchFixture
{
protected:
    TrainingRoomTest() { m_Service.emplace(m_Settings); }

    /// What a player has heard, but for movements and hit targets.
    static Reports TakeEvents(BarePlayer& player)
    {
        auto reports = player.Client.TakeReports();
        std::erase_if(reports, [](const auto& each) { return each == "event 35" || each == "event 65"; });
        return reports;
    }
};

TEST_F(TrainingRoomTest, EverybodyIsToldInTheOrderThatTheGameNeeds)
{
    auto& ann = Join();
    Hear<&Events::OnAmmoPoolChanged>(ann);
    Hear<&Events::OnAmmoPoolChanged>(ann);
    EXPECT_EQ(TakeEvents(ann),
              (Reports{"event 54", "event 34", "event 22", "event 71", "event 38", "event 36", "event 36"}));
    Clock::Advance(2);
    Hear<&Events::OnSetTrainingMatchState>(ann);
    Hear<&Events::OnScoreboardUpdated>(ann);
    ann.Client.TakeReports();

    auto& bob = Join();
    Hear<&Events::OnAmmoPoolChanged>(bob);
    Hear<&Events::OnAmmoPoolChanged>(bob);
    EXPECT_EQ(TakeEvents(bob), (Reports{"event 54", "event 34", "event 54", "event 34", "event 22", "event 38",
                                        "event 46", "event 33", "event 71", "event 38", "event 36", "event 36"}));
    Hear<&Events::OnPlayerRespawned>(ann);
    EXPECT_EQ(TakeEvents(ann), (Reports{"event 255", "event 54", "event 34", "event 38"}));
}

TEST_F(TrainingRoomTest, APlayerShootsAnotherWhoDiesAndRespawns)
{
    auto& ann = Join();
    auto& bob = Join();

    for (int shots = 0; shots < 9; ++shots)
        bob.SendPlayerCommand({bob.Number, PlayerCommandType::Fire});
    // Neither himself nor nobody, and no more often than the rifle fires. A little is lost on the way.
    bob.SendHitPlayer({{bob.Number, BodyPart::Body, 1}, {77, BodyPart::Body, 1}, {ann.Number, BodyPart::Body, 9999}});
    const auto [victim, damage, attacker, prop] = Hear<&Events::OnPlayerReceivedDamage>(ann);
    EXPECT_EQ(std::tuple(victim, damage, attacker), std::tuple(ann.Number, 5 * 12 - 1, bob.Number));

    Clock::Advance(1);
    bob.SendHitPlayer({{ann.Number, BodyPart::Head, 3}, {ann.Number, BodyPart::Head, 1}});
    EXPECT_EQ(std::get<1>(Hear<&Events::OnPlayerReceivedDamage>(ann)), 3 * 24 - 1);
    const auto death = Hear<&Events::OnPlayerDied>(ann);
    EXPECT_EQ(death.DeathType, PlayerDeathType::Killed);
    EXPECT_EQ(death.AttackerPhotonNumber, bob.Number);
    EXPECT_EQ(Hear<&Events::OnPlayerScored>(bob).ScoreType, PlayerScoreType::Kill);
    EXPECT_EQ(Hear<&Events::OnPlayerScored>(bob).ScoreType, PlayerScoreType::HeadshotKill);
    const auto board = Hear<&Events::OnScoreboardUpdated>(bob);
    const auto& winner = board.ScoreboardPlayerDatas->At(bob.Number);
    EXPECT_EQ(std::tuple(winner.Rank, winner.Kills, winner.Score), std::tuple(1, 1, 150));
    EXPECT_EQ(board.ScoreboardPlayerDatas->At(ann.Number).Deaths, 1);

    Clock::Advance(1);
    bob.SendHitPlayer({{ann.Number, BodyPart::Body, 1}}); // the dead feel nothing
    bob.SendPlayerSuicide(PlayerDeathType::Falling, 0);
    EXPECT_EQ(Hear<&Events::OnPlayerDied>(bob).VictimPhotonNumber, bob.Number);
    ann.SendPlayerRespawn();
    const auto respawn = Hear<&Events::OnPlayerRespawned>(bob);
    EXPECT_EQ(std::tuple(respawn.PhotonNumber, respawn.Health), std::tuple(ann.Number, respawn.MaxHealth));

    ann.Client.Disconnect();
    while (Hear<&Events::OnScoreboardUpdated>(bob).ScoreboardPlayerDatas->Contains(ann.Number))
        ;
}

TEST_F(TrainingRoomTest, OthersSeeWhatAPlayerDoes)
{
    auto& ann = Join();
    auto& bob = Join();
    bob.SendPlayerCommand({ann.Number, PlayerCommandType::Fire}); // whoever he says that he is
    EXPECT_EQ(Hear<&Events::OnPlayerCommand>(ann).PhotonNumber, bob.Number);
    bob.SendPlayerCommand({bob.Number, PlayerCommandType::Reload});
    Hear<&Events::OnAmmoPoolChanged>(bob); // of his two guns, when he came to life
    Hear<&Events::OnAmmoPoolChanged>(bob);
    Hear<&Events::OnPlayerCommand>(ann);
    Clock::Advance(2.3);
    const auto rounds = Hear<&Events::OnAmmoPoolChanged>(bob);
    EXPECT_EQ(std::tuple(rounds.WeaponSlot, rounds.CurrentMagazine, rounds.AmmoPool),
              std::tuple(WeaponSlotType::PrimaryWeapon, 30, 89));

    bob.SendSetWeaponSlot(WeaponSlotType::MeleeWeapon);
    EXPECT_EQ(Hear<&Events::OnSetWeaponSlot>(ann), std::tuple(bob.Number, WeaponSlotType::MeleeWeapon));

    // Who stands still is shown again and again, or he would seem to run on.
    bob.SendUpdateCharacterState({1, 2, 3}, 4, 5, PlayerStates::Walking, UINT32_MAX);
    for (uint32_t last = 0, seen = 0; seen < 2;)
        for (const auto& state : Hear<&Events::OnSetCharacterStates>(ann))
            if (state.PhotonNumber == bob.Number && state.HorizontalRotation == 4)
            {
                EXPECT_GE(state.Time, last);
                last = state.Time;
                ++seen;
            }
}

TEST_F(TrainingRoomTest, AWeaponCanBeTriedButNotMadeUp)
{
    struct Case
    {
        const char* Tried;
        const char* Weapon;
        int32_t Level;
    };
    for (const auto& [tried, weapon, level] : {Case{"long_night", "long_night", 1},
                                               {"sexton", "sexton", 1},
                                               {"infected_hammer_attack", "northwind", 1},
                                               {"nothing", "northwind", 1}})
    {
        const auto json = R"({"primary_weapon": {"id": ")" + std::string(tried) + R"(", "level": 9}})";
        auto& player =
            Join("Training", {{CustomPlayerProperties::TryWeapon, json},
                              {CustomPlayerProperties::SpawnPointType, SpawnPointType::TrainingShootingRange}});
        const auto loadout = std::get<2>(Hear<&Events::OnSetLoadout>(player));
        EXPECT_EQ(loadout.PrimaryWeapon->Id, weapon);
        EXPECT_EQ(loadout.PrimaryWeapon->Level, level);
    }
}
