/*
 * Fills a world list and a country list on each Rebuild, and shows one of them at a time. The two
 * toggles choose it through ShowList; Reset turns the world toggle on and leaves the lists to its
 * handler.
 */
#include "profile/leaderboards/TopPlayersLeaderboardUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "engine/ui/Image.h"
#include "engine/ui/Toggle.h"
#include "menus/common/ShowOnly.h"
#include "profile/leaderboards/LeaderboardListUIItem.h"
#include "profile/pictures/Flags.h"
#include "web/cache/GameDataManager.h"

void TopPlayersLeaderboardUIItem::Reset()
{
    m_GlobalRankingToggle->SetOn(true);
}

void TopPlayersLeaderboardUIItem::OnEnable()
{
    LeaderboardUIItem::OnEnable();
    // Without a country code, the flag keeps the picture that it has.
    if (const auto& country = GameDataManager::Profile()->CountryCode; !Models::IsEmpty(country))
        m_LocalFlag->SetPicture(FlagOf(country));
}

void TopPlayersLeaderboardUIItem::Rebuild()
{
    m_List->Show(GameDataManager::TopPlayers);
    // The hidden list takes its ranking too and waits with it until it is enabled, so switching
    // needs no Rebuild of the board.
    m_LocalList->Show(GameDataManager::LocalPlayers);
}

void TopPlayersLeaderboardUIItem::ShowList(const LeaderboardListUIItem& list) const
{
    ShowOnly(&list.Object(), {&m_List->Object(), &m_LocalList->Object()});
}

void TopPlayersLeaderboardUIItem::OnGlobalRanking(bool isOn)
{
    if (isOn)
        ShowList(*m_List);
}

void TopPlayersLeaderboardUIItem::OnLocalRanking(bool isOn)
{
    if (isOn)
        ShowList(*m_LocalList);
}

COMPONENT(TopPlayersLeaderboardUIItem)
