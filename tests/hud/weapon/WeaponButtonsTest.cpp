#include "avatar/input/InputManager.h"
#include "combat/shooters/BaseShooter.h"
#include "engine/input/Input.h"
#include "hud/HudFixture.h"

class WeaponButtonsTest : public HudFixture
{
protected:
    WeaponButtonsTest() { Input::IsBarePhone = true; }

    /// Gives the player a new life with a kit.
    void Equip(const char* kit)
    {
        m_Room->Loadout.Kit = PhotonKit{kit};
        m_Room->Tell(RoomMessage<&Events::OnSetLoadout>(ME, TeamID::None, m_Room->Loadout));
        Spawn(ME);
        Play(1);
    }

    template <auto Send> void AwaitSent()
    {
        const auto code = RoomMessage<Send>::CODE;
        Until(
            "the kit", [&] { return std::ranges::count(m_Room->Sent, code, &Realtime::EventData::Code) == 1; }, 3);
        m_Room->Sent.clear();
        Play(1.5);
    }
};

TEST_F(WeaponButtonsTest, OnTheStreetOfTheTrainingGroundWeaponsStayDownWhateverThePlayerDoes)
{
    Load(GameMode::Training, RoomType::SinglePlayer, "training_ground");
    m_Room->Join(ME);
    m_Room->WarmUp();
    m_Room->Spawn(ME, {20, 0, 0});
    m_Room->Play(GameMode::Training);
    Play(0.5);
    const auto isArmed = [] {
        EXPECT_EQ(IsShown("ShootInput/View/Shoot"), Match().MyAvatar->IsFiringEnabled());
        EXPECT_EQ(IsShown("Reticle/View"), Match().MyAvatar->IsFiringEnabled());
        return Avatar(ME).WeaponShooter->TryFire();
    };
    EXPECT_TRUE(isArmed()) << "at the range";

    const glm::vec3 street{-0.5f, 0, 9.5f};
    Match().MyAvatar->TeleportPlayer(street, 0, true);
    Play(0.5);
    EXPECT_FALSE(isArmed());
    Match().MyAvatar->SetWeapon(WeaponSlotType::SecondaryWeapon);
    Play(0.5);
    EXPECT_FALSE(isArmed()) << "with another weapon";
    HUDStateController::Instance()->SetOverrideState(HUDState::HUDCustomization);
    Tap("hud.customiser.save");
    Play(0.5);
    EXPECT_FALSE(isArmed()) << "after a look at the controls";
    m_Room->Kill(ME, 0, PlayerDeathType::Exploded);
    Play(0.5);
    m_Room->Spawn(ME, street);
    Play(0.5);
    EXPECT_FALSE(isArmed()) << "in another life";

    Match().MyAvatar->TeleportPlayer({20, 0, 0}, 0, true);
    Play(0.5);
    EXPECT_TRUE(isArmed());
}

TEST_F(WeaponButtonsTest, OneKitIsThrownAsItsButtonIsLetGoAnotherPlacedAndMeleeIsToggled)
{
    StartMatch(GameMode::Mayhem, {TeamID::None});
    Tap("View/Melee");
    EXPECT_EQ(Avatar(ME).ActiveWeaponSlot(), WeaponSlotType::MeleeWeapon);
    EXPECT_FALSE(IsShown("WeaponHud/View/Switch"));
    Tap("View/Melee");
    EXPECT_EQ(Avatar(ME).ActiveWeaponSlot(), WeaponSlotType::PrimaryWeapon);

    Equip("standard_ied");
    Hold("View/Kit", 1);
    AwaitSent<&IGameRoom::SendKitEmitted>();
    EXPECT_FALSE(Avatar(ME).HasKitInHand());

    Equip("standard_forcefield");
    InputManager::Instance()->ResetRotation(0, 35);
    Tap("View/Kit");
    See("hud.button_deploy", 2);
    Photograph("placing");
    Tap("hud.button_deploy");
    AwaitSent<&IGameRoom::SendKitDeployed>();
    EXPECT_FALSE(ScreenReader::Shows("hud.button_deploy"));
}

TEST_F(WeaponButtonsTest, AThrowThatAPauseInterruptsIsPutBack)
{
    StartMatch(GameMode::Mayhem, {TeamID::None});
    Equip("standard_ied");
    InputFeed::PressFinger(PlaceOf("View/Kit"));
    Play(0.5);
    EXPECT_TRUE(Avatar(ME).HasKitInHand());
    Hold(Key::Escape, 0.1);
    See("hud.pause.resume");
    EXPECT_FALSE(Avatar(ME).HasKitInHand());
    Hold(Key::Escape, 0.1);
    Play(0.5);
    InputFeed::ReleaseFinger();
    Play(0.5);
    EXPECT_EQ(
        std::ranges::count(m_Room->Sent, RoomMessage<&IGameRoom::SendKitEmitted>::CODE, &Realtime::EventData::Code), 0);
}

TEST_F(WeaponButtonsTest, AThrowThatIsLetGoBehindTheScoreboardLeavesAtOnce)
{
    StartMatch(GameMode::Mayhem, {TeamID::None});
    Equip("standard_ied");
    InputFeed::PressKey(Key::JoystickButton4);
    Play(0.5);
    EXPECT_TRUE(Avatar(ME).HasKitInHand());
    InputFeed::PressKey(Key::JoystickButton12);
    See("hud.scoreboard.kills");
    Play(0.5);
    InputFeed::ReleaseKey(Key::JoystickButton4);
    AwaitSent<&IGameRoom::SendKitEmitted>();
}
