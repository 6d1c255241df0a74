#include "avatar/body/CharacterLimb.h"
#include "combat/CombatFixture.h"
#include "combat/shooters/SmartShooter.h"
#include "ui/events/UIEventManager.h"

class AimingTest : public CombatFixture
{
protected:
    AimingTest()
    {
        UIEventManager::OnWeaponReticle.Add([this](const WeaponReticleEvent& event) { m_Reticle = event.LockChange; });
    }

    /// The numbers of the players whom the locks are on.
    Numbers Locked() const
    {
        Numbers numbers;
        for (const auto& lock : m_Me->WeaponShooter.As<SmartShooter>()->Locks().All())
            numbers.push_back(lock.PhotonNumber);
        return numbers;
    }

    ReticleChange m_Reticle{};
};

TEST_F(AimingTest, OnlyEnemiesInTheConeAndInSightAreLockedAndOnlyAsOftenAsKillsThem)
{
    Arm("beacon", AvatarMode::FirstPerson, TeamID::Alpha);
    AddPlayer({0, 0, 10}, TeamID::Alpha);
    AddPlayer({10, 0, 10}, TeamID::Delta);
    AddPlayer({-3, 0, 20}, TeamID::Delta);
    AddWall({-3, 1, 18}, {2, 4, 1});
    AddPlayer({2, 0, 20}, TeamID::Delta);
    Pass(3);
    EXPECT_EQ(Locked(), (Numbers{5, 5}));

    m_Match->MatchStateMachine.SetState(MatchState::Warmup);
    Pass(0.1);
    EXPECT_EQ(Locked(), Numbers());
}

TEST_F(AimingTest, ALockTakesItsTimeAtAnyFrameRate)
{
    Arm("beacon");
    AddPlayer({0, 0, 20});
    for (const double frame : {1 / 120.0, 1 / 20.0})
    {
        Arm("beacon");
        RunFrames(static_cast<int>(0.7 / frame), frame);
        EXPECT_NE(m_Reticle, ReticleChange::OnSight);
        RunFrames(static_cast<int>(0.35 / frame), frame);
        EXPECT_EQ(m_Reticle, ReticleChange::OnSight);
    }
}

TEST_F(AimingTest, EachPullFiresOneRoundAtWhatIsAimedAtHoweverManyLocksThereAre)
{
    Arm("sexton");
    const auto enemy = AddPlayer({0, 0, 6});
    for (const auto* weapon : {"aurora", "beacon"})
    {
        const auto shooter = Arm(weapon);
        const auto head = enemy->GetLimb(BodyPart::Head)->Object().Position();
        for (const auto& [offset, part] : {std::pair(0.0f, BodyPart::Head), {1.0f, BodyPart::Body}})
        {
            LookAt(head + glm::vec3(offset, 0, 0));
            Pass(2);
            shooter->TryFire();
            Pass(2);
            EXPECT_EQ(TakeSent(), Texts{"Fire"}) << weapon;
            EXPECT_EQ(std::exchange(m_Room->Hits, {}), std::vector(1, std::pair(2, part))) << weapon;
        }
    }
}

TEST_F(AimingTest, ALockedShotDrawsBloodAlsoFromTheProtected)
{
    const auto shooter = Arm("aurora");
    Protect(*AddPlayer({0, 0, 6}));
    Pass(2);
    EXPECT_TRUE(shooter->TryFire());
    Pass(0.1);
    EXPECT_EQ(Out("BloodImpact"), 1);
}

TEST_F(AimingTest, ATargetOutOfRangeNeverChargesAndOneWhoLeavesIsDropped)
{
    const auto shooter = Arm("aurora");
    AddPlayer({3, 0, 42});
    Pass(2);
    EXPECT_EQ(m_Reticle, ReticleChange::OutOfRange);
    shooter->TryFire(); // a plain shot, which misses
    Pass(0.2);
    EXPECT_EQ(TakeSent(), Texts{"Fire"});
    EXPECT_EQ(TakeVictims(), Numbers());

    m_Match->DisposeAvatar(2);
    Pass(0.1);
    EXPECT_EQ(Locked(), Numbers());
}

TEST_F(AimingTest, TheReticleOfASpreadWeaponTellsOfEnemiesInItsWay)
{
    Arm("breaker", AvatarMode::FirstPerson, TeamID::Alpha);
    Pass(0.5);
    const auto reticleWith = [&](const glm::vec3& place, TeamID team) {
        AddPlayer(place, team);
        Pass(0.1);
        return m_Reticle;
    };
    EXPECT_EQ(reticleWith({0, 0, 5}, TeamID::Alpha), ReticleChange::None);
    EXPECT_EQ(reticleWith({2.5f, 0, 16}, TeamID::Delta), ReticleChange::None);
    EXPECT_EQ(reticleWith({0, 0, 19}, TeamID::Delta), ReticleChange::OutOfRange);
    EXPECT_EQ(reticleWith({0, 0, 16}, TeamID::Delta), ReticleChange::OnSight);
}
