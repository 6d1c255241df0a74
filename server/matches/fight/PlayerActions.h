#pragma once

#include "net/rooms/IGameRoom.h"

class Match;
struct Fighter;

/// What one player does in a match, whether his messages say it or the room thinks for him. What he can't do is
/// ignored.
class PlayerActions final : public IGameRoom
{
public:
    PlayerActions(Match& match, Fighter& player) : m_Match(match), m_Player(player) {}

    void SendJoinGame() override {} // he is in already
    void SendSetWeaponSlot(WeaponSlotType weaponSlot) override;
    void SendHitPlayer(const std::vector<PlayerHitData>& hits) override;
    void SendPlayerSuicide(PlayerDeathType deathType, int32_t propId) override;
    void SendPlayerCommand(const PhotonPlayerCommand& command) override;
    void SendPlayerRespawn() override;
    void SendUpdateCharacterState(const ShortVector3& position, uint8_t horizontalRotation, uint8_t verticalRotation,
                                  PlayerStates playerState, uint32_t time) override;
    void SendPropEmitted(const glm::vec3& position, int32_t rotation, const std::string& propId) override;
    void SendPropHits(const std::vector<int32_t>& ids) override;
    void SendPropDoorPerformAction(int32_t doorId, DoorAction action) override;
    void SendPropTeleporterTeleport(int32_t teleporterId) override;
    void SendPropFuelContainerPerformAction(int32_t fuelContainerId, FuelContainerAction action) override;
    void SendPropDropZoneDepositFuelRod(int32_t dropZoneId) override;
    void SendKitEmitted(const glm::vec3& position, const glm::vec3& direction) override;
    void SendKitDeployed(int32_t id, const glm::vec3& position, const glm::vec3& rotation) override;
    void SendKitTriggered(int32_t id) override;
    void SendKitHits(const std::vector<int32_t>& ids) override;
    void SendInfectedSpawned(const std::string& infectedType) override;

private:
    bool IsPlaying() const;
    bool IsTraining() const;
    bool CanHaveWalked(float metres, double time);
    void EndImmunity();

    Match& m_Match;
    Fighter& m_Player;
};
