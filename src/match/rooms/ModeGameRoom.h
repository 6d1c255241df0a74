#pragma once

#include "avatar/state/AvatarMode.h"
#include "match/states/ModeRules.h"
#include "net/rooms/BaseGameRoom.h"

class BaseAvatar;
class MultiplayerGameState;

/// The room of a match in any mode, which its rules tell apart. It gives the match its states, follows who comes and
/// goes, and has the last word on what the player sends. What the room says is answered in a source file for each
/// subject, as FlowHooks.cpp.
class ModeGameRoom : public BaseGameRoom, public std::enable_shared_from_this<ModeGameRoom>
{
public:
    /// Takes the present game state for its match.
    ModeGameRoom(const ModeRules& rules, std::string name, uint32_t creationTime);

    // What the bases say.

    void OnEvent(const Realtime::EventData& event) override;
    void SendSetWeaponSlot(WeaponSlotType weaponSlot) override;
    void SendPlayerSuicide(PlayerDeathType deathType, int32_t propId) override;
    void SendPlayerRespawn() override;

    /// Players who fight each other revive nobody: this is an error in the log.
    static void SendPlayerRevive(uint8_t revivedPhotonNumber);

private:
    bool Is(GameMode mode) const { return m_Rules.Mode == mode; }

    /// What a line of the log begins with: `[MayhemGameRoom.OnEvent]`.
    std::string Origin(std::string_view function) const;

    /// Switches the HUD, if it is there yet.
    static void SetHud(HUDState state);

    void RegisterStates();
    void OnJoin(int32_t actorNumber);
    void OnLeave(int32_t actorNumber);
    void OnPropertiesChanged();
    void RespawnInTheDark();

    // FlowHooks: the course of the match, with its phases, clocks, waves, scores and end.

    void OnGameStartCountdown(float countdownSec) override;
    void OnGameStarted() override;
    void OnSetWarmupMatchState(uint32_t warmupFinishRoomTime) override;
    void OnSetTrainingMatchState() override { Play(GameMode::Training); }
    void OnSetEliminationMatchState() override { Play(GameMode::Elimination); }
    void OnSetScavengeMatchState() override { Play(GameMode::Scavenge); }
    void OnSetMayhemMatchState() override { Play(GameMode::Mayhem); }
    void OnSetTeamDeathmatchMatchState() override { Play(GameMode::TeamDeathmatch); }
    void OnSetInfectedMatchState() override { Play(GameMode::Infected); }
    void OnSetCountdownTimer(int32_t seconds) override;
    void OnWaveStarted(const WaveData& waveData) override;
    void OnSetSuddenDeath() override;
    void OnPlayerScored(const PlayerScoreData& playerScoreData) override;
    void OnScoreboardUpdated(const ScoreboardData& scoreboardData) override;
    void OnRoundComplete(TeamID winningTeam, const std::vector<uint8_t>& winningPhotonNumbers,
                         bool isMatchComplete) override;
    void OnSetFinishedMatchState(const std::vector<std::string>& resultsPlayerIds) override;
    void OnMatchScoreData(const PlayerMatchScoreData& matchScoreData) override;
    void OnShowMessage(const std::string& message) override;

    /// Begins the phase in which a mode is played, if it is this room's.
    void Play(GameMode mode);

    void EndMission(bool isWon);

    // PlayerHooks: who is in the match, what they carry, and how they move and use their weapons.

    void OnPlayerJoinedGame(const PhotonPlayerState& playerState) override;
    void OnSetLoadout(uint8_t photonNumber, TeamID team, const PhotonLoadout& loadout) override;
    void OnSetWeaponSlot(uint8_t photonNumber, WeaponSlotType weaponSlot) override;
    void OnSetCharacterStates(const std::vector<PhotonCharacterState>& allCharacterStates) override;
    void OnCorrectMovement(const ShortVector3& position, uint8_t horizontalRotation) override;
    void OnAmmoPoolChanged(const PhotonAmmoPool& pool) override;
    void OnPlayerReceivedAmmo(int16_t magazines) override;
    void OnPlayerCommand(const PhotonPlayerCommand& playerCommand) override;

    void JoinLocalPlayer(const PhotonPlayerState& playerState);

    // LifeHooks: what hurts and helps the players, their deaths and their respawns.

    void OnPlayerReceivedDamage(uint8_t victimPhotonNumber, uint16_t damage, uint8_t attackerPhotonNumber,
                                int32_t propId) override;
    void OnPlayerReceivedHealth(uint8_t photonNumber, int16_t health) override;
    void OnPlayerReceivedEffect(uint8_t receiverPhotonNumber, const PhotonActiveEffect& effectActivation) override;
    void OnPlayerExpiredEffect(uint8_t receiverPhotonNumber, const std::string& source) override;
    void OnPlayerDied(const PhotonPlayerDeath& playerDeath) override;
    void OnPlayerRespawned(const PhotonPlayerRespawn& playerRespawn) override;
    void OnPlayerSaved(uint8_t savedPhotonNumber, uint8_t savedByPhotonNumber, uint8_t attackerPhotonNumber) override;
    void OnPlayerDominated(uint8_t attackerPhotonNumber, uint8_t victimPhotonNumber) override;
    void OnPlayerRevenged(uint8_t attackerPhotonNumber, uint8_t victimPhotonNumber) override;

    /// The avatar of a player who lives: what is said of another one comes too late.
    Ref<BaseAvatar> FindLiving(uint8_t photonNumber) const;

    /// Shows a state of the HUD, unless the round is decided and the HUD tells how.
    void SetHudInPlay(HUDState state);

    /// How the local player sees himself when he comes to life in a team.
    AvatarMode ViewOnRespawn(TeamID team) const;

    /// Gives him his HUD and his sight back.
    void ResumePlay(TeamID team);

    // WorldHooks: explosions, props, kits and pickups, each handed to the thing that is meant.

    void OnExplosion(const ShortVector3& position, float radius) override;
    void OnPropsEmitted(uint8_t photonNumber, const std::vector<PhotonProp>& props) override;
    void OnPropsRemoved(const std::vector<int32_t>& ids) override;
    void OnPropDamaged(int32_t id, int32_t damage) override;
    void OnPropDestroyed(int32_t id) override;
    void OnPropDoorActionPerformed(int32_t doorId, DoorAction action) override;
    void OnPropTeleporterTeleported(int32_t teleporterId, uint8_t photonNumber) override;
    void OnPropHitTargetActivationChanged(int32_t hitTargetId, bool activation) override;
    void OnKitEmitted(uint8_t photonNumber, int32_t id, const glm::vec3& origin, const glm::vec3& direction,
                      const std::string& kitId) override;
    void OnKitDeployed(int32_t id, const glm::vec3& position, const glm::vec3& rotation) override;
    void OnKitActivated(int32_t id) override;
    void OnKitTriggered(uint8_t photonNumber, int32_t id) override;
    void OnKitRemoved(const std::vector<int32_t>& ids) override;
    void OnPickupsEmitted(const std::vector<PhotonPickup>& pickups) override;
    void OnPickupsRemoved(const std::vector<int32_t>& pickupIds) override;
    void OnPickupTriggered(uint8_t photonNumber, int32_t id) override;

    // FuelHooks: the fuel of Scavenge. In other modes these hooks only write to the log.

    void OnPlayerEquippedFuelRod(uint8_t photonNumber, bool isEquipped) override;
    void OnPropFuelContainerActionPerformed(int32_t fuelContainerId, FuelContainerAction action,
                                            uint8_t operatorPhotonNumber) override;
    void OnPropFuelContainerStateChanged(int32_t fuelContainerId, FuelContainerState state,
                                         int32_t roomTimeLeft) override;
    void OnPropDropZoneFuelRodDeposited(int32_t dropZoneId) override;

    /// The local player sees himself carry a rod, and afterwards has his weapon back.
    void ChangeView(bool isCarrying);

    void PickUpRod(BaseAvatar& carrier);
    static void PutDownRod(BaseAvatar& carrier);

    const ModeRules& m_Rules;
    const Ref<MultiplayerGameState> m_GameState;
};
