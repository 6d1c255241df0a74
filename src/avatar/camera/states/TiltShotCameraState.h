#pragma once

#include "avatar/camera/states/BaseCameraState.h"

/// Rises a little from where the camera was, and keeps something in sight from there.
class TiltShotCameraState : public BaseCameraState
{
public:
    TiltShotCameraState(GameCamera& gameCamera, const Ref<SceneObject>& target);

    void LateUpdate() override;
};
