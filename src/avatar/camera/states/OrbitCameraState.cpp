#include "avatar/camera/states/OrbitCameraState.h"

#include "core/util/Spatial.h"
#include "engine/scene/Time.h"

using namespace Spatial;

OrbitCameraState::OrbitCameraState(GameCamera& gameCamera, const Ref<SceneObject>& target, const CameraOrbit& orbit)
    : BaseCameraState(gameCamera, target)
    , m_Orbit(orbit)
{
}

void OrbitCameraState::LateUpdate()
{
    if (!m_Target)
        return;
    m_Angle = Signed(m_Angle + m_Orbit.Speed * Time::Delta);
    const glm::vec3 middle = m_Target->Position();
    m_Rig.SetPosition(middle + AngleAxis(m_Angle, UP) * FORWARD * m_Orbit.Distance + UP * m_Orbit.Height);
    LookAt(middle + UP * m_Orbit.TargetHeight);
}
