#pragma once

#include "avatar/state/BaseCharacterState.h"

/// The state of the player at this device, which tells the room how he moves.
class LocalCharacterState : public BaseCharacterState
{
public:
    using BaseCharacterState::BaseCharacterState;

    /// Sends the movement if it has changed: at most 20 times a second, or with flags at once and reliably.
    void SyncPositionAndRotation(PlayerStates forcedByState = PlayerStates::None);

    /// Clears the flags and heals the player.
    void Reset();

private:
    double m_NextSyncTime = 0; ///< in seconds of real time
    glm::vec3 m_LastSyncPosition{0};
    uint8_t m_LastSyncHRotation = 0;
    uint8_t m_LastSyncVRotation = 0;
    PlayerStates m_LastSyncPlayerState{};
};
