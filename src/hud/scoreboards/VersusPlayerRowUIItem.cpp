/*
 * Adds rounds won and a death mark to the shared row. The winner's mark isn't touched here: the
 * scoreboard sets it after filling the table.
 */
#include "hud/scoreboards/VersusPlayerRowUIItem.h"

#include "avatar/players/BaseAvatar.h"
#include "core/flow/GameManager.h"
#include "engine/scene/ComponentClass.h"
#include "social/common/PortraitUIItem.h"

void VersusPlayerRowUIItem::SetValues(const Standing& standing, bool useAlternateColor)
{
    StandingUIItem::SetValues(standing, useAlternateColor);
    ShowWins(standing.Data.RoundVictories);
    const auto avatar = GameManager::GameState()->FindAvatar(standing.PhotonNumber);
    // A player without an avatar counts as dead.
    SetDead(!avatar || avatar->IsDead);
}

void VersusPlayerRowUIItem::ShowWins(int32_t wins) const
{
    // With 3 markers, 2 wins light two and leave the text empty, while 5 wins light one and write
    // 5.
    const bool areTooMany = wins > std::ssize(m_RoundWonMarkers);
    for (int round = 0; const auto& marker : m_RoundWonMarkers)
        marker->SetActive(round++ < (areTooMany ? 1 : wins));
    m_WinsText->SetText(areTooMany ? std::to_string(wins) : "");
}

COMPONENT(VersusPlayerRowUIItem)
