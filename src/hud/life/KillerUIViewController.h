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
    /// Notes who the killer is, and shows him if he is still there.
    void Setup(uint8_t photonNumber);

    /// Shows another player.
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
    void OnOpenStart() override { m_Panel->SetActive(m_Killer != 0); }
    void OnWarmupStart(const WarmupStartEvent&) override { m_Killer = m_LastManStanding = 0; }
    void OnMatchStart(const MatchStartEvent&) override { m_IsMatchOn = true; }
    void OnMatchEnd(const MatchEndEvent&) override { m_IsMatchOn = false; }
    void OnPlayerRespawn(const PlayerRespawnEvent& event) override;
    void OnPlayerHealth(const PlayerHealthEvent& event) override;
    void OnRoundComplete(const RoundCompleteEvent& event) override;

    void OnEnemyShown(Ref<BaseAvatar> enemy);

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
