#pragma once

#include "avatar/state/BaseCharacterState.h"
#include "net/rooms/PacketInterpolator.h"

/// The state of another player, who moves as the room relays it.
class RemoteCharacterState : public BaseCharacterState
{
public:
    using BaseCharacterState::BaseCharacterState;

    /// Takes a sample of the player's movement.
    void Update(const PhotonCharacterState& state);

    /// Moves the player to where he is at this time of the room.
    void InterpolateMovement(uint32_t roomTime);

    /// Puts the player somewhere, without a movement to it; the angle is one byte.
    void Reset(const glm::vec3& position, uint8_t horizontalRotation);
    void Reset(const PhotonCharacterState& state);

private:
    PacketInterpolator m_PacketInterpolator;
};
