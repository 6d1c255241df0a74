#include "avatar/camera/states/KnockdownCameraState.h"

#include "core/settings/Settings.h"
#include "engine/base/Random.h"
#include "engine/scene/Time.h"

using namespace Spatial;

KnockdownCameraState::KnockdownCameraState(GameCamera& gameCamera, const Ref<SceneObject>& head)
    : BaseCameraState(gameCamera, head)
    , m_RollAmount(Settings::Camera()->KnockdownTiltAngle * (Random::Range(1, 100) <= 50 ? -1 : 1))
{
}

void KnockdownCameraState::LateUpdate()
{
    const CameraSettings& settings = *Settings::Camera();
    m_FieldOfView = EasedFieldOfView(settings.KnockdownFOV, settings.KnockdownFOVAdaptionSpeed);
    m_Roll = Lerp(m_Roll, AngleAxis(m_RollAmount, FORWARD), Time::Delta * settings.KnockdownFOVAdaptionSpeed);
    m_Bob.Update(settings.KnockdownBob, m_Target->Right(), m_Target->Forward(), Time::SmoothDelta);
    m_Rig.SetPosition(m_Target->Position());
    m_Rig.SetRotation(m_Target->Rotation() * m_Roll * m_Bob.Rotation());
}
