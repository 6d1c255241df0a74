/*
 * Gives the states direct access to the rig and to the camera's field of view, both held by
 * reference, so neither may go before the state does.
 */
#include "avatar/camera/states/BaseCameraState.h"

#include "avatar/camera/GameCamera.h"
#include "core/util/Spatial.h"
#include "engine/scene/Time.h"
#include "engine/world/Camera.h"

BaseCameraState::BaseCameraState(GameCamera& gameCamera, const Ref<SceneObject>& target)
    : m_Rig(gameCamera.Object())
    , m_FieldOfView(gameCamera.Camera()->FieldOfView)
    , m_Target(target)
{
}

void BaseCameraState::Place()
{
    m_Rig.SetPosition(GetPosition());
    m_FieldOfView = GetFieldOfView();
    // Asked for after the move, so a rotation worked out from the rig's position uses the new one.
    m_Rig.SetRotation(GetRotation());
}

void BaseCameraState::LookAt(const glm::vec3& point)
{
    m_Rig.SetRotation(Spatial::LookRotation(point - m_Rig.Position()));
}

float BaseCameraState::EasedFieldOfView(float wanted, float rate) const
{
    // Only computes; Place stores the result. From 60 towards 80 at a rate of 5, a frame of 0.02
    // seconds gives 62.
    return Spatial::Lerp(m_FieldOfView, wanted, Time::Delta * rate);
}
