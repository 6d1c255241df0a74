#pragma once

#include "ui/views/BaseUIViewController.h"

class CountdownTimer;

/// The clocks of a match: until it begins, until it ends, and until a scavenger comes back.
class CountdownTimerUIViewController : public BaseUIViewController<CountdownTimerUIViewController>
{
public:
    /// Counts down to the fight.
    void StartMatchWarmupTimer(int32_t seconds) const;

    /// Takes the match's clock away.
    void StopGeneralMatchTimer() const;

    UIGroup Group() const override { return UIGroup::HUD; }
    std::set<UITag> Tags() const override { return {UITag::HUDAlwaysOn}; }

    DESCRIBE_AFTER(BaseUIViewController, CountdownTimerUIViewController, m_GeneralMatchTimer, m_MatchWarmupTimer,
                   m_RespawnTimer)

private:
    bool SubscribeEvents() const override { return true; }
    void OnUpdate() override;
    void OnWarmupStart(const WarmupStartEvent& event) override;
    void OnSetCountdownTimer(const SetCountdownTimerEvent& event) override;
    void OnPlayerDied(const PlayerDiedEvent& event) override;
    void OnMatchStart(const MatchStartEvent&) override { Open(); }
    void OnRoundComplete(const RoundCompleteEvent&) override { StopGeneralMatchTimer(); }
    void OnMatchEnd(const MatchEndEvent&) override;

    Ref<CountdownTimer> m_GeneralMatchTimer;
    Ref<CountdownTimer> m_MatchWarmupTimer;
    Ref<CountdownTimer> m_RespawnTimer;
};
