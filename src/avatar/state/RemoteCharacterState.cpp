/*
 * Turns relayed samples into smooth movement: Update feeds the interpolator, and
 * InterpolateMovement reads from it the pose for a room time. Flags take effect as soon as a
 * sample arrives, the pose only when it is interpolated.
 */
#include "avatar/state/RemoteCharacterState.h"

#include "core/util/AngleConversion.h"

void RemoteCharacterState::Update(const PhotonCharacterState& state)
{
    PlayerState = state.PlayerState;
    // A teleport drops the earlier samples, or the player would glide from the old place to the
    // new one.
    if ((PlayerState & PlayerStates::Teleporting) != PlayerStates::None)
        m_PacketInterpolator.Reset(state);
    else
        m_PacketInterpolator.Add(state);
}

void RemoteCharacterState::InterpolateMovement(uint32_t roomTime)
{
    const auto& packet = m_PacketInterpolator.GetPacket(roomTime);
    Position = packet.Position;
    Velocity = packet.Velocity;
    HorizontalRotation = packet.HorizontalRotation;
    // Folds the upper half of the circle to negative angles: 350 becomes -10, while 180 stays.
    VerticalRotation = packet.VerticalRotation > 180 ? packet.VerticalRotation - 360 : packet.VerticalRotation;
}

void RemoteCharacterState::Reset(const glm::vec3& position, uint8_t horizontalRotation)
{
    Reset({.Position = position, .HorizontalRotation = horizontalRotation});
}

void RemoteCharacterState::Reset(const PhotonCharacterState& state)
{
    // Both the samples and the visible pose are replaced; otherwise the next interpolation would
    // draw on the old samples.
    m_PacketInterpolator.Reset(state);
    Position = state.Position;
    Velocity = {};
    HorizontalRotation = AngleConversion::Byte2Angle(state.HorizontalRotation);
    VerticalRotation = AngleConversion::Byte2Angle(state.VerticalRotation);
    PlayerState = state.PlayerState;
}
