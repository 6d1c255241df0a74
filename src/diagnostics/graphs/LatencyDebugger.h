#pragma once

#include "engine/scene/Component.h"

class MiniGraphLib;
class MultiplayerGameState;
struct PhotonCharacterState;

/// Graphs how old the states of other players are when they arrive, in the match that it was made in.
class LatencyDebugger : public Component
{
public:
    /// Takes a state that has just arrived.
    void AddSample(const PhotonCharacterState& state) const;

    DESCRIBE_AFTER(Component, LatencyDebugger)

private:
    void OnCreate() override;

    Ref<MiniGraphLib> m_MiniGraphLib;
    Ref<MultiplayerGameState> m_GameState;
};
