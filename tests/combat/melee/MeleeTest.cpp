#include "avatar/motor/CharacterMotor.h"
#include "combat/CombatFixture.h"

class MeleeTest : public CombatFixture
{
protected:
    Numbers Strike(double wait = 0.1) const
    {
        EXPECT_TRUE(m_Me->WeaponShooter->TryFire());
        Pass(wait);
        return TakeVictims();
    }

    void BeInfected()
    {
        Arm(LoadoutWith("infected_idd_soldier_attack", "infected_idd_soldier"), AvatarMode::ThirdPerson,
            TeamID::Infected);
    }
};

TEST_F(MeleeTest, ASwingHitsEachPlayerInItsSectorOnce)
{
    Arm("saber", AvatarMode::ThirdPerson);
    for (const auto& place : {glm::vec3(0, 0, 1.5f), {1.2f, 0, 1.6f}, {2, 0, 0}, {0, 0, -1.5f}, {0, 0, 4}})
        AddPlayer(place);
    EXPECT_EQ(Strike(), (Numbers{2, 3}));
    EXPECT_EQ(Out("SwingTrail"), 1);
    Pass(3);
    EXPECT_EQ(Out("SwingTrail") + Out("BladeStrike"), 0);
}

TEST_F(MeleeTest, AnAxeHitsWhoeverItsOwnerLooksDownAt)
{
    Arm("ice_axe", AvatarMode::ThirdPerson);
    AddPlayer({0, 0, 1}, TeamID::Infected, LoadoutWith("infected_crawler_attack", "infected_crawler"));
    LookAt({0, 0.3f, 1});
    EXPECT_EQ(Strike(), Numbers{2});
}

TEST_F(MeleeTest, ABlowPassesNoWallButReachesOverTheCrateThatItsVictimHidesBehind)
{
    for (const auto* weapon : {"saber", "ice_axe", "fists", "claws"})
        for (const float height : {1.1f, 4.0f})
        {
            const bool isInfected = weapon == std::string_view("claws");
            isInfected ? BeInfected() : void(Arm(weapon, AvatarMode::ThirdPerson, TeamID::Alpha));
            const auto victim = AddPlayer({0, 0, 1.5f}, isInfected ? TeamID::Alpha : TeamID::Infected);
            const auto cover = AddWall({0, height / 2, 1}, {4, height, 0.2f});
            Pass(0.5);
            EXPECT_EQ(Strike(0.5).size(), height < 2 ? 1 : 0) << weapon;
            m_Match->DisposeAvatar(victim->PhotonNumber());
            cover->Destroy();
        }
}

TEST_F(MeleeTest, ABladeSparesMatesAndDrawsBloodAlsoFromTheProtected)
{
    Arm("saber", AvatarMode::ThirdPerson, TeamID::Alpha);
    AddPlayer({0.5f, 0, 1.5f}, TeamID::Alpha);
    Protect(*AddPlayer({-0.5f, 0, 1.5f}, TeamID::Delta));
    EXPECT_EQ(Strike(), Numbers{3});
    EXPECT_EQ(Out("BloodImpact"), 1);
}

TEST_F(MeleeTest, AnotherPlayersSwingIsOnlySeenAndNeverOnHimself)
{
    Arm("sexton");
    const auto other = AddPlayer({0, 0, 10}, TeamID::None, LoadoutWith("saber"));
    other->WeaponShooter->TryFire();
    EXPECT_EQ(Out("BloodImpact"), 0);

    AddPlayer({0, 0, 8.5f});
    Pass(1);
    other->WeaponShooter->TryFire();
    Pass(0.1);
    EXPECT_EQ(Out("BloodImpact"), 1);
    EXPECT_EQ(TakeVictims(), Numbers());
}

TEST_F(MeleeTest, FistsHitTheInfectedWhoHaveStoodInFrontForAMoment)
{
    Arm("fists", AvatarMode::ThirdPerson);
    AddPlayer({0, 0, 1.5f}, TeamID::Infected);
    AddPlayer({0, 0, -1.5f}, TeamID::Infected);
    AddPlayer({1, 0, 1}, TeamID::Delta);
    EXPECT_EQ(Strike(0.6), Numbers());
    EXPECT_EQ(Strike(0.6), Numbers{2});
    m_Match->DisposeAvatar(2);
    EXPECT_EQ(Strike(), Numbers());
}

TEST_F(MeleeTest, AnInfectedPlayerLeapsAtTheNearestSurvivorInSightAndStrikesAMomentLater)
{
    BeInfected();
    AddPlayer({-1, 0, 2}, TeamID::Infected);
    AddPlayer({0, 0, -2}, TeamID::Alpha);
    AddPlayer({0, 0, 5.5f}, TeamID::Alpha);
    AddPlayer({2, 0, 3}, TeamID::Alpha);
    EXPECT_EQ(Strike(0.2), Numbers());
    Pass(0.2);
    EXPECT_EQ(TakeVictims(), Numbers{5});
    EXPECT_GT(CharacterMotor::Instance()->Position().x, 0.5f);
}

TEST_F(MeleeTest, AnInfectedPlayersBlowIsLostBehindAWallAndWhenHeDies)
{
    BeInfected();
    AddPlayer({0, 0, 2}, TeamID::Alpha);
    const auto wall = AddWall({0, 1, 1}, {4, 4, 0.2f});
    EXPECT_EQ(Strike(2), Numbers());

    wall->Destroy();
    Strike();
    m_Me->WeaponShooter->Reset();
    Pass(1);
    EXPECT_EQ(TakeVictims(), Numbers());
}
