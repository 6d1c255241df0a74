/*
 * Decides when a board calls its subclass's Rebuild: on MarkDirty, on being enabled after a mark
 * or a change of language, and when the player's medals change.
 */
#include "profile/leaderboards/LeaderboardUIItem.h"

#include "core/text/LocalisationManager.h"
#include "engine/ui/Label.h"
#include "web/cache/GameDataManager.h"
#include "web/cache/TimeDisplay.h"
#include "web/records/SharedRules.h"

void LeaderboardUIItem::MarkDirty()
{
    // A running board rebuilds at once and needs no mark; for another, OnEnable finds the mark
    // later.
    m_IsDirty = !IsRunning();
    if (IsRunning())
        Rebuild();
}

void LeaderboardUIItem::OnEnable()
{
    Component::OnEnable();
    const auto locale = LocalisationManager::CurrentLocale();
    // exchange stores the new locale and returns the old one, so a change of language counts once.
    const bool isTranslated = std::exchange(m_Locale, locale) == locale;
    if (std::exchange(m_IsDirty, false) || !isTranslated)
        Rebuild();
}

void LeaderboardUIItem::OnUpdate()
{
    Component::OnUpdate();
    const auto medals = GameDataManager::Profile()->Medals;
    if (std::exchange(m_Medals, medals) != medals)
        Rebuild();
    if (m_TimeLabel)
        m_TimeLabel->SetText(
            TimeDisplay::GetTimeString(GameDataManager::LastLeaderBoardReset, SharedRules::TOURNAMENT_LENGTH));
}
