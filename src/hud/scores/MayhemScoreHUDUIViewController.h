#pragma once

#include "ui/views/BaseUIViewController.h"

class Image;
class Label;
class MayhemPlaceUIItem;

/// Shows who leads in Mayhem and how near he is to winning; beside him the local player, or the one who chases him.
class MayhemScoreHUDUIViewController : public BaseUIViewController<MayhemScoreHUDUIViewController>
{
public:
    UIGroup Group() const override;
    std::set<UITag> Tags() const override;

    DESCRIBE_AFTER(BaseUIViewController, MayhemScoreHUDUIViewController, m_BoardAnimator, m_Leader, m_Second,
                   m_ProgressFill, m_ProgressLabel)

private:
    bool SubscribeEvents() const override { return true; }
    void OnOpenFinish() override;
    void OnScoreboardUpdate(const ScoreboardEvent& event) override;

    void UpdateProgressFill() const;

    Ref<Animator> m_BoardAnimator;
    Ref<MayhemPlaceUIItem> m_Leader;
    Ref<MayhemPlaceUIItem> m_Second;
    Ref<Image> m_ProgressFill;
    Ref<Label> m_ProgressLabel;

    int32_t m_LeaderScore = 0;
    int32_t m_ScoreLimit = 0;
    bool m_IsLeading = false;
};
