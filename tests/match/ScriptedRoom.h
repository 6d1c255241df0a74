#pragma once

#include "core/flow/GameManager.h"
#include "match/flow/MultiplayerGameState.h"
#include "net/client/GameServerManager.h"
#include "net/protocol/CustomProperties.h"
#include "net/wire/RoomMessage.h"
#include "web/cache/GameDataManager.h"

using Events = GameRoomEvents;

/// Stands for the server of a room, for a player who is logged in: it says what it is told to, and keeps what he sends.
class ScriptedRoom
{
public:
    static constexpr uint8_t ME = 1; ///< the number of the local player

    /// Begins a new match, with the player in its room.
    explicit ScriptedRoom(GameMode mode, RoomType type = RoomType::Matchmaking);

    /// The account of a player.
    static std::string IdOf(uint8_t number);
    static std::string NameOf(uint8_t number) { return "Player" + std::to_string(number); }

    void Tell(const Realtime::EventData& event) const { Room->OnEvent(event); }

    /// A player comes in with the local player's weapons, comes to life, dies, and leaves.
    void Join(uint8_t number, TeamID team = TeamID::None) const;
    void Spawn(uint8_t number, const glm::vec3& position, TeamID team = TeamID::None) const;
    void Kill(uint8_t victim, uint8_t attacker, PlayerDeathType type = PlayerDeathType::Killed) const;
    void Leave(uint8_t number) const;

    /// The warm-up begins, to last for some milliseconds.
    void WarmUp(int32_t milliseconds = 3000) const;

    /// The phase begins in which a mode is played.
    void Play(GameMode mode) const;

    std::shared_ptr<BaseGameRoom> Room;
    PhotonLoadout Loadout = GameDataManager::Loadout()->GetPhotonLoadout();
    std::vector<Realtime::EventData> Sent; ///< all but his movements
};
