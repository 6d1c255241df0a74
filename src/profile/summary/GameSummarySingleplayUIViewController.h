#pragma once

#include "engine/scene/Asset.h"
#include "ui/views/BaseUIViewController.h"

class Label;
class StarRatingUIItem;
class Template;

namespace Velunor::Api::Models
{
struct SinglePlayScore;
}

/// How a mission has ended, the stars and experience that it has earned, and the offer to play it again.
class GameSummarySingleplayUIViewController : public BaseUIViewController<GameSummarySingleplayUIViewController>
{
public:
    DESCRIBE_AFTER(BaseUIViewController, GameSummarySingleplayUIViewController, m_Success, m_Failed, m_StarRating,
                   m_ObjectiveContainer, m_ObjectivePrefab, m_ExperienceRewardLabel, OnDoneButtonPress, OnPlayAgain)

private:
    bool SubscribeEvents() const override { return true; }
    void OnMatchStart(const MatchStartEvent&) override;
    void OnMatchEnd(const MatchEndEvent& event) override;
    void OnOpenStart() override;
    void OnOpenFinish() override;

    /// Shows the stars of a mission that was won, and keeps them if they are the player's best.
    void SingleplayPage(Velunor::Api::Models::SinglePlayScore& score);

    void OnDoneButtonPress();
    void OnPlayAgain();

    /// Makes a new room like the one of the mission.
    void Restart();

    Ref<SceneObject> m_Success;
    Ref<SceneObject> m_Failed;
    Ref<StarRatingUIItem> m_StarRating;
    Ref<SceneObject> m_ObjectiveContainer;
    Asset<Template> m_ObjectivePrefab;
    Ref<Label> m_ExperienceRewardLabel; ///< may be missing

    PlayerMatchScoreData m_FinishedMatchData;
    TeamID m_Team = TeamID::None;    ///< the player's, whose avatar is gone when it opens
    int m_StarsBefore = 0;           ///< that the mission had brought him already, and so earn nothing again
    bool m_AreGainsRecorded = false; ///< it may open more than once for a match
    bool m_Victory = false;
};
