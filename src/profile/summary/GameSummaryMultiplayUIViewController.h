#pragma once

#include "ui/views/BaseUIViewController.h"

class Image;
class Label;
class VlLocalize;

/// What a match against others has brought the player: his place, experience, medals, and perhaps a crate.
class GameSummaryMultiplayUIViewController : public BaseUIViewController<GameSummaryMultiplayUIViewController>
{
public:
    /// A place as players read it.
    static std::string GetPlacement(int rank);

    DESCRIBE_AFTER(BaseUIViewController, GameSummaryMultiplayUIViewController, m_ContinueButtonText, m_ContinueTime,
                   m_MedalsLabel, m_Heading, m_RankLabel, m_LootReceivedState, m_LootDropLabel, m_CratePicture,
                   m_ExperienceRewardLabel, OnDoneButtonPress, OnScoreboardPressed, OnScoreboardReleased)

private:
    bool SubscribeEvents() const override { return true; }
    void OnRoundComplete(const RoundCompleteEvent& event) override;
    void OnMatchEnd(const MatchEndEvent& event) override;
    void OnOpenStart() override;
    void OnOpenFinish() override;

    void MultiplayPage();

    /// Shows the crate that has dropped, and leaves it for the main menu.
    void RankedPage();

    Task StartUpdateContinueTimerText();

    void OnDoneButtonPress();
    void OnScoreboardPressed();
    void OnScoreboardReleased();

    Ref<Label> m_ContinueButtonText;
    int m_ContinueTime = 60; ///< seconds that the button counts down; nothing happens after them
    Ref<Label> m_MedalsLabel;
    Ref<VlLocalize> m_Heading; ///< tells the result, which a place among many doesn't
    Ref<Label> m_RankLabel;
    Ref<SceneObject> m_LootReceivedState;
    Ref<Label> m_LootDropLabel;
    Ref<Image> m_CratePicture;
    Ref<Label> m_ExperienceRewardLabel;

    PlayerMatchScoreData m_FinishedMatchData;
    bool m_AreGainsRecorded = false; ///< it may open more than once for a match
};
