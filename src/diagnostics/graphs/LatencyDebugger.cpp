#include "diagnostics/graphs/LatencyDebugger.h"

#include "core/flow/GameManager.h"
#include "diagnostics/graphs/MiniGraphLib.h"
#include "engine/scene/ComponentClass.h"
#include "match/flow/MultiplayerGameState.h"
#include "net/protocol/PlayerModels.h"

void LatencyDebugger::OnCreate()
{
    Component::OnCreate();
    m_MiniGraphLib = Object().Add<MiniGraphLib>();
    m_GameState = GameManager::GameStateAs<MultiplayerGameState>();
}

void LatencyDebugger::AddSample(const PhotonCharacterState& state) const
{
    if (m_GameState)
        m_MiniGraphLib->AddValue(static_cast<float>(m_GameState->RoomTime() - state.Time));
}

COMPONENT(LatencyDebugger)
