#include "avatar/camera/states/OrbitCameraState.h"

#include "combat/bullets/Targets.h"
#include "core/util/Spatial.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Time.h"

using namespace Spatial;

static constexpr float LARGEST_STEP = 1; ///< metres in a frame; what goes further has been put there
static constexpr float LOOK_UP_SEC = 2;

OrbitCameraState::OrbitCameraState(GameCamera& gameCamera, const Ref<SceneObject>& target, const CameraOrbit& orbit)
    : BaseCameraState(gameCamera, target)
    , m_Orbit(orbit)
    , m_Boom(Targets::WALLS)
    , m_Middle(m_Target->Position() + UP * orbit.TargetHeight)
    , m_Angle(FindOpenSide())
{
}

float OrbitCameraState::FindOpenSide() const
{
    return m_Boom.FindOpenSide(m_Middle, m_Orbit.Distance, m_Orbit.Height - m_Orbit.TargetHeight, 0);
}

void OrbitCameraState::FollowTarget()
{
    m_IsGone |= !m_Target;
    if (m_IsGone)
        return;
    const glm::vec3 middle = m_Target->Position() + UP * m_Orbit.TargetHeight;
    const float fall = m_Middle.y - middle.y;
    m_IsGone = fall > 0 && fall < LARGEST_STEP && Physics::Raycast(m_Middle, -UP, fall, Targets::WALLS);
    if (m_IsGone)
        return;
    const bool isMoved = distance(std::exchange(m_Middle, middle), middle) > LARGEST_STEP;
    if (isMoved) // as who respawns, for whom the camera is ready first
        m_Angle = FindOpenSide();
}

void OrbitCameraState::LateUpdate()
{
    FollowTarget();
    if (m_IsGone)
        m_Tilt = std::max(m_Tilt - Time::Delta / LOOK_UP_SEC, 0.0f);
    m_Angle = Signed(m_Angle + m_Orbit.Speed * Time::Delta);
    const float height = m_Orbit.Height - m_Orbit.TargetHeight;
    const glm::vec3 way = AngleAxis(m_Angle, UP) * FORWARD * m_Orbit.Distance + UP * height;
    m_Rig.SetPosition(m_Boom.BeforeWalls(m_Middle, m_Middle + way));
    const glm::vec3 sight = m_Middle - m_Rig.Position();
    m_Rig.SetRotation(LookRotation({sight.x, sight.y * m_Tilt, sight.z}));
}
