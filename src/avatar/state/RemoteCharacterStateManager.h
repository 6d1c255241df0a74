#pragma once

#include "avatar/state/RemoteCharacterState.h"
#include "engine/base/OrderedMap.h"

/// Moves the other players of a match as the room relays it.
class RemoteCharacterStateManager
{
public:
    /// Moves all players to where they are at this time of the room.
    void Update(uint32_t roomTime);

    /// Takes samples of players' movements. Those of the local player are left out, and all before his avatar is there.
    void UpdateCharacterStates(const std::vector<PhotonCharacterState>& states);

    /// Puts the local player where the room says that he is; the angle is one byte.
    static void CorrectMovement(const glm::vec3& position, uint8_t horizontalRotation);

    /// Whether there is a player with the number of this one.
    bool ContainsRemoteCharacterState(const RemoteCharacterState& state) const;

    /// Moves this player from now on, in the place of any with the same number.
    void AddRemoteCharacterState(const std::shared_ptr<RemoteCharacterState>& state);

    /// Moves the player with this number no more, if there is one.
    void RemoveRemoteCharacterState(uint8_t photonNumber) { m_RemoteCharacterStates.Erase(photonNumber); }

    /// Forgets all players.
    void Reset() { m_RemoteCharacterStates.clear(); }

private:
    void LogMissing(uint8_t photonNumber) const;

    OrderedMap<uint8_t, std::shared_ptr<RemoteCharacterState>> m_RemoteCharacterStates; ///< by player number
};
