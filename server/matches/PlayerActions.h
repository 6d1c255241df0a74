#pragma once

#include "net/rooms/IGameRoom.h"
#include "server/matches/Roster.h"

/// What players do in a match, and what that does to them and others.
class PlayerActions : private IGameRoom
{
public:
    /// Takes the match's players, and the weapons from a catalogue that outlasts it.
    PlayerActions(HostedRoom& room, Roster& roster, const GameCatalogue& catalogue);

    /// Does what a player tells the room.
    void Take(Fighter& fighter, const Realtime::EventData& message);

    /// Goes on with what takes time.
    void Tick();

private:
    void SendJoinGame() override {} // he is in already
    void SendSetWeaponSlot(WeaponSlotType weaponSlot) override;
    void SendHitPlayer(const std::vector<PlayerHitData>& hits) override;
    void SendPlayerSuicide(PlayerDeathType deathType, int32_t propId) override;
    void SendPlayerCommand(const PhotonPlayerCommand& command) override;
    void SendPlayerRespawn() override;
    void SendUpdateCharacterState(const ShortVector3& position, uint8_t horizontalRotation, uint8_t verticalRotation,
                                  PlayerStates playerState, uint32_t time) override;

    // No mode has props, kits or infected yet.
    void SendPropEmitted(const glm::vec3&, int32_t, const std::string&) override {}
    void SendPropHits(const std::vector<int32_t>&) override {}
    void SendPropDoorPerformAction(int32_t, DoorAction) override {}
    void SendPropTeleporterTeleport(int32_t) override {}
    void SendPropFuelContainerPerformAction(int32_t, FuelContainerAction) override {}
    void SendPropDropZoneDepositFuelRod(int32_t) override {}
    void SendKitEmitted(const glm::vec3&, const glm::vec3&) override {}
    void SendKitDeployed(int32_t, const glm::vec3&, const glm::vec3&) override {}
    void SendKitTriggered(int32_t) override {}
    void SendKitHits(const std::vector<int32_t>&) override {}
    void SendInfectedSpawned(const std::string&) override {}

    void Hurt(Fighter& victim, const PlayerHitData& hit);
    void Kill(Fighter& victim, BodyPart bodyPart);
    void Die(Fighter& victim, const PhotonPlayerDeath& death);
    void Reward(const Fighter& victim, PlayerScoreType deed, int32_t points);
    void RelayMovements();

    HostedRoom& m_Room;
    Roster& m_Roster;
    const GameCatalogue& m_Catalogue;
    Fighter* m_Present = nullptr; // whose message it is
    std::vector<PhotonCharacterState> m_Movements;
    double m_NextRelay = 0; // in seconds
};
