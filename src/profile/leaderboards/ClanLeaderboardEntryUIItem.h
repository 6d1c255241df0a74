#pragma once

#include "engine/scene/Component.h"
#include "web/records/Leaderboards.h"

class Label;

/// A clan's row on the leaderboard, which leads to its profile.
class ClanLeaderboardEntryUIItem : public Component
{
public:
    /// Shows an entry. That of the player's own clan is first brought up to date.
    void Setup(int rank, const std::shared_ptr<Models::LeaderboardClanEntry>& entry);

    DESCRIBE_AFTER(Component, ClanLeaderboardEntryUIItem, m_RankLabel, m_NameLabel, m_MedalsLabel, OnSelect)

private:
    void OnSelect();

    Ref<Label> m_RankLabel;
    Ref<Label> m_NameLabel;
    Ref<Label> m_MedalsLabel;

    std::shared_ptr<Models::LeaderboardClanEntry> m_LeaderboardClanEntry;
};
