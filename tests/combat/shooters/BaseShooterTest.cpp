#include "avatar/motor/CharacterMotor.h"
#include "combat/CombatFixture.h"
#include "combat/shooters/AmmoPool.h"
#include "engine/world/WorldText.h"

class BaseShooterTest : public CombatFixture
{
protected:
    /// Pulls the trigger in every frame.
    void HoldTrigger(double seconds) const
    {
        for (int frame = 0; frame < seconds * 60; ++frame)
        {
            m_Me->WeaponShooter->TryFire();
            RunFrames(1);
        }
    }

    void SetRounds(int32_t magazine, int32_t reserve) const
    {
        m_Me->OnAmmoPoolChanged({WeaponSlotType::PrimaryWeapon, magazine, reserve});
    }
};

TEST(AmmoPoolTest, TheMagazineFillsFromAReserveThatHasLimits)
{
    AmmoPool pool(WeaponSlotType::PrimaryWeapon, {.MagSize = 30, .InitialMagCount = 4, .MaxMagCount = 5});
    pool.Shoot();
    EXPECT_EQ(pool.CurrentMagazine(), 0);
    EXPECT_TRUE(pool.IsAmmoPoolFull());
    EXPECT_EQ(pool.Reload(), 30);
    EXPECT_EQ(pool.Pool(), 90);
    EXPECT_EQ(pool.AddAmmo(60), 120);
    pool.SetPhotonAmmoPool({WeaponSlotType::MeleeWeapon, 3, 5});
    EXPECT_EQ(pool.Reload(), 8);
    EXPECT_EQ(pool.TakeAmmo(1), 0);
    EXPECT_EQ(pool.GetPhotonAmmoPool().WeaponSlot, WeaponSlotType::PrimaryWeapon);
}

TEST_F(BaseShooterTest, AHeldTriggerFiresAtTheWeaponsRateAndTheCounterFollows)
{
    Tuning("sexton").RoundsPerMinute = 290;
    Arm("sexton");
    HoldTrigger(1);
    EXPECT_EQ(TakeSent(), Texts(5, "Fire"));
    EXPECT_EQ(m_Me->GetCurrentMagazine(), 7);
    EXPECT_EQ(m_Me->Head->GetBelow<WorldText>()->Text, "07");
}

TEST_F(BaseShooterTest, ABurstHasThreeShotsUnlessTheRoundsEndOrTheWeaponIsPutAway)
{
    const auto shooter = Arm("hound");
    EXPECT_TRUE(shooter->TryFire());
    EXPECT_FALSE(shooter->TryFire());
    EXPECT_EQ(TakeSent(), Texts());
    Pass(1);
    EXPECT_EQ(TakeSent(), Texts(3, "Fire"));

    SetRounds(2, 0);
    shooter->TryFire();
    Pass(1);
    EXPECT_EQ(TakeSent(), Texts(2, "Fire"));

    SetRounds(20, 0);
    shooter->TryFire();
    RunFrames(1);
    shooter->Unequip();
    Pass(1);
    EXPECT_EQ(TakeSent(), Texts{"Fire"});
}

TEST_F(BaseShooterTest, AnotherPlayersBurstIsWholeAsNobodyTellsHisRounds)
{
    Arm("sexton");
    const auto other = AddPlayer({20, 0, 20}, TeamID::None, LoadoutWith("hound"));
    other->OnAmmoPoolChanged({WeaponSlotType::PrimaryWeapon, 0, 0});
    other->WeaponShooter->TryFire();
    RunFrames(12);
    EXPECT_EQ(Out("Bullet"), 3);
}

TEST_F(BaseShooterTest, AMachineGunTellsOnlyWhenItsTriggerIsPressedAndLetGo)
{
    const std::function<void()> endings[] = {
        [] { InputManager::Instance()->SetShooting(false); }, [] { InputManager::Instance()->SetInputEnabled(false); },
        [&] { SetRounds(0, 0); }, [&] { m_Me->WeaponShooter->SetFiringEnabled(false); },
        [&] { m_Me->SetWeapon(WeaponSlotType::SecondaryWeapon); }};
    for (const auto& end : endings)
    {
        Arm("rockslide");
        InputManager::Instance()->SetShooting(true);
        HoldTrigger(0.5);
        end();
        RunFrames(1);
        EXPECT_EQ(TakeSent(), (Texts{"MachinegunFire on", "MachinegunFire"}));
    }
}

TEST_F(BaseShooterTest, AnotherPlayersMachineGunFiresByItselfButNotForItsNextOwner)
{
    Arm("sexton");
    const auto other = AddPlayer({5, 0, 5}, TeamID::None, LoadoutWith("rockslide"));
    const auto gun = other->WeaponShooter;
    gun->IsShooting(true);
    Pass(1);
    EXPECT_NEAR(other->GetCurrentMagazine(), 100 - 11, 1);
    m_Match->DisposeAvatar(2);

    const auto next = AddPlayer({5, 0, 5}, TeamID::None, LoadoutWith("rockslide"));
    Pass(1);
    EXPECT_EQ(next->WeaponShooter, gun);
    EXPECT_EQ(next->GetCurrentMagazine(), 100);
    EXPECT_EQ(TakeSent(), Texts());
}

TEST_F(BaseShooterTest, AnEmptyWeaponAsksOnceForRoundsAndFiresAgainWhenTheyCome)
{
    for (const auto mode : {AvatarMode::FirstPerson, AvatarMode::ThirdPerson})
    {
        const auto shooter = Arm("northwind", mode);
        shooter->Reload(); // it is full
        SetRounds(1, 30);
        HoldTrigger(1);
        EXPECT_EQ(TakeSent(), (Texts{"Fire", "Reload"}));
        EXPECT_TRUE(shooter->IsReloading());

        SetRounds(30, 0);
        EXPECT_TRUE(shooter->TryFire());
        SetRounds(0, 0);
        HoldTrigger(1);
        EXPECT_EQ(TakeSent(), Texts{"Fire"});
    }
}

TEST_F(BaseShooterTest, TheScopeSlowsThePlayerAndGivesWayToReloading)
{
    const auto shooter = Arm("long_night");
    shooter->ToggleScope(true);
    EXPECT_TRUE(shooter->Scoping());
    EXPECT_FLOAT_EQ(CharacterMotor::Instance()->WeaponMobility(), 0.44f);

    SetRounds(1, 5);
    shooter->Reload();
    shooter->ToggleScope(true);
    SetRounds(5, 1);
    EXPECT_FALSE(shooter->Scoping());
    EXPECT_FLOAT_EQ(CharacterMotor::Instance()->WeaponMobility(), 0.88f);
}

TEST_F(BaseShooterTest, AWeaponThatIsPutAwayLowersItsScope)
{
    const auto shooter = Arm("long_night");
    shooter->ToggleScope(true);
    shooter->Unequip();
    EXPECT_FALSE(shooter->Scoping());
    EXPECT_FLOAT_EQ(CharacterMotor::Instance()->WeaponMobility(), 0.88f);
}

TEST_F(BaseShooterTest, EachMuzzleHasOneSmokeWhichGoesBackToItsPool)
{
    const auto shooter = Arm("twins");
    HoldTrigger(1.5);
    EXPECT_EQ(Out("MuzzleSmoke"), 2);
    Pass(2);
    EXPECT_EQ(Out("MuzzleSmoke") + Out("Bullet"), 0);

    shooter->TryFire();
    m_Me->SetWeapon(WeaponSlotType::SecondaryWeapon);
    Pass(1);
    EXPECT_EQ(Out("MuzzleSmoke"), 0);
}
