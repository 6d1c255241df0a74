#include "avatar/camera/states/TPSCameraState.h"

#include "avatar/input/InputManager.h"
#include "avatar/motor/CharacterMotor.h"
#include "combat/bullets/Targets.h"
#include "core/settings/Settings.h"
#include "engine/scene/Time.h"

using namespace Spatial;

TPSCameraState::TPSCameraState(GameCamera& gameCamera, const Ref<SceneObject>& target)
    : BaseCameraState(gameCamera, target)
    , m_LastPosition(target->Position())
    , m_Rotation(InputManager::Instance()->Rotation())
    , m_Boom(Targets::COVER)
{
    CharacterMotor::Instance()->SetVerticalLookEnabled(false);
}

glm::vec3 TPSCameraState::GetPosition() const
{
    return m_Target->Position() - GetRotation() * FORWARD * m_Boom.Distance +
           m_Rig.Up() * Settings::Camera()->TpsUpOffset;
}

float TPSCameraState::GetFieldOfView() const
{
    return EasedFieldOfView(Settings::Camera()->TpsFieldOfView, FIELD_OF_VIEW_RATE);
}

void TPSCameraState::Update()
{
    if (Time::Delta <= 0)
        return;
    const CameraSettings& settings = *Settings::Camera();
    const glm::vec3 position = m_Target->Position();
    m_Boom.Update(position, InputManager::Instance()->Rotation());
    m_Boom.Distance = std::max(m_Boom.Distance, settings.TpsMinDistance);

    const glm::vec3 velocity = (position - std::exchange(m_LastPosition, position)) / Time::Delta;
    const bool isMoving = SquaredLength(velocity) > Settings::Character()->MovingThreshold;
    m_Bob.Update(isMoving ? settings.TpsRunBob : settings.TpsIdleBob, m_Rig.Right(), -m_Rig.Forward(), Time::Delta);
    CharacterMotor::Instance()->SetRotationEnabled(isMoving);
}

void TPSCameraState::LateUpdate()
{
    m_Rotation =
        Lerp(m_Rotation, InputManager::Instance()->Rotation(), Time::Delta * Settings::Camera()->TpsRotationSpeed);
    Place();
    LookAt(m_Target->Position());
}

void TPSCameraState::Finish()
{
    CharacterMotor::Instance()->SetVerticalLookEnabled(true);
    CharacterMotor::Instance()->SetRotationEnabled(true);
}
