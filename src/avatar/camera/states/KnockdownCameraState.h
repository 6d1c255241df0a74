#pragma once

#include "avatar/camera/states/BaseCameraState.h"
#include "avatar/camera/states/CameraBob.h"

/// Sees with the eyes of a player who is down: tilted to one side or the other, and swaying.
class KnockdownCameraState : public BaseCameraState
{
public:
    KnockdownCameraState(GameCamera& gameCamera, const Ref<SceneObject>& head);

    void LateUpdate() override;

private:
    float m_RollAmount; ///< degrees
    glm::quat m_Roll = Spatial::NO_ROTATION;
    CameraBob m_Bob;
};
