#pragma once

#include "engine/scene/Component.h"
#include "net/protocol/ScoreModels.h"

class Label;
class PortraitUIItem;

/// One of the two places on Mayhem's board.
class MayhemPlaceUIItem : public Component
{
public:
    /// A rank as it is written: 2nd place.
    static std::string GetRankDescription(int32_t rank);

    /// Shows a player; the first has a crown instead of his rank.
    void Show(const ScoreboardPlayerData& player) const;

    /// Marks it as the local player's, or not.
    void SetHighlight(bool isMine) const { m_Highlight->SetActive(isMine); }

    DESCRIBE_AFTER(Component, MayhemPlaceUIItem, m_RankText, m_CrownIcon, m_ScoreText, m_Portrait, m_Highlight)

private:
    Ref<Label> m_RankText;
    Ref<SceneObject> m_CrownIcon;
    Ref<Label> m_ScoreText;
    Ref<PortraitUIItem> m_Portrait;
    Ref<SceneObject> m_Highlight;
};
