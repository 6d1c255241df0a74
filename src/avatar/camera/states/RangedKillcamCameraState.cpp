#include "avatar/camera/states/RangedKillcamCameraState.h"

#include "avatar/camera/states/TPSCameraState.h"
#include "avatar/input/InputManager.h"
#include "avatar/players/BaseAvatar.h"
#include "combat/bullets/Targets.h"
#include "core/flow/GameManager.h"
#include "core/settings/Settings.h"
#include "engine/scene/Time.h"

using namespace Spatial;

static constexpr float RAGDOLL_VIEW_TIME = 1; ///< seconds, as below
static constexpr float ROTATION_TIME = 0.5f;
static constexpr float ZOOM_IN_TIME = 1;
static constexpr float TARGET_CHANGE_TIME = 2;
static constexpr float UP_OFFSET = 0.25f; ///< metres
static constexpr float BEHIND = 180;      ///< degrees
static constexpr std::size_t MOST_CANDIDATES = 25;

RangedKillcamCameraState::RangedKillcamCameraState(GameCamera& gameCamera, const Ref<SceneObject>& remains,
                                                   const Ref<SceneObject>& enemy)
    : BaseCameraState(gameCamera, remains)
    , m_EnemyTarget(enemy)
    , m_Boom(Targets::WALLS)
{
    m_Boom.Distance = Settings::Camera()->TpsDistance;
    m_RagdollSide =
        AngleAxis(BEHIND + m_Boom.FindOpenSide(remains->Position(), m_Boom.Distance, UP_OFFSET, BEHIND), UP);
    NoteEnemy();
    OnEnemyChosen(enemy);
}

glm::vec3 RangedKillcamCameraState::Behind(const glm::vec3& point, const glm::quat& rotation) const
{
    return m_Boom.BeforeWalls(point, point + rotation * (UP * UP_OFFSET - FORWARD * m_Boom.Distance));
}

glm::quat RangedKillcamCameraState::RawRotation() const
{
    return YawOnly(m_TargetRotation) * InputManager::Instance()->Rotation();
}

float RangedKillcamCameraState::GetFieldOfView() const
{
    return m_EnemyTarget ? EasedFieldOfView(Settings::Camera()->TpsFieldOfView, TPSCameraState::FIELD_OF_VIEW_RATE)
                         : m_FieldOfView;
}

void RangedKillcamCameraState::Update()
{
    m_StepTime += Time::Delta;
    if (m_CameraStep == CameraStep::FreeCam)
        ChangeTarget();
    else if (!m_EnemyTarget)
    {
        ChooseNewTarget();
        BeginFreeLook();
    }
    else if (m_CameraStep == CameraStep::RagdollView)
        ViewRagdoll();
    else if (m_CameraStep == CameraStep::FaceEnemy)
        FaceEnemy();
    else
        ZoomIn();
}

void RangedKillcamCameraState::LateUpdate()
{
    if (!m_EnemyTarget)
        return;
    if (!m_TargetChanging)
        NoteEnemy();
    if (m_CameraStep != CameraStep::FreeCam)
        return;
    m_Boom.Update(m_TargetPosition, RawRotation());
    m_Rotation =
        Lerp(m_Rotation, InputManager::Instance()->Rotation(), Time::Delta * Settings::Camera()->TpsRotationSpeed);
    Place();
}

void RangedKillcamCameraState::Enter(CameraStep step)
{
    m_CameraStep = step;
    m_StepTime = 0;
}

void RangedKillcamCameraState::ViewRagdoll()
{
    if (m_Target)
    {
        LookAt(m_Target->Position());
        const glm::vec3 place = Behind(m_Target->Position(), m_RagdollSide);
        m_Rig.SetPosition(Lerp(m_Rig.Position(), place, m_StepTime / RAGDOLL_VIEW_TIME));
    }
    if (m_StepTime < RAGDOLL_VIEW_TIME)
        return;
    Enter(CameraStep::FaceEnemy);
    m_LastRagdollCameraDirection = m_Rig.Rotation();
    m_TargetAvatar = m_EnemyTarget->GetAbove<BaseAvatar>();
    if (m_TargetAvatar)
        OnEnemyShown(m_TargetAvatar);
}

void RangedKillcamCameraState::FaceEnemy()
{
    const glm::quat facing = LookRotation(m_TargetPosition - m_Rig.Position());
    m_Rig.SetRotation(Lerp(m_LastRagdollCameraDirection, facing, glm::smoothstep(0.0f, ROTATION_TIME, m_StepTime)));
    if (m_StepTime >= ROTATION_TIME)
        Enter(CameraStep::ZoomEnemy);
}

void RangedKillcamCameraState::ZoomIn()
{
    const float share = m_StepTime / ZOOM_IN_TIME;
    m_Rig.SetPosition(Lerp(m_Rig.Position(), Behind(m_TargetPosition, RawRotation()), share));
    m_Rig.SetRotation(Lerp(m_Rig.Rotation(), RawRotation(), share));
    if (m_StepTime >= ZOOM_IN_TIME)
        BeginFreeLook();
}

void RangedKillcamCameraState::BeginFreeLook()
{
    Enter(CameraStep::FreeCam);
    const auto input = InputManager::Instance();
    m_Rotation = input->Rotation();
    const glm::vec3 angles = EulerAngles(m_Rotation);
    input->ResetRotation(angles.y, Signed(angles.x));
    m_Boom.TargetDistance = m_Boom.Distance = glm::distance(m_Rig.Position(), m_TargetPosition);
    input->SetInputEnabled(true);
}

void RangedKillcamCameraState::ChangeTarget()
{
    if (InputManager::Instance()->HasTap() && !InputManager::Instance()->HasTouchAndHold())
        ChooseNewTarget();
    if (!m_EnemyTarget || !m_TargetAvatar || (!m_TargetAvatar->IsMe && !m_TargetAvatar->CanBeWatched()))
        m_TargetChanging = true;
    if (!m_TargetChanging)
        return;
    m_TargetChangeTime += Time::Delta;
    if (m_TargetChangeTime >= TARGET_CHANGE_TIME)
        ChooseNewTarget();
}

void RangedKillcamCameraState::ChooseNewTarget()
{
    std::vector<Ref<BaseAvatar>> avatars;
    for (const auto& [number, avatar] : GameManager::GameState()->Avatars)
        avatars.push_back(avatar);
    if (const auto present = std::ranges::find(avatars, m_TargetAvatar); present != avatars.end())
        m_TargetAvatarIndex = present - avatars.begin();

    for (std::size_t step = 1; step <= std::min(avatars.size(), MOST_CANDIDATES); ++step)
    {
        const auto& candidate = avatars[(m_TargetAvatarIndex + step) % avatars.size()];
        if (!candidate->CanBeWatched() || (candidate == m_TargetAvatar && !m_TargetChanging))
            continue;
        m_TargetChanging = false;
        m_TargetChangeTime = 0;
        m_TargetAvatar = candidate;
        m_EnemyTarget = candidate->Head;
        m_Boom.Distance = Settings::Camera()->TpsDistance;
        NoteEnemy();
        return OnTargetChanged(candidate);
    }
}

void RangedKillcamCameraState::NoteEnemy()
{
    m_TargetPosition = m_EnemyTarget->Position();
    m_TargetRotation = m_EnemyTarget->Rotation();
}
