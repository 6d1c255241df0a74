#pragma once

#include "engine/scene/Component.h"

class HealthBarUIItem;
class Label;

/// Floats over a player or a prop that is in sight, the smaller the farther that is: a name, a team's sign, a health
/// bar.
class PlayerLabelUIItem : public Component
{
public:
    /// Takes the text, what it floats over, and up to how many metres it is seen. It begins hidden and disabled.
    void SetPlayerLabel(const std::string& text, Ref<SceneObject> target, float lineOfSightRange);

    /// Lets it follow its target and look whether that is in sight, or hides it and stops.
    void SetFollowing(bool isFollowing);

    /// Shows or hides it, until it next looks.
    void SetVisible(bool isVisible);

    /// Choose what it shows when it next appears. The target of a forced label always counts as before the camera.
    void EnableForcedLabel(bool isForced) { m_ForcedVisibleLabel = isForced; }
    void EnableHealthBar(bool isEnabled) { m_IsHealthBarEnabled = isEnabled; }
    void EnableLabel(bool isEnabled) { m_IsTextLabelEnabled = isEnabled; }
    void EnableTeamIcon(bool isEnabled) { m_IsTeamIconEnabled = isEnabled; }

    /// Moves the health bar, if it has one.
    void UpdateHealth(int32_t health, int32_t maxHealth) const;

    DESCRIBE_AFTER(Component, PlayerLabelUIItem, m_NameLine, m_UIText, m_HealthBar, m_TeamIcon, m_MinYOffset,
                   m_MaxYOffset, m_MinDistOffset, m_MinScale, m_MaxScale)

private:
    void OnLateUpdate() override;

    void RefreshActivation() const;

    Ref<SceneObject> m_NameLine; ///< the text and its ground
    Ref<Label> m_UIText;
    Ref<HealthBarUIItem> m_HealthBar;
    Ref<SceneObject> m_TeamIcon;
    float m_MinYOffset = 16; ///< how far it stands above a near target, and above one at the end of its range
    float m_MaxYOffset = 85;
    float m_MinDistOffset = 10; ///< up to so many metres a target is near
    float m_MinScale = 0.5f;
    float m_MaxScale = 1;

    Ref<SceneObject> m_Target;
    float m_LineOfSightRange = 0;
    float m_LastLineOfSightCheck = 0; ///< seconds ago
    bool m_IsFollowing = false;
    bool m_IsVisible = false;
    bool m_IsInLineOfSight = false;
    bool m_IsTextLabelEnabled = true;
    bool m_IsHealthBarEnabled = false;
    bool m_IsTeamIconEnabled = false;
    bool m_ForcedVisibleLabel = false;
};
