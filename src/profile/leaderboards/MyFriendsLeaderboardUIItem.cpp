/*
 * Hands the cached ranking of friends to the list whenever the base class asks for a rebuild.
 */
#include "profile/leaderboards/MyFriendsLeaderboardUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "profile/leaderboards/LeaderboardListUIItem.h"
#include "web/cache/GameDataManager.h"

void MyFriendsLeaderboardUIItem::Rebuild()
{
    m_List->Show(GameDataManager::FriendsLeaderboard);
}

COMPONENT(MyFriendsLeaderboardUIItem)
