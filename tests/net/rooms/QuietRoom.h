#pragma once

#include "net/rooms/BaseGameRoom.h"

/// A room that makes nothing of what the server tells. Tests derive their own, with the hooks that they are about.
class QuietRoom : public BaseGameRoom
{
public:
    using BaseGameRoom::BaseGameRoom;

    void OnSetCountdownTimer(int32_t) override {}
    void OnWaveStarted(const WaveData&) override {}
    void OnRoundComplete(TeamID, const std::vector<uint8_t>&, bool) override {}
    void OnSetWarmupMatchState(uint32_t) override {}
    void OnSetTrainingMatchState() override {}
    void OnSetEliminationMatchState() override {}
    void OnSetScavengeMatchState() override {}
    void OnSetMayhemMatchState() override {}
    void OnSetTeamDeathmatchMatchState() override {}
    void OnSetInfectedMatchState() override {}
    void OnSetFinishedMatchState(const std::vector<std::string>&) override {}
    void OnSetSuddenDeath() override {}
    void OnMatchScoreData(const PlayerMatchScoreData&) override {}
    void OnShowMessage(const std::string&) override {}
    void OnSetWeaponSlot(uint8_t, WeaponSlotType) override {}
    void OnSetLoadout(uint8_t, TeamID, const PhotonLoadout&) override {}
    void OnSetCharacterStates(const std::vector<PhotonCharacterState>&) override {}
    void OnAmmoPoolChanged(const PhotonAmmoPool&) override {}
    void OnCorrectMovement(const ShortVector3&, uint8_t) override {}
    void OnPlayerRespawned(const PhotonPlayerRespawn&) override {}
    void OnPlayerDied(const PhotonPlayerDeath&) override {}
    void OnPlayerCommand(const PhotonPlayerCommand&) override {}
    void OnPlayerSaved(uint8_t, uint8_t, uint8_t) override {}
    void OnPlayerDominated(uint8_t, uint8_t) override {}
    void OnPlayerRevenged(uint8_t, uint8_t) override {}
    void OnPlayerReceivedDamage(uint8_t, uint16_t, uint8_t, int32_t) override {}
    void OnPlayerEquippedFuelRod(uint8_t, bool) override {}
    void OnPlayerReceivedHealth(uint8_t, int16_t) override {}
    void OnPlayerReceivedAmmo(int16_t) override {}
    void OnPlayerReceivedEffect(uint8_t, const PhotonActiveEffect&) override {}
    void OnPlayerExpiredEffect(uint8_t, const std::string&) override {}
    void OnPlayerScored(const PlayerScoreData&) override {}
    void OnScoreboardUpdated(const ScoreboardData&) override {}
    void OnGameStartCountdown(float) override {}
    void OnGameStarted() override {}
    void OnPlayerJoinedGame(const PhotonPlayerState&) override {}
    void OnExplosion(const ShortVector3&, float) override {}
    void OnPropsEmitted(uint8_t, const std::vector<PhotonProp>&) override {}
    void OnPropsRemoved(const std::vector<int32_t>&) override {}
    void OnPropDamaged(int32_t, int32_t) override {}
    void OnPropDestroyed(int32_t) override {}
    void OnPropDoorActionPerformed(int32_t, DoorAction) override {}
    void OnPropTeleporterTeleported(int32_t, uint8_t) override {}
    void OnPropFuelContainerActionPerformed(int32_t, FuelContainerAction, uint8_t) override {}
    void OnPropFuelContainerStateChanged(int32_t, FuelContainerState, int32_t) override {}
    void OnPropDropZoneFuelRodDeposited(int32_t) override {}
    void OnPropHitTargetActivationChanged(int32_t, bool) override {}
    void OnKitEmitted(uint8_t, int32_t, const glm::vec3&, const glm::vec3&, const std::string&) override {}
    void OnKitDeployed(int32_t, const glm::vec3&, const glm::vec3&) override {}
    void OnKitActivated(int32_t) override {}
    void OnKitTriggered(uint8_t, int32_t) override {}
    void OnKitRemoved(const std::vector<int32_t>&) override {}
    void OnPickupsEmitted(const std::vector<PhotonPickup>&) override {}
    void OnPickupsRemoved(const std::vector<int32_t>&) override {}
    void OnPickupTriggered(uint8_t, int32_t) override {}
};
