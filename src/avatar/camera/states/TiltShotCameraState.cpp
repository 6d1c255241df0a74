#include "avatar/camera/states/TiltShotCameraState.h"

#include "core/util/Spatial.h"

static constexpr float RISE = 2; ///< metres

TiltShotCameraState::TiltShotCameraState(GameCamera& gameCamera, const Ref<SceneObject>& target)
    : BaseCameraState(gameCamera, target)
{
    m_Rig.SetPosition(m_Rig.Position() + Spatial::UP * RISE);
}

void TiltShotCameraState::LateUpdate()
{
    if (m_Target)
        LookAt(m_Target->Position());
}
