#pragma once

#include "engine/scene/Component.h"
#include "hud/objectives/ObjectiveColours.h"

class Image;
class Label;

/// Floats over an objective that the player is near, with its name and a message or a bar of progress.
class ObjectiveStatusUIItem : public Component
{
public:
    ObjectiveMarkerType MarkerType{};

    /// Shows a message, and no progress.
    void Setup(const std::string& title, Asset<Texture> icon, ObjectiveMarkerType type, const std::string& message);

    /// Takes the colours of a type.
    void SetColor(ObjectiveMarkerType type) const { m_Colours.Show(type); }

    /// Takes the object over which it floats, and the way from there in the world.
    void SetFollowTransform(Ref<SceneObject> target, const glm::vec3& offset);
    const glm::vec3& Offset() const { return m_Offset; }

    /// Shows the bar in the place of the message, with so many of all its seconds still to run; it may go on by itself.
    void SetProgress(float secondsLeft, float seconds, bool proceed);

    /// Shows or hides the panel, until the distance is next measured.
    void SetVisible(bool isVisible) const;

    DESCRIBE_AFTER(Component, ObjectiveStatusUIItem, m_Panel, m_Title, m_Message, m_Icon, m_Progress, m_ProgressBar,
                   m_ProgressAnimation, m_Colours)

private:
    void OnLateUpdate() override;

    void Follow();
    void ShowProgress(float secondsLeft, bool proceed);

    Ref<SceneObject> m_Panel;
    Ref<Label> m_Title;
    Ref<Label> m_Message;
    Ref<Image> m_Icon;
    Ref<SceneObject> m_Progress; ///< the bar and its ground
    Ref<Image> m_ProgressBar;
    Ref<SceneObject> m_ProgressAnimation;
    ObjectiveColours m_Colours;

    Ref<SceneObject> m_FollowTransform;
    glm::vec3 m_Offset{0};
    float m_LastDistanceUpdate = 0; ///< seconds ago
    bool m_ShowProgress = false;
    float m_MaxProgress = 0; ///< seconds
    double m_EndTime = 0;    ///< in game time, which also passes while the HUD is hidden
};
