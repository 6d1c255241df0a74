#pragma once

#include "avatar/camera/states/BaseCameraState.h"
#include "avatar/camera/states/CameraBoom.h"
#include "core/settings/CameraSettings.h"

/// Circles something: a dead body, a player who waits for the match, or the podium.
class OrbitCameraState : public BaseCameraState
{
public:
    OrbitCameraState(GameCamera& gameCamera, const Ref<SceneObject>& target, const CameraOrbit& orbit);

    void LateUpdate() override;

private:
    /// The point that the camera looks at.
    glm::vec3 Middle() const;

    CameraOrbit m_Orbit;
    CameraBoom m_Boom;
    float m_Angle; ///< degrees from the world's forward axis
};
