/*
 * Builds a player's state without a room by filling in the record that a room would send and
 * handing it to the base constructor.
 */
#include "avatar/state/DebugCharacterState.h"

static constexpr int16_t HEALTH = 100;

DebugCharacterState::DebugCharacterState(int32_t actorNumber, const std::string& playerId,
                                         const std::string& playerName, TeamID team, const Loadout& loadout)
    : BaseCharacterState({.PhotonNumber = static_cast<uint8_t>(actorNumber),
                          .ActorNumber = actorNumber,
                          .PlayerId = playerId,
                          .Name = playerName,
                          .MaxHealth = HEALTH,
                          .Health = HEALTH,
                          .TeamID = team,
                          .Loadout = loadout.GetPhotonLoadout()})
{
    // Comes after the base constructor has taken over the loadout, so the saber replaces whatever
    // melee weapon that held.
    MeleeWeapon = std::make_shared<Models::LoadoutWeapon>("saber", 1, "");
    WeaponSlot = WeaponSlotType::PrimaryWeapon;
}
