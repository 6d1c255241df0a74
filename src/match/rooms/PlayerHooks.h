#pragma once

#include "match/rooms/FlowHooks.h"

/// Answers what the room says of who is in the match, what they carry, and how they move and use their weapons.
class PlayerHooks : public FlowHooks
{
public:
    using FlowHooks::FlowHooks;

private:
    void OnPlayerJoinedGame(const PhotonPlayerState& playerState) override;
    void OnSetLoadout(uint8_t photonNumber, TeamID team, const PhotonLoadout& loadout) override;
    void OnSetWeaponSlot(uint8_t photonNumber, WeaponSlotType weaponSlot) override;
    void OnSetCharacterStates(const std::vector<PhotonCharacterState>& allCharacterStates) override;
    void OnCorrectMovement(const ShortVector3& position, uint8_t horizontalRotation) override;
    void OnAmmoPoolChanged(const PhotonAmmoPool& pool) override;
    void OnPlayerReceivedAmmo(int16_t magazines) override;
    void OnPlayerCommand(const PhotonPlayerCommand& playerCommand) override;

    void JoinLocalPlayer(const PhotonPlayerState& playerState) const;
};
