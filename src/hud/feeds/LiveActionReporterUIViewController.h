#pragma once

#include "ui/views/BaseUIViewController.h"

class FeedUIItem;

/// Tells what has just happened in the match: who has killed whom, who has left, where the fuel rod is.
class LiveActionReporterUIViewController : public BaseUIViewController<LiveActionReporterUIViewController>
{
public:
    /// Adds a line.
    void EnqueueMessage(std::string content) const;

    /// Adds the line of a death, if it is worth one.
    void EnqueueDeath(const PhotonPlayerDeath& death) const;

    /// A player's name, marked up in the colour of his side.
    std::string ColouredPlayerName(uint8_t photonNumber) const;

    /// Adds a numbered line, for a developer's button.
    void OnTestButtonPressed();

    UIGroup Group() const override { return UIGroup::HUD; }

    DESCRIBE_AFTER(BaseUIViewController, LiveActionReporterUIViewController, m_Feed, m_LocalPlayerHexColor,
                   m_SurvivorsHexColor, m_InfectedHexColor, OnTestButtonPressed)

private:
    bool SubscribeEvents() const override { return true; }
    void OnMatchStart(const MatchStartEvent&) override;
    void OnPlayerJoined(const PlayerJoinedEvent& event) override;
    void OnPlayerDied(const PlayerDiedEvent& event) override { EnqueueDeath(event.DeathData); }
    void OnPlayerSaved(const PlayerSavedEvent& event) override;
    void OnPlayerDominated(const PlayerDominatedEvent& event) override;
    void OnPlayerRevenged(const PlayerRevengedEvent& event) override;
    void OnPlayerKnockdown(const PlayerKnockdownEvent& event) override;
    void OnPlayerRevived(const PlayerRevivedEvent& event) override;
    void OnFuelRodEvent(const FuelRodEvent& event) override;

    /// Adds a line about one or two players, if they are in the match.
    void Report(std::string_view key, uint8_t first, std::optional<uint8_t> second = {},
                const std::string& suffix = {}) const;

    /// The same with their names in no colour.
    void ReportRivals(std::string_view key, uint8_t attacker, uint8_t victim) const;

    Ref<FeedUIItem> m_Feed;
    std::string m_LocalPlayerHexColor;
    std::string m_SurvivorsHexColor;
    std::string m_InfectedHexColor;
    int32_t m_TestValue = 0;
};
