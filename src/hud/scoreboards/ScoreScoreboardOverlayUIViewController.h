#pragma once

#include "ui/views/BaseUIViewController.h"

class Label;
class StandingsTableUIItem;

/// The scoreboard with all players in one list, as they stood when it was opened.
class ScoreScoreboardOverlayUIViewController : public BaseUIViewController<ScoreScoreboardOverlayUIViewController>
{
public:
    std::set<UITag> Tags() const override { return {UITag::InGameModal}; }

    DESCRIBE_AFTER(BaseUIViewController, ScoreScoreboardOverlayUIViewController, m_Table, m_TitleBanner,
                   m_TitleBannerText)

private:
    bool SubscribeEvents() const override { return true; }
    void OnOpenStart() override;
    void OnRoundComplete(const RoundCompleteEvent& event) override;

    Ref<StandingsTableUIItem> m_Table;
    Ref<SceneObject> m_TitleBanner; ///< names the winner
    Ref<Label> m_TitleBannerText;
};
