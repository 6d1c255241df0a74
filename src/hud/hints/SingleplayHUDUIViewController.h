#pragma once

#include "ui/views/BaseUIViewController.h"

class Label;

/// Guides the player through a mission with a line of text, and a compass that points at what is next.
class SingleplayHUDUIViewController : public BaseUIViewController<SingleplayHUDUIViewController>
{
public:
    /// Whether a mission is being played: Scavenge with a single container.
    static bool IsValidateGameMode();

    /// Points the compass at something, or at nothing.
    void SetObjectiveTarget(Ref<SceneObject> target) { m_ObjectiveTarget = std::move(target); }

    /// Says what is to be done, with the text of a key or with nothing.
    void SetObjectiveHint(const std::string& hint) const;

    UIGroup Group() const override { return IsValidateGameMode() ? UIGroup::HUD : UIGroup::None; }

    DESCRIBE_AFTER(BaseUIViewController, SingleplayHUDUIViewController, m_ObjectiveHintText, m_CompassGroup,
                   m_CompassArrowDirection, m_CompassArrowAltitude, m_AngleCorrection)

private:
    bool SubscribeEvents() const override { return true; }
    void OnCreate() override;
    void OnUpdate() override;
    void OnOpenStart() override;
    void OnMatchStart(const MatchStartEvent&) override;
    void OnPlayerDied(const PlayerDiedEvent& event) override;
    void OnFuelRodEvent(const FuelRodEvent& event) override;

    void OnFuelRodMarked(Ref<SceneObject> rod, bool isMarked);
    void FuelRodDropped();

    Ref<Label> m_ObjectiveHintText;
    Ref<SceneObject> m_CompassGroup;
    Ref<SceneObject> m_CompassArrowDirection;
    Ref<SceneObject> m_CompassArrowAltitude;
    float m_AngleCorrection = 0; ///< degrees of tilt for a metre of height
    Ref<SceneObject> m_ObjectiveTarget;
};
