#pragma once

#include "ui/views/BaseUIViewController.h"

class HealthBarUIItem;
class Label;
class PortraitUIItem;

/// The local player's picture, name and health.
class PlayerCarouselUIViewController : public BaseUIViewController<PlayerCarouselUIViewController>
{
public:
    UIGroup Group() const override { return UIGroup::HUD; }

    DESCRIBE_AFTER(BaseUIViewController, PlayerCarouselUIViewController, m_Portrait, m_PlayerNameText, m_HealthBar)

private:
    bool SubscribeEvents() const override { return true; }
    void OnPlayerJoined(const PlayerJoinedEvent& event) override;
    void OnPlayerHealth(const PlayerHealthEvent& event) override
    {
        SetHealth(event.PhotonNumber, event.Health, event.MaxHealth);
    }
    void OnPlayerRespawn(const PlayerRespawnEvent& event) override
    {
        SetHealth(event.PhotonNumber, event.Health, event.MaxHealth);
    }
    void OnPlayerDied(const PlayerDiedEvent& event) override { SetHealth(event.PhotonNumber, 0, event.MaxHealth); }

    /// Moves the bar, if the health is the local player's.
    void SetHealth(uint8_t photonNumber, int32_t health, int32_t maxHealth) const;

    Ref<PortraitUIItem> m_Portrait;
    Ref<Label> m_PlayerNameText; ///< may be none
    Ref<HealthBarUIItem> m_HealthBar;
};
