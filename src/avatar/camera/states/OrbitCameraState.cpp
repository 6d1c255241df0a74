#include "avatar/camera/states/OrbitCameraState.h"

#include "core/util/LayerUtil.h"
#include "core/util/Spatial.h"
#include "engine/scene/Time.h"

using namespace Spatial;

OrbitCameraState::OrbitCameraState(GameCamera& gameCamera, const Ref<SceneObject>& target, const CameraOrbit& orbit)
    : BaseCameraState(gameCamera, target)
    , m_Orbit(orbit)
    , m_Boom(LayerUtil::CreateLayerMask({Layers::Default}))
    , m_Angle(m_Boom.FindOpenSide(Middle(), orbit.Distance, orbit.Height - orbit.TargetHeight, 0))
{
}

glm::vec3 OrbitCameraState::Middle() const
{
    return m_Target->Position() + UP * m_Orbit.TargetHeight;
}

void OrbitCameraState::LateUpdate()
{
    if (!m_Target)
        return;
    m_Angle = Signed(m_Angle + m_Orbit.Speed * Time::Delta);
    const glm::vec3 way = AngleAxis(m_Angle, UP) * FORWARD * m_Orbit.Distance + UP * m_Orbit.Height;
    m_Rig.SetPosition(m_Boom.BeforeWalls(Middle(), m_Target->Position() + way));
    LookAt(Middle());
}
