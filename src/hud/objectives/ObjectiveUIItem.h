#pragma once

#include "engine/scene/Component.h"
#include "hud/objectives/ObjectiveColours.h"

class Animator;
class Camera;
class Image;
class Label;

/// Marks a point of the world on the screen and tells how far it is. A point that lies outside of a circle round the
/// middle of the screen is shown on that circle, with an arrow.
class ObjectiveUIItem : public Component
{
public:
    ObjectiveMarkerType MarkerType{};
    float Distance = 0; ///< from the local player in metres, as last measured

    /// Takes the look, and the object whose place, moved by an offset in the world, is marked.
    void SetObjective(ObjectiveMarkerType type, Asset<Texture> icon, Ref<SceneObject> target, const glm::vec3& offset);

    /// Catches the player's eye.
    void Flash() const;

    DESCRIBE_AFTER(Component, ObjectiveUIItem, m_IconImage, m_DirectionArrow, m_DistanceText, m_DistanceLine, m_Colours,
                   m_Animator)

private:
    void OnLateUpdate() override;

    /// The way from the middle of the screen to the marker of a point behind the camera; of length 1.
    glm::vec2 DirectionBehind(const Camera& camera) const;
    void UpdateDistance();

    Ref<Image> m_IconImage;
    Ref<SceneObject> m_DirectionArrow;
    Ref<Label> m_DistanceText;
    Ref<SceneObject> m_DistanceLine; ///< the text and its ground
    ObjectiveColours m_Colours;
    Ref<Animator> m_Animator;

    Ref<SceneObject> m_FollowTransform;
    glm::vec3 m_Offset{0};
    float m_LastDistanceUpdate = 0; ///< seconds ago
};
