/*
 * Fills the part of a row that all scoreboards share from one standing; derived rows call this
 * first and add their own. Everything is set anew on each call, since the table reuses its rows.
 */
#include "hud/scoreboards/StandingUIItem.h"

#include "core/flow/GameManager.h"
#include "engine/ui/CanvasGroup.h"
#include "social/common/PortraitUIItem.h"
#include "web/cache/GameDataManager.h"

static constexpr float ABSENT_ALPHA = 0.5f;

void StandingUIItem::SetValues(const Standing& standing, bool useAlternateColor)
{
    const auto& [number, data] = standing;
    const auto playerId = data.PlayerId.value_or("");
    m_PlayerNameText->SetText(data.Name.value_or(""));
    m_KillsText->SetText(std::to_string(data.Kills));
    m_BackgroundImage->SetTint(useAlternateColor ? m_AlternateColor : m_Color);
    m_Highlight->SetActive(playerId == GameDataManager::PlayerId);
    m_Portrait->Show(playerId);
    // The avatar is looked up by the standing's number, and a player without one is drawn at half
    // alpha.
    Object().Get<CanvasGroup>()->SetAlpha(GameManager::GameState()->FindAvatar(number) ? 1 : ABSENT_ALPHA);
}
