/*
 * Limits CurrentAngle, which others may set, then eases it towards zero and turns the object by
 * what is left, once in each late update.
 */
#include "avatar/camera/WeaponCamera.h"

#include "core/util/Spatial.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/world/Camera.h"

using namespace Spatial;

static constexpr float RESET_VELOCITY = 5; ///< per second

bool WeaponCamera::IsEnabled() const
{
    return Object().Get<Camera>()->IsEnabled();
}

void WeaponCamera::SetEnabled(bool isEnabled)
{
    Object().Get<Camera>()->SetEnabled(isEnabled);
}

void WeaponCamera::OnLateUpdate()
{
    Component::OnLateUpdate();
    // The limit comes first, so a large angle is cut at once. A length of 2 becomes 0.8, and a
    // frame of 0.02 seconds takes a tenth off that, leaving 0.72.
    CurrentAngle = Lerp(ClampLength(CurrentAngle, m_MaxDisplacement), glm::vec2(0), Time::Delta * RESET_VELOCITY);
    Object().LocalRotation = AngleAxis(CurrentAngle.x, UP) * AngleAxis(-CurrentAngle.y, RIGHT);
}

COMPONENT(WeaponCamera)
