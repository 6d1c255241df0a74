#pragma once

#include "engine/scene/SceneObject.h"

class GameCamera;

/// One way in which the camera watches something. By itself it is the manual one: the rig stays where it is put.
class BaseCameraState
{
public:
    BaseCameraState(GameCamera& gameCamera, const Ref<SceneObject>& target);
    virtual ~BaseCameraState() = default;

    /// Where the state wants the camera, and how many degrees it should see.
    virtual glm::vec3 GetPosition() const { return m_Rig.Position(); }
    virtual glm::quat GetRotation() const { return m_Rig.Rotation(); }
    virtual float GetFieldOfView() const { return m_FieldOfView; }

    /// In every frame, also while the camera glides from or to the state.
    virtual void Update() {}

    /// Places the camera, when all else has moved.
    virtual void LateUpdate() {}

    /// Draws the state's own debug windows.
    virtual void OnGUI() {}

    /// When another state takes its place; before and after a glide.
    virtual void Finish() {}

protected:
    /// Puts the camera where the state wants it.
    void Place();

    /// Turns the rig to a point.
    void LookAt(const glm::vec3& point);

    /// The field of view a frame further on its way to another one, at a rate per second.
    float EasedFieldOfView(float wanted, float rate) const;

    SceneObject& m_Rig;
    float& m_FieldOfView;
    Lease<SceneObject> m_Target;
};
