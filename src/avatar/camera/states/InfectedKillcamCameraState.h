#pragma once

#include "avatar/camera/states/BaseCameraState.h"

/// Backs out of the player's body and rises, until he is seen together with the infected who got him.
class InfectedKillcamCameraState : public BaseCameraState
{
public:
    /// Hides the player, until the camera has left him.
    InfectedKillcamCameraState(GameCamera& gameCamera, const Ref<SceneObject>& target);

    void LateUpdate() override;

private:
    Ref<SceneObject> m_Body;
    glm::vec3 m_WishRotation;  ///< the level direction in which the camera sees the body
    float m_ZoomOutAmount = 0; ///< from 0 to 1
    bool m_IsAvatarVisible = false;
};
