#include "hud/life/PlayerCarouselUIViewController.h"

#include "avatar/players/BaseAvatar.h"
#include "core/flow/GameManager.h"
#include "engine/scene/ComponentClass.h"
#include "hud/health/HealthBarUIItem.h"
#include "social/common/PortraitUIItem.h"

void PlayerCarouselUIViewController::OnPlayerJoined(const PlayerJoinedEvent& event)
{
    const auto avatar = GameManager::GameState()->FindAvatar(event.PhotonNumber);
    if (GameManager::IsTraining() || !avatar || !avatar->IsMe)
        return;
    const auto& player = *avatar->CharacterState;
    SetHealth(event.PhotonNumber, player.Health, player.MaxHealth);
    if (m_PlayerNameText)
        m_PlayerNameText->SetText(player.PlayerName);
    m_Portrait->Show(player.PlayerId);
}

void PlayerCarouselUIViewController::SetHealth(uint8_t photonNumber, int32_t health, int32_t maxHealth) const
{
    if (GameManager::GameState()->IsMe(photonNumber))
        m_HealthBar->SetProgress(static_cast<float>(health), static_cast<float>(maxHealth));
}

COMPONENT(PlayerCarouselUIViewController)
