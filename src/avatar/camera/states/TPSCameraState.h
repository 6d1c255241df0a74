#pragma once

#include "avatar/camera/states/BaseCameraState.h"
#include "avatar/camera/states/CameraBob.h"
#include "avatar/camera/states/CameraBoom.h"

/// Follows the player from behind and above. While he stands, the look goes round him; when he walks, he turns to it.
class TPSCameraState : public BaseCameraState
{
public:
    static constexpr float FIELD_OF_VIEW_RATE = 5; ///< per second

    TPSCameraState(GameCamera& gameCamera, const Ref<SceneObject>& target);

    glm::vec3 GetPosition() const override;
    glm::quat GetRotation() const override { return m_Rotation * m_Bob.Rotation(); }
    float GetFieldOfView() const override;
    void Update() override;
    void LateUpdate() override;
    void Finish() override;

private:
    glm::vec3 m_LastPosition;
    glm::quat m_Rotation; ///< eases towards the look
    CameraBoom m_Boom;
    CameraBob m_Bob;
};
