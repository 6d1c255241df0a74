#pragma once

#include "ui/views/BaseUIViewController.h"

class BaseAvatar;
class HealthBarUIItem;
class Label;
class PortraitUIItem;

/// Tells a dead player whom the camera shows: his killer, or whoever he follows.
class KillerUIViewController : public BaseUIViewController<KillerUIViewController>
{
public:
    /// Shows the player whom the camera has turned to.
    void ChangeTarget(Ref<BaseAvatar> avatar);

    /// Says what he is to the local player.
    void SetLabel(const std::string& text) const;

    /// Notes who has outlived the others.
    void SetLastManStanding(uint8_t photonNumber) { m_LastManStanding = photonNumber; }

    UIGroup Group() const override { return UIGroup::HUD; }

    DESCRIBE_AFTER(BaseUIViewController, KillerUIViewController, m_Panel, m_KillerName, m_KillerHealthBar, m_Portrait,
                   m_PlayerLabel)

private:
    bool SubscribeEvents() const override { return true; }
    void OnCreate() override;
    void OnOpenStart() override { m_Panel->SetActive(m_CurrentTarget != 0); }
    void OnWarmupStart(const WarmupStartEvent&) override { m_LastManStanding = 0; }
    void OnMatchStart(const MatchStartEvent&) override { m_IsMatchOn = true; }
    void OnMatchEnd(const MatchEndEvent&) override { m_IsMatchOn = false; }
    void OnPlayerDied(const PlayerDiedEvent& event) override;
    void OnPlayerHealth(const PlayerHealthEvent& event) override;
    void OnRoundComplete(const RoundCompleteEvent& event) override;

    Ref<SceneObject> m_Panel;
    Ref<Label> m_KillerName;
    Ref<HealthBarUIItem> m_KillerHealthBar;
    Ref<PortraitUIItem> m_Portrait;
    Ref<Label> m_PlayerLabel;

    // Players by their numbers; 0 is nobody.
    uint8_t m_Killer = 0;
    uint8_t m_CurrentTarget = 0;
    uint8_t m_LastManStanding = 0;
    bool m_IsMatchOn = false;
};
