#pragma once

#include "ui/views/BaseUIViewController.h"

/// The button by which a dead player comes back, once the room lets him.
class RespawnUIViewController : public BaseUIViewController<RespawnUIViewController>
{
public:
    /// Asks for the respawn.
    void OnRespawnPressed();

    UIGroup Group() const override { return UIGroup::HUD; }

    DESCRIBE_AFTER(BaseUIViewController, RespawnUIViewController, m_RespawnButton, OnRespawnPressed)

private:
    bool SubscribeEvents() const override { return true; }
    void OnUpdate() override;
    void OnMatchStart(const MatchStartEvent&) override { SetRespawnable(true); }
    void OnRoundComplete(const RoundCompleteEvent&) override { SetRespawnable(false); }
    void OnPlayerDied(const PlayerDiedEvent& event) override;

    void SetRespawnable(bool isRespawnable);
    Task EnableRespawnButton(float afterSeconds);

    Ref<SceneObject> m_RespawnButton;
    bool m_Respawnable = false;
};
