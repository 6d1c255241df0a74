#pragma once

#include "profile/leaderboards/LeaderboardUIItem.h"

/// The board of the player and his friends.
class MyFriendsLeaderboardUIItem : public LeaderboardUIItem
{
public:
    DESCRIBE_AFTER(LeaderboardUIItem, MyFriendsLeaderboardUIItem)

private:
    void Rebuild() override;
};
