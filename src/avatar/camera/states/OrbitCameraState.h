#pragma once

#include "avatar/camera/states/BaseCameraState.h"
#include "avatar/camera/states/CameraBoom.h"
#include "core/settings/CameraSettings.h"

/// Circles something: a dead body, a player who waits for the match, or the podium. Once that is gone it goes on round
/// its last place, and looks up from the bare ground.
class OrbitCameraState : public BaseCameraState
{
public:
    OrbitCameraState(GameCamera& gameCamera, const Ref<SceneObject>& target, const CameraOrbit& orbit);

    void LateUpdate() override;

private:
    /// The side from which the target is seen best.
    float FindOpenSide() const;

    /// Goes with the target, until it is gone; a dead body sinks into the floor in the end.
    void FollowTarget();

    CameraOrbit m_Orbit;
    CameraBoom m_Boom;
    glm::vec3 m_Middle; ///< the point that the camera looks at
    float m_Angle;      ///< degrees from the world's forward axis
    bool m_IsGone = false;
    float m_Tilt = 1; ///< how steeply it looks down: at the point, or level at 0
};
