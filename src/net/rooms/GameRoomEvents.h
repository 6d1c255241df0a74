#pragma once

#include "net/protocol/MessageCodes.h"
#include "net/protocol/PlayerModels.h"
#include "net/protocol/ScoreModels.h"
#include "net/protocol/WorldModels.h"

#include <vector>

/// What the room tells its players. Each hook is a message, which carries its parameters in their order; its code is
/// its place in the list below. The room's side sends the messages, and each player's side is called by them.
class GameRoomEvents
{
public:
    static constexpr uint8_t FIRST_CODE = 19;

    virtual ~GameRoomEvents() = default;

    /// A countdown begins, a wave of infected comes, a round has its winners.
    virtual void OnSetCountdownTimer(int32_t seconds) = 0;
    virtual void OnWaveStarted(const WaveData& waveData) = 0;
    virtual void OnRoundComplete(TeamID winningTeam, const std::vector<uint8_t>& winningPhotonNumbers,
                                 bool isMatchComplete) = 0;

    /// The match enters its next phase. The warm-up ends at a time of the room, in milliseconds.
    virtual void OnSetWarmupMatchState(uint32_t warmupFinishRoomTime) = 0;
    virtual void OnSetTrainingMatchState() = 0;
    virtual void OnSetEliminationMatchState() = 0;
    virtual void OnSetScavengeMatchState() = 0;
    virtual void OnSetMayhemMatchState() = 0;
    virtual void OnSetTeamDeathmatchMatchState() = 0;
    virtual void OnSetInfectedMatchState() = 0;

    /// The match is over; the best players come first.
    virtual void OnSetFinishedMatchState(const std::vector<std::string>& resultsPlayerIds) = 0;

    /// Sudden death begins, the local player gets the results, all see a message.
    virtual void OnSetSuddenDeath() = 0;
    virtual void OnMatchScoreData(const PlayerMatchScoreData& matchScoreData) = 0;
    virtual void OnShowMessage(const std::string& message) = 0;

    /// A player draws a weapon, or has another loadout.
    virtual void OnSetWeaponSlot(uint8_t photonNumber, WeaponSlotType weaponSlot) = 0;
    virtual void OnSetLoadout(uint8_t photonNumber, TeamID team, const PhotonLoadout& loadout) = 0;

    /// Where players are, what ammunition the local one has, and where he really is.
    virtual void OnSetCharacterStates(const std::vector<PhotonCharacterState>& allCharacterStates) = 0;
    virtual void OnAmmoPoolChanged(const PhotonAmmoPool& pool) = 0;
    virtual void OnCorrectMovement(const ShortVector3& position, uint8_t horizontalRotation) = 0;

    /// A player comes to life, dies, or uses a weapon.
    virtual void OnPlayerRespawned(const PhotonPlayerRespawn& playerRespawn) = 0;
    virtual void OnPlayerDied(const PhotonPlayerDeath& playerDeath) = 0;
    virtual void OnPlayerCommand(const PhotonPlayerCommand& playerCommand) = 0;

    /// One player has saved another, keeps killing the same one, or has paid that back.
    virtual void OnPlayerSaved(uint8_t savedPhotonNumber, uint8_t savedByPhotonNumber,
                               uint8_t attackerPhotonNumber) = 0;
    virtual void OnPlayerDominated(uint8_t attackerPhotonNumber, uint8_t victimPhotonNumber) = 0;
    virtual void OnPlayerRevenged(uint8_t attackerPhotonNumber, uint8_t victimPhotonNumber) = 0;

    /// What players are hit by and what they get.
    virtual void OnPlayerReceivedDamage(uint8_t victimPhotonNumber, uint16_t damage, uint8_t attackerPhotonNumber,
                                        int32_t propId) = 0;
    virtual void OnPlayerEquippedFuelRod(uint8_t photonNumber, bool isEquipped) = 0;
    virtual void OnPlayerReceivedHealth(uint8_t photonNumber, int16_t health) = 0;
    virtual void OnPlayerReceivedAmmo(int16_t magazines) = 0;
    virtual void OnPlayerReceivedEffect(uint8_t receiverPhotonNumber, const PhotonActiveEffect& effectActivation) = 0;
    virtual void OnPlayerExpiredEffect(uint8_t receiverPhotonNumber, const std::string& source) = 0;

    /// A player has scored, and how all stand.
    virtual void OnPlayerScored(const PlayerScoreData& playerScoreData) = 0;
    virtual void OnScoreboardUpdated(const ScoreboardData& scoreboardData) = 0;

    /// The match is about to begin, has begun, and gets a player more.
    virtual void OnGameStartCountdown(float countdownSec) = 0;
    virtual void OnGameStarted() = 0;
    virtual void OnPlayerJoinedGame(const PhotonPlayerState& playerState) = 0;

    /// Something blows up.
    virtual void OnExplosion(const ShortVector3& position, float radius) = 0;

    /// Props appear, take damage and go. The time that a fuel container needs is in milliseconds.
    virtual void OnPropsEmitted(uint8_t photonNumber, const std::vector<PhotonProp>& props) = 0;
    virtual void OnPropsRemoved(const std::vector<int32_t>& ids) = 0;
    virtual void OnPropDamaged(int32_t id, int32_t damage) = 0;
    virtual void OnPropDestroyed(int32_t id) = 0;
    virtual void OnPropDoorActionPerformed(int32_t doorId, DoorAction action) = 0;
    virtual void OnPropTeleporterTeleported(int32_t teleporterId, uint8_t photonNumber) = 0;
    virtual void OnPropFuelContainerActionPerformed(int32_t fuelContainerId, FuelContainerAction action,
                                                    uint8_t operatorPhotonNumber) = 0;
    virtual void OnPropFuelContainerStateChanged(int32_t fuelContainerId, FuelContainerState state,
                                                 int32_t roomTimeLeft) = 0;
    virtual void OnPropDropZoneFuelRodDeposited(int32_t dropZoneId) = 0;
    virtual void OnPropHitTargetActivationChanged(int32_t hitTargetId, bool activation) = 0;

    /// Kits are thrown, land, and go off.
    virtual void OnKitEmitted(uint8_t photonNumber, int32_t id, const glm::vec3& origin, const glm::vec3& direction,
                              const std::string& kitId) = 0;
    virtual void OnKitDeployed(int32_t id, const glm::vec3& position, const glm::vec3& rotation) = 0;
    virtual void OnKitActivated(int32_t id) = 0;
    virtual void OnKitTriggered(uint8_t photonNumber, int32_t id) = 0;
    virtual void OnKitRemoved(const std::vector<int32_t>& ids) = 0;

    /// Pickups appear, go, and are taken.
    virtual void OnPickupsEmitted(const std::vector<PhotonPickup>& pickups) = 0;
    virtual void OnPickupsRemoved(const std::vector<int32_t>& pickupIds) = 0;
    virtual void OnPickupTriggered(uint8_t photonNumber, int32_t id) = 0;

    DESCRIBE(GameRoomEvents, OnSetCountdownTimer, OnWaveStarted, OnRoundComplete, OnSetWarmupMatchState,
             OnSetTrainingMatchState, OnSetEliminationMatchState, OnSetScavengeMatchState, OnSetMayhemMatchState,
             OnSetTeamDeathmatchMatchState, OnSetInfectedMatchState, OnSetFinishedMatchState, OnSetSuddenDeath,
             OnMatchScoreData, OnShowMessage, OnSetWeaponSlot, OnSetLoadout, OnSetCharacterStates, OnAmmoPoolChanged,
             OnCorrectMovement, OnPlayerRespawned, OnPlayerDied, OnPlayerCommand, OnPlayerSaved, OnPlayerDominated,
             OnPlayerRevenged, OnPlayerReceivedDamage, OnPlayerEquippedFuelRod, OnPlayerReceivedHealth,
             OnPlayerReceivedAmmo, OnPlayerReceivedEffect, OnPlayerExpiredEffect, OnPlayerScored, OnScoreboardUpdated,
             OnGameStartCountdown, OnGameStarted, OnPlayerJoinedGame, OnExplosion, OnPropsEmitted, OnPropsRemoved,
             OnPropDamaged, OnPropDestroyed, OnPropDoorActionPerformed, OnPropTeleporterTeleported,
             OnPropFuelContainerActionPerformed, OnPropFuelContainerStateChanged, OnPropDropZoneFuelRodDeposited,
             OnPropHitTargetActivationChanged, OnKitEmitted, OnKitDeployed, OnKitActivated, OnKitTriggered,
             OnKitRemoved, OnPickupsEmitted, OnPickupsRemoved, OnPickupTriggered)
};

/// The codes from 19 to 73, each named after its hook without the "On".
enum class IGameRoomEventsType : uint8_t
{
};

constexpr auto EnumList(IGameRoomEventsType)
{
    return MessageCodes<GameRoomEvents>("On");
}
