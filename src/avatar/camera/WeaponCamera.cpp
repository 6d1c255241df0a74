#include "avatar/camera/WeaponCamera.h"

#include "core/util/Spatial.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

using namespace Spatial;

static constexpr float RESET_VELOCITY = 5; ///< per second

void WeaponCamera::OnLateUpdate()
{
    Component::OnLateUpdate();
    CurrentAngle = Lerp(ClampLength(CurrentAngle, m_MaxDisplacement), glm::vec2(0), Time::Delta * RESET_VELOCITY);
    Object().LocalRotation = AngleAxis(CurrentAngle.x, UP) * AngleAxis(-CurrentAngle.y, RIGHT);
}

COMPONENT(WeaponCamera)
