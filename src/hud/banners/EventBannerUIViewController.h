#pragma once

#include "ui/views/BaseUIViewController.h"

class BannerUIItem;
class EventAudio;

/// One large message at a time: the start of the fight, the local player's feats, the result.
class EventBannerUIViewController : public BaseUIViewController<EventBannerUIViewController>
{
public:
    /// The key of what is said when a match is over; empty where a scoreboard says it.
    static std::string_view ResultKey(TeamID winner);

    /// Replaces the message; without a time it stays until the next.
    void SetMessage(const std::string& message, float displayTime = 0) const;

    UIGroup Group() const override { return UIGroup::HUD; }

    DESCRIBE_AFTER(BaseUIViewController, EventBannerUIViewController, m_Banner, m_HeadShotTimer, m_EventAudio)

private:
    bool SubscribeEvents() const override { return true; }
    void OnPlayerDied(const PlayerDiedEvent& event) override;
    void OnPlayerScore(const PlayerScoreEvent& event) override;
    void OnPlayerDominated(const PlayerDominatedEvent& event) override;
    void OnPlayerRevenged(const PlayerRevengedEvent& event) override;
    void OnSuddenDeath(const SuddenDeathEvent&) override;
    void OnRoundComplete(const RoundCompleteEvent& event) override;

    Ref<BannerUIItem> m_Banner;
    float m_HeadShotTimer = 0.5f; ///< seconds
    Ref<EventAudio> m_EventAudio;
};
