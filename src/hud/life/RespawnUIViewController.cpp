#include "hud/life/RespawnUIViewController.h"

#include "avatar/input/PlayerAttention.h"
#include "core/flow/GameManager.h"
#include "engine/input/Input.h"
#include "engine/scene/ComponentClass.h"
#include "match/flow/MultiplayerGameState.h"
#include "match/states/ModeRules.h"
#include "net/protocol/CustomProperties.h"
#include "net/rooms/BaseGameRoom.h"

static constexpr int32_t USUAL_DELAY_SECONDS = 1;

void RespawnUIViewController::OnRespawnPressed()
{
    if (!IsViewEnabled())
        return;
    m_RespawnButton->SetActive(false);
    GameManager::GameState()->Respawn();
}

void RespawnUIViewController::OnUpdate()
{
    BaseUIViewController::OnUpdate();
    // In a match, gamepads don't reach the buttons by themselves.
    if (m_RespawnButton->IsActiveInHierarchy() && PlayerAttention::IsOnMatch() && Input::WasSubmitPressed())
        OnRespawnPressed();
}

void RespawnUIViewController::OnPlayerDied(const PlayerDiedEvent& event)
{
    const auto match = MultiplayerGameState::Current();
    if (!match || !match->IsInGame() || !match->IsMe(event.PhotonNumber) || ModeRules::OfMatch().HasOneLife())
        return;
    const auto& room = match->ActiveRoom()->CustomProperties;
    if (room.Get(CustomRoomProperties::AutoRespawn, false))
        return;
    m_RespawnButton->SetActive(false);
    StartTask(
        EnableRespawnButton(static_cast<float>(room.Get(CustomRoomProperties::RespawnTimeSec, USUAL_DELAY_SECONDS))));
}

void RespawnUIViewController::SetRespawnable(bool isRespawnable)
{
    m_Respawnable = isRespawnable;
    m_RespawnButton->SetActive(false);
}

Task RespawnUIViewController::EnableRespawnButton(float afterSeconds)
{
    co_await Seconds(afterSeconds);
    if (const auto match = MultiplayerGameState::Current(); m_Respawnable && match && match->IsInGame())
        m_RespawnButton->SetActive(true);
}

COMPONENT(RespawnUIViewController)
