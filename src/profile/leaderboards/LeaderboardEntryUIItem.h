#pragma once

#include "engine/scene/Component.h"
#include "profile/pictures/PictureSlot.h"
#include "web/records/Leaderboards.h"

class Image;
class Label;

/// A player's row on a leaderboard, which leads to his career.
class LeaderboardEntryUIItem : public Component
{
public:
    /// Shows an entry. That of the local player is first brought up to date.
    void Setup(int rank, const std::shared_ptr<Models::LeaderboardPlayerEntry>& entry);

    DESCRIBE_AFTER(Component, LeaderboardEntryUIItem, m_RankLabel, m_Avatar, m_NameLabel, m_LevelLabel, m_MedalsLabel,
                   m_FlagImage, m_Highlight, m_LeagueIcon, OnSelect)

private:
    void OnEnable() override;

    bool IsOwn() const;
    void OnSelect();

    Ref<Label> m_RankLabel;
    Ref<Image> m_Avatar;
    Ref<Label> m_NameLabel;
    Ref<Label> m_LevelLabel;
    Ref<Label> m_MedalsLabel;
    Ref<Image> m_FlagImage;       ///< may be missing
    Ref<SceneObject> m_Highlight; ///< of the local player's row
    Ref<Image> m_LeagueIcon;

    std::shared_ptr<Models::LeaderboardPlayerEntry> m_PlayerInfo;
    PictureSlot m_ProfileIcon;
};
