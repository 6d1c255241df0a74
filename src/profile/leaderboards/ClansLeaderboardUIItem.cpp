/*
 * Hands the cached clan ranking to the list whenever the base class asks for a rebuild.
 */
#include "profile/leaderboards/ClansLeaderboardUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "profile/leaderboards/LeaderboardListUIItem.h"
#include "web/cache/GameDataManager.h"

void ClansLeaderboardUIItem::Rebuild()
{
    m_List->Show(GameDataManager::ClansLeaderboard);
}

COMPONENT(ClansLeaderboardUIItem)
