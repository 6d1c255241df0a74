#include "hud/scoreboards/VersusPlayerRowUIItem.h"

#include "avatar/players/BaseAvatar.h"
#include "core/flow/GameManager.h"
#include "engine/scene/ComponentClass.h"
#include "social/common/PortraitUIItem.h"

void VersusPlayerRowUIItem::SetValues(const Standing& standing, bool useAlternateColor)
{
    StandingUIItem::SetValues(standing, useAlternateColor);
    for (int round = 0; const auto& marker : m_RoundWonMarkers)
        marker->SetActive(round++ < standing.Data.RoundVictories);
    const auto avatar = GameManager::GameState()->FindAvatar(standing.PhotonNumber);
    SetDead(!avatar || avatar->IsDead);
}

COMPONENT(VersusPlayerRowUIItem)
