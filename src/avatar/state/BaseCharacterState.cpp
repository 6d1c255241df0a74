/*
 * Fills a player's state from the room's record and gives the basic reads and writes that the
 * local, remote and debug states share. Movement is plain storage here; sending and interpolating
 * are left to the derived states.
 */
#include "avatar/state/BaseCharacterState.h"

// The record must hold a loadout, since value() throws on an empty optional; a missing id or name
// becomes empty text.
BaseCharacterState::BaseCharacterState(const PhotonPlayerState& state)
    : Loadout(FromPhoton(state.Loadout.value()))
    , ActorNumber(state.ActorNumber)
    , PhotonNumber(state.PhotonNumber)
    , PlayerId(state.PlayerId.value_or(""))
    , PlayerName(state.Name.value_or(""))
    , Health(state.Health)
    , MaxHealth(state.MaxHealth)
    , Team(state.TeamID)
{
}

const std::shared_ptr<Models::LoadoutWeapon>& BaseCharacterState::GetWeapon(WeaponSlotType slot) const
{
    return slot == WeaponSlotType::MeleeWeapon       ? MeleeWeapon
           : slot == WeaponSlotType::SecondaryWeapon ? SecondaryWeapon
                                                     : PrimaryWeapon;
}

void BaseCharacterState::SetPlayerState(PlayerStates flags, bool isOn)
{
    // Touches only the given flags, so the others survive either way.
    PlayerState = isOn ? PlayerState | flags : PlayerState & ~flags;
}

void BaseCharacterState::SetMovement(const glm::vec3& position, const glm::vec3& velocity, float hRotation,
                                     float vRotation)
{
    Position = position;
    Velocity = velocity;
    HorizontalRotation = hRotation;
    VerticalRotation = vRotation;
}
