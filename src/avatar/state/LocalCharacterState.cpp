/*
 * Reports the local player's movement to the room, sparing the calls that would bring nothing new.
 * A call passes two gates: the time since the last attempt, which forced flags skip, and a
 * comparison with what was last sent.
 */
#include "avatar/state/LocalCharacterState.h"

#include "core/util/AngleConversion.h"
#include "core/util/Spatial.h"
#include "engine/base/Clock.h"
#include "match/flow/MultiplayerGameState.h"

// Equals a distance of 0.00001.
static constexpr float SAME_PLACE = 1e-10f; ///< as the square of a distance

void LocalCharacterState::SyncPositionAndRotation(PlayerStates forcedByState)
{
    const auto room = MultiplayerGameState::CurrentRoom();
    const bool isForced = forcedByState != PlayerStates::None;
    if (!room || (!isForced && m_NextSyncTime > Clock::Seconds()))
        return;
    // Moves on even if nothing is sent below, so an unforced change may wait one interval.
    m_NextSyncTime = Clock::Seconds() + BaseGameState::CLIENT_SNAPSHOT_UPDATE_INTERVAL_SEC;

    // Angles are compared as the bytes that are sent, so a turn too small to change the byte sends
    // nothing.
    const uint8_t yaw = AngleConversion::Angle2Byte(HorizontalRotation);
    const uint8_t pitch = AngleConversion::Angle2Byte(VerticalRotation);
    const PlayerStates state = PlayerState | forcedByState;
    const bool hasMoved = Spatial::SquaredLength(Position - m_LastSyncPosition) >= SAME_PLACE;
    if (!hasMoved && yaw == m_LastSyncHRotation && pitch == m_LastSyncVRotation && state == m_LastSyncPlayerState)
        return;

    // Remembers what was sent, not what was last seen, so that slow drift adds up until it counts
    // as movement.
    m_LastSyncPosition = Position;
    m_LastSyncHRotation = yaw;
    m_LastSyncVRotation = pitch;
    m_LastSyncPlayerState = state;
    room->SendUpdateCharacterState(Position, yaw, pitch, state, MultiplayerGameState::Current()->RoomTime(), isForced);
}

void LocalCharacterState::Reset()
{
    PlayerState = PlayerStates::None;
    ResetHealth();
}
