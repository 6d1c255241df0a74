#pragma once

#include "ui/views/BaseUIViewController.h"

class Label;
class StandingsTableUIItem;

/// The scoreboard of a match in rounds, under a caption that tells how the last one went.
class RoundScoreboardOverlayUIViewController : public BaseUIViewController<RoundScoreboardOverlayUIViewController>
{
public:
    /// Sets the caption.
    void SetRoundsText(const std::string& text) const;

    DESCRIBE_AFTER(BaseUIViewController, RoundScoreboardOverlayUIViewController, m_Table, m_RoundsText)

private:
    bool SubscribeEvents() const override { return true; }
    void OnOpenStart() override;
    void OnWarmupStart(const WarmupStartEvent&) override;
    void OnRoundComplete(const RoundCompleteEvent& event) override;

    Task AnnounceRound();
    Task StartShowRoundResults(RoundCompleteEvent event);
    std::string DescribeRound(const std::vector<uint8_t>& winners) const;

    Ref<StandingsTableUIItem> m_Table;
    Ref<Label> m_RoundsText;
    int32_t m_RoundNumber = 1;
};
