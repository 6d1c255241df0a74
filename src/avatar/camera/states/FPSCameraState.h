#pragma once

#include "avatar/camera/states/BaseCameraState.h"
#include "avatar/camera/states/CameraBob.h"

/// Sees with the player's eyes, sways with his steps and leans when he goes sideways.
class FPSCameraState : public BaseCameraState
{
public:
    /// Lets the head turn and tilt with the look.
    FPSCameraState(GameCamera& gameCamera, const Ref<SceneObject>& head);

    glm::vec3 GetPosition() const override { return m_Target->Position(); }
    glm::quat GetRotation() const override;
    float GetFieldOfView() const override;
    void Update() override;
    void LateUpdate() override { Place(); }

protected:
    /// Sways at a multiple of the usual pace, and leaves the head as it is.
    FPSCameraState(GameCamera& gameCamera, const Ref<SceneObject>& head, float bobPace);

private:
    float m_BobPace;
    glm::vec3 m_LastPosition;
    float m_StrafeRollAmount = 0; ///< from -1 to 1
    CameraBob m_Bob;
};

/// The same through a scope, whose view sets the field of view.
class ScopeCameraState : public FPSCameraState
{
public:
    static constexpr float SCOPE_BOB_MULTIPLIER = 1.5f;

    ScopeCameraState(GameCamera& gameCamera, const Ref<SceneObject>& head)
        : FPSCameraState(gameCamera, head, SCOPE_BOB_MULTIPLIER)
    {
    }

    float GetFieldOfView() const override { return m_FieldOfView; }
};
