/*
 * Drives one camera state at a time and swaps it on request. OnUpdate and OnLateUpdate pass the
 * frame on to m_CameraState, which places the rig. SetCameraState replaces that state at once,
 * while TransitToCameraState starts Blend, a task that updates the old and the new state and
 * places the rig between them. During a glide m_InTransition keeps the frame methods away from the
 * states. Both ways begin with FinishState, so a new request also breaks off a glide.
 */
#include "avatar/camera/GameCamera.h"

#include "avatar/camera/states/FPSCameraState.h"
#include "avatar/camera/states/GoProCameraState.h"
#include "avatar/camera/states/InfectedKillcamCameraState.h"
#include "avatar/camera/states/KnockdownCameraState.h"
#include "avatar/camera/states/OrbitCameraState.h"
#include "avatar/camera/states/RangedKillcamCameraState.h"
#include "avatar/camera/states/TPSCameraState.h"
#include "avatar/camera/states/TiltShotCameraState.h"
#include "avatar/input/InputManager.h"
#include "avatar/motor/CharacterMotor.h"
#include "core/settings/PerformanceManager.h"
#include "core/settings/Settings.h"
#include "core/util/Spatial.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "engine/world/Camera.h"
#include "engine/world/CameraShake.h"

using namespace Spatial;
using enum CameraStateType;

static constexpr float BLEND_SECS = 0.5f;
static constexpr float CLEARANCE = 1; ///< in metres, before a camera that follows somebody

/// How near a model may come to the camera. With his own eyes, a player sees who stands right before him.
static float ClearanceOf(CameraStateType state)
{
    return state == Manual || state == FirstPerson || state == Scope || state == Knockdown ? 0 : CLEARANCE;
}

void GameCamera::OnCreate()
{
    MonoSingleton::OnCreate();
    m_Camera = Object().GetBelow<::Camera>(Which::All);
    m_Shake = Object().Get<CameraShake>();
    // Needs m_Camera to be set already, because the constructor of the state binds a reference to
    // its FieldOfView.
    m_CameraState = MakeState(Manual, {}, {});
}

void GameCamera::OnUpdate()
{
    MonoSingleton::OnUpdate();
    // The local copy keeps the state alive until its call returns, even if that call leads to
    // SetCameraState and m_CameraState is replaced. The same holds in OnLateUpdate.
    if (const auto state = m_CameraState; !m_InTransition)
        state->Update();
}

void GameCamera::OnLateUpdate()
{
    MonoSingleton::OnLateUpdate();
    if (const auto state = m_CameraState; !m_InTransition)
        state->LateUpdate();
}

void GameCamera::OnGUI()
{
    MonoSingleton::OnGUI();
    // Runs during a glide too, and then goes to the state that is being left, since Blend swaps
    // m_CameraState only at its end.
    m_CameraState->OnGUI();
}

void GameCamera::SetCameraState(CameraStateType state, Ref<SceneObject> target, Ref<SceneObject> secondaryTarget)
{
    FinishState();
    if (!m_Camera)
        return;
    m_Camera->Clearance = ClearanceOf(state);
    if (state != FirstPerson && state != Scope) // the one eases to its angle, the other gets it from the HUD
        m_Camera->FieldOfView =
            state == Generator ? Settings::Camera()->GeneratorOrbitFOV : Settings::Camera()->TpsFieldOfView;
    // The switch in MakeState names each value of the enumeration, so null comes only from a
    // number outside it.
    if (auto next = MakeState(state, target, secondaryTarget))
        m_CameraState = std::move(next);
    else
        Log::Error(Format("[GameCamera.SetCameraState] Camera does not support {0}", state));
    m_CurrentCameraState = state;
}

void GameCamera::TransitToCameraState(CameraStateType state, Ref<SceneObject> target)
{
    FinishState();
    if (!m_Camera)
        return;
    if (state != Manual && state != FirstPerson && state != ThirdPerson && state != Scope)
        return Log::Error(Format("Camera does not support {0}", state));
    m_Camera->Clearance = ClearanceOf(state);
    // MakeState runs here, before the glide, so what it and the constructors do to the player's
    // look takes effect at the start and not on arrival.
    StartTask(Blend(MakeState(state, target, {})));
    m_CurrentCameraState = state;
}

void GameCamera::FinishState()
{
    // Tasks are stopped first, so that no glide can still replace m_CameraState. A glide that is
    // broken off never reaches its own last lines, which is why the flag is cleared here as well.
    StopAllTasks();
    m_CameraState->Finish();
    m_InTransition = false;
}

std::shared_ptr<BaseCameraState> GameCamera::MakeState(CameraStateType state, const Ref<SceneObject>& target,
                                                       const Ref<SceneObject>& secondaryTarget)
{
    // Without a target, the states that watch something get the rig's own object.
    const Ref<SceneObject> watched = target ? target : &Object();
    // A function and not a value, so that CharacterMotor is asked only by the states that need the
    // head. The manual state made in OnCreate does without it.
    const auto head = [] { return CharacterMotor::Instance()->Head(); };
    switch (state)
    {
    case Manual:
        return std::make_shared<BaseCameraState>(*this, nullptr);
    case FirstPerson:
        return std::make_shared<FPSCameraState>(*this, head());
    case Scope:
        return std::make_shared<ScopeCameraState>(*this, head());
    case Knockdown:
        return std::make_shared<KnockdownCameraState>(*this, head());
    case ThirdPerson:
        // Gives the input the head's present angle about the y axis before the state is made. The
        // angle is the head's even if another target is followed.
        InputManager::Instance()->ResetRotation(EulerAngles(head()->Rotation()).y, 0);
        return std::make_shared<TPSCameraState>(*this, target ? target : head());
    // Orbit, Spawn and Generator share one class and differ only in the settings they pass.
    case Orbit:
        return std::make_shared<OrbitCameraState>(*this, watched, Settings::Camera()->Orbit);
    case Spawn:
        return std::make_shared<OrbitCameraState>(*this, watched, Settings::Camera()->SpawnOrbit);
    case Generator:
        return std::make_shared<OrbitCameraState>(*this, watched, Settings::Camera()->GeneratorOrbit);
    case TiltShot:
        return std::make_shared<TiltShotCameraState>(*this, watched);
    case RangedKillcam:
        // The only state that uses the secondary target.
        return std::make_shared<RangedKillcamCameraState>(*this, watched, secondaryTarget);
    case InfectedKillcam:
        return std::make_shared<InfectedKillcamCameraState>(*this, watched);
    case GoPro:
        return std::make_shared<GoProCameraState>(*this, watched);
    }
    return nullptr;
}

Task GameCamera::Blend(std::shared_ptr<BaseCameraState> next)
{
    // Holds on to the state that is being left for as long as the glide lasts.
    const auto last = m_CameraState;
    m_InTransition = true;
    for (float elapsed = 0; elapsed < BLEND_SECS;)
    {
        // Time is added before the share is taken, so the first frame already moves. With frames
        // of 0.2 seconds the shares are 0.4, 0.8 and 1.2: the loop ends with the first one that
        // reaches 1.
        elapsed += Time::Delta;
        // Only Update is called on the two states, not LateUpdate, where a state would place the
        // rig itself and undo the mix below.
        last->Update();
        next->Update();
        const float share = elapsed / BLEND_SECS;
        // A manual state answers with the rig's present place, so a glide away from it covers a
        // share of what is left. Shares of 0.25, 0.5, 0.75 and 1 towards a resting place leave
        // 0.75, 0.375, 0.094 and 0 of the way.
        Object().SetPosition(Lerp(last->GetPosition(), next->GetPosition(), share));
        Object().SetRotation(Lerp(last->GetRotation(), next->GetRotation(), share));
        m_Camera->FieldOfView = Lerp(last->GetFieldOfView(), next->GetFieldOfView(), share);
        co_await NextFrame();
    }
    // The old state ends before the new one takes its place, and the flag falls last, when
    // m_CameraState is ready for the frame methods.
    last->Finish();
    m_CameraState = next;
    m_InTransition = false;
}

void GameCamera::SetPosition(const glm::vec3& position, const glm::quat& rotation)
{
    Object().SetPosition(position);
    Object().SetRotation(rotation);
}

void GameCamera::ShakeCamera(int32_t shakeCount, float distance, float speed, float decay,
                             const glm::vec3& shakeDisplacement, const glm::vec3& shakeRotation)
{
    // The callback passes false, so it straightens the cameras without cancelling other shakes.
    m_Shake->Start(
        {shakeCount, distance, speed, decay, shakeDisplacement, shakeRotation, [this] { ResetCameraShake(false); }});
}

void GameCamera::ResetCameraShake(bool cancelAllShakes)
{
    // Cancels before the cameras are straightened, so that they are reset after the shakes have
    // been told to end.
    if (cancelAllShakes)
        m_Shake->CancelAll();
    for (const auto& camera : m_Shake->Cameras)
    {
        camera->Object().LocalPosition = {};
        camera->Object().LocalRotation = NO_ROTATION;
    }
}

void GameCamera::SetColorGradingLUT(const Asset<Grading>& grading)
{
    // Must be stored before ToggleLUT, which looks at it to decide whether there is anything to
    // switch on.
    m_Camera->ColourGrading = grading;
    ToggleLUT(PerformanceManager::Instance()->IsLUTEnabled());
}

void GameCamera::ToggleLUT(bool isEnabled)
{
    // Without a grading this stays off, even when asked for with true.
    m_Camera->IsGrading = isEnabled && m_Camera->ColourGrading;
}

void GameCamera::SetCameraEnabled(bool isEnabled)
{
    m_Camera->Object().SetActive(isEnabled);
}

COMPONENT(GameCamera)
