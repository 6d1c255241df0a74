#pragma once

#include "avatar/camera/states/BaseCameraState.h"
#include "core/settings/CameraSettings.h"

/// Circles something: a dead body, a player who waits for the match, or the podium.
class OrbitCameraState : public BaseCameraState
{
public:
    OrbitCameraState(GameCamera& gameCamera, const Ref<SceneObject>& target, const CameraOrbit& orbit);

    void LateUpdate() override;

private:
    CameraOrbit m_Orbit;
    float m_Angle = 0; ///< degrees from the world's forward axis
};
