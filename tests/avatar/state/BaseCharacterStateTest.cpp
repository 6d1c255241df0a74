#include "avatar/state/BaseCharacterState.h"

#include <gtest/gtest.h>

TEST(BaseCharacterStateTest, KnowsWhatThePlayerCarriesAndDoes)
{
    const PhotonLoadout loadout{PhotonCharacter{"medic", 2}, PhotonWeapon{"saber"}, PhotonWeapon{"rifle"},
                                PhotonWeapon{"pistol"}, PhotonKit{"mine"}};
    BaseCharacterState state({.PhotonNumber = 3, .Name = "Ann", .MaxHealth = 100, .Health = 40, .Loadout = loadout});
    EXPECT_EQ(state.PlayerName, "Ann");
    EXPECT_EQ(state.ActiveWeapon()->Id, "saber");
    EXPECT_EQ(state.GetWeapon(WeaponSlotType::SecondaryWeapon)->Id, "pistol");
    EXPECT_EQ(state.GetWeapon(WeaponSlotType{7})->Id, "rifle");

    const auto copy = state.GetLoadout();
    copy.Kit->Id = "other";
    EXPECT_EQ(state.Kit->Id, "mine");
    state.SetLoadout(copy);
    EXPECT_EQ(state.Kit, copy.Kit);

    state.SetPlayerState(PlayerStates::Grounded | PlayerStates::Walking, true);
    state.SetPlayerState(PlayerStates::Walking | PlayerStates::Sprint, false);
    EXPECT_EQ(state.PlayerState, PlayerStates::Grounded);
}
