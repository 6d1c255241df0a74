/*
 * Shows a ranking of either kind in a scrolling list. Take reduces the ranking to a count and a
 * function that fills one row, so that Rebuild and OnScroll needn't know the type of the entries.
 */
#include "profile/leaderboards/LeaderboardListUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "engine/ui/Rect.h"
#include "profile/leaderboards/ClanLeaderboardEntryUIItem.h"
#include "profile/leaderboards/LeaderboardEntryUIItem.h"
#include "ui/widgets/DynamicScrollRect.h"
#include "ui/widgets/VlLocalize.h"

template <class Row, class Entry> void LeaderboardListUIItem::Take(const Models::ListOf<Entry>& entries)
{
    m_Count = static_cast<int>(entries.size());
    // The capture copies the list, so rows can still be filled once the caller's own is replaced.
    // Index 0 gets rank 1.
    m_FillRow = [entries](SceneObject& row, int index) { row.Get<Row>()->Setup(index + 1, entries.at(index)); };
    m_IsWaiting = true;
    // Otherwise the mark stays for OnEnable, and a further ranking taken before then simply
    // replaces this one.
    if (IsRunning())
        Rebuild();
}

void LeaderboardListUIItem::Show(const Models::ListOf<Models::LeaderboardPlayerEntry>& players)
{
    Take<LeaderboardEntryUIItem>(players);
}

void LeaderboardListUIItem::Show(const Models::ListOf<Models::LeaderboardClanEntry>& clans)
{
    Take<ClanLeaderboardEntryUIItem>(clans);
}

void LeaderboardListUIItem::OnEnable()
{
    Component::OnEnable();
    if (m_IsWaiting)
        Rebuild();
}

void LeaderboardListUIItem::Rebuild()
{
    m_IsWaiting = false;
    m_Empty->SetActive(m_Count == 0);
    m_EmptyText->SetKey(AreLoaded ? "mainmenu.leaderboards.empty" : "mainmenu.leaderboards.not_loaded");
    m_Scroll->Setup(m_Count);
    OnScroll(0);
}

void LeaderboardListUIItem::OnScroll(int first)
{
    // The rows stand for consecutive entries: with first 10 and a count of 12, the first two rows
    // get ranks 11 and 12, and the rest are left as they are.
    for (int index = first; const auto& row : m_Scroll->Content()->Object().Children())
        if (index < m_Count)
            m_FillRow(*row, index++);
}

COMPONENT(LeaderboardListUIItem)
