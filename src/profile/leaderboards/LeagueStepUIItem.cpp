/*
 * Shows one league with its icon, name and medal threshold. Setup stores the id and the threshold,
 * so that UpdateStep can later redo the name and the tint alone.
 */
#include "profile/leaderboards/LeagueStepUIItem.h"

#include "core/settings/ItemSettings.h"
#include "core/text/GUIUtil.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"
#include "web/cache/GameDataManager.h"

void LeagueStepUIItem::Setup(const std::string& leagueId, int medals)
{
    m_MedalLimit = medals;
    m_LeagueId = leagueId;
    m_LeagueMedals->SetText(Format("{0}+", medals));
    m_LeagueIcon->SetPicture(ItemSettings::GetLeagueIconSprite(leagueId));
    UpdateStep();
}

void LeagueStepUIItem::UpdateStep()
{
    m_LeagueName->SetText(GUIUtil::FormatLeague(m_LeagueId));
    // Reaching the limit is enough: at 400, a player with 399 medals sees it locked and one with
    // 400 unlocked.
    m_Background->SetTint(GameDataManager::Profile()->Medals < m_MedalLimit ? m_Locked : m_Unlocked);
}

COMPONENT(LeagueStepUIItem)
