#pragma once

#include "ui/views/BaseUIViewController.h"

class Label;
class Template;
class Texture;

/// Adds up the points that the local player earns in quick succession, and names his feats.
class ScoreCounterUIViewController : public BaseUIViewController<ScoreCounterUIViewController>
{
public:
    /// A picture that comes with a kind of points.
    struct BadgeData
    {
        PlayerScoreType ScoreType{};
        Asset<Texture> Badge;

        DESCRIBE(BadgeData, ScoreType, Badge)
    };

    /// What a kind of points is called.
    static std::string GetPrettyPrint(PlayerScoreType type);

    UIGroup Group() const override { return UIGroup::HUD; }

    DESCRIBE_AFTER(BaseUIViewController, ScoreCounterUIViewController, m_Streak, m_ScoreParent, m_SpecialScorePrefab,
                   m_AccumulatedScoreText, m_ScoreDisplayTime, m_BadgeContainer, m_BadgePrefab, m_Badges)

private:
    bool SubscribeEvents() const override { return true; }
    void OnPlayerScore(const PlayerScoreEvent& event) override;
    void OnMatchEnd(const MatchEndEvent&) override { Close(); }

    Task StartScoreDisplay();

    Ref<SceneObject> m_Streak; ///< the plate that all lies on, while there is a total
    Ref<SceneObject> m_ScoreParent;
    Asset<Template> m_SpecialScorePrefab;
    Ref<Label> m_AccumulatedScoreText;
    float m_ScoreDisplayTime = 2; ///< seconds after the last points
    Ref<SceneObject> m_BadgeContainer;
    Asset<Template> m_BadgePrefab;
    std::vector<BadgeData> m_Badges;

    int32_t m_CurrentScore = 0;
    TaskHandle m_Display;
};
