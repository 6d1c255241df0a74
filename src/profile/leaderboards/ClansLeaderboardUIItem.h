#pragma once

#include "profile/leaderboards/LeaderboardUIItem.h"

/// The board of the best clans.
class ClansLeaderboardUIItem : public LeaderboardUIItem
{
public:
    DESCRIBE_AFTER(LeaderboardUIItem, ClansLeaderboardUIItem)

private:
    void Rebuild() override;
};
