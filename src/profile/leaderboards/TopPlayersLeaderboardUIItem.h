#pragma once

#include "profile/leaderboards/LeaderboardUIItem.h"

class Image;
class Toggle;

/// The board of the best players: of the world, or of the player's country.
class TopPlayersLeaderboardUIItem : public LeaderboardUIItem
{
public:
    /// Goes back to those of the world.
    void Reset();

    DESCRIBE_AFTER(LeaderboardUIItem, TopPlayersLeaderboardUIItem, m_GlobalRankingToggle, m_LocalList, m_LocalFlag,
                   OnGlobalRanking, OnLocalRanking)

private:
    void OnEnable() override;
    void Rebuild() override;

    void ShowList(const LeaderboardListUIItem& list) const;
    void OnGlobalRanking(bool isOn);
    void OnLocalRanking(bool isOn);

    Ref<Toggle> m_GlobalRankingToggle;
    Ref<LeaderboardListUIItem> m_LocalList;
    Ref<Image> m_LocalFlag;
};
