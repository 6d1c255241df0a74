/*
 * Fills one row of the clan ranking, and opens the profile of its clan when the row is selected.
 */
#include "profile/leaderboards/ClanLeaderboardEntryUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"
#include "social/clans/ClanManager.h"
#include "social/clans/screens/ClanProfileUIViewController.h"

void ClanLeaderboardEntryUIItem::Setup(int rank, const std::shared_ptr<Models::LeaderboardClanEntry>& entry)
{
    m_LeaderboardClanEntry = entry;
    const auto clans = ClanManager::Instance();
    // The player's own clan takes its name and medals from ClanManager instead of the ranking.
    // This writes into the shared entry, so its other holders see the change too.
    if (const auto own = clans ? clans->CurrentClan() : nullptr; own && own->Id == entry->Id)
    {
        entry->Name = own->Name;
        entry->Medals = own->Medals;
    }

    m_RankLabel->SetText(Format("{0}.", rank));
    m_NameLabel->SetText(entry->Name.value_or(""));
    m_MedalsLabel->SetText(Format("{0}", entry->Medals));
}

void ClanLeaderboardEntryUIItem::OnSelect()
{
    ClanProfileUIViewController::Instance()->ViewClan(m_LeaderboardClanEntry->Id.value_or(""));
}

COMPONENT(ClanLeaderboardEntryUIItem)
