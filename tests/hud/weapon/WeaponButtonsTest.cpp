#include "avatar/input/InputManager.h"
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
