/*
 * Places the camera at the head and adds a lean and a sway to its rotation. Update measures the
 * head's velocity from one frame to the next and feeds both from it. GetRotation combines them,
 * and LateUpdate places the rig with the result. During a glide only Update and the getters are
 * used, so the sway is already under way on arrival.
 */
#include "avatar/camera/states/FPSCameraState.h"

#include "avatar/motor/CharacterMotor.h"
#include "core/settings/Settings.h"
#include "engine/render/Screen.h"
#include "engine/scene/Time.h"

using namespace Spatial;

static constexpr float RUNNING = 0.1f;        ///< as the square of a speed
static constexpr float NARROW_SCREEN = 1.45f; ///< widths to a height

FPSCameraState::FPSCameraState(GameCamera& gameCamera, const Ref<SceneObject>& head)
    : FPSCameraState(gameCamera, head, 1)
{
    // Only this constructor turns the look on. The scope's goes straight to the protected one and
    // leaves these switches alone.
    CharacterMotor::Instance()->SetVerticalLookEnabled(true);
    CharacterMotor::Instance()->SetRotationEnabled(true);
}

FPSCameraState::FPSCameraState(GameCamera& gameCamera, const Ref<SceneObject>& head, float bobPace)
    : BaseCameraState(gameCamera, head)
    , m_BobPace(bobPace)
    , m_LastPosition(head->Position())
{
}

glm::quat FPSCameraState::GetRotation() const
{
    const float roll = m_StrafeRollAmount * Settings::Camera()->FpsStrafeRollAmount;
    // The head's rotation comes first, so that lean and sway are applied in its own frame.
    return m_Target->Rotation() * AngleAxis(roll, FORWARD) * m_Bob.Rotation();
}

float FPSCameraState::GetFieldOfView() const
{
    const CameraSettings& settings = *Settings::Camera();
    // A 4:3 screen, at 1.33, counts as narrow; a 16:9 one, at 1.78, doesn't.
    const bool isNarrow = Screen::Size.x / Screen::Size.y < NARROW_SCREEN;
    return EasedFieldOfView(isNarrow ? settings.FpsLowWHRatioFOV : settings.FpsDefaultFOV,
                            settings.FpsFOVAdaptionSpeed);
}

void FPSCameraState::Update()
{
    const float seconds = Time::SmoothDelta;
    // Protects the division below. The last position stays as it was, so the next frame measures
    // from there.
    if (seconds <= 0)
        return;
    const CameraSettings& settings = *Settings::Camera();
    const glm::vec3 position = m_Target->Position();
    // The exchange yields the old position and stores the new one in a single step.
    const glm::vec3 velocity = (position - std::exchange(m_LastPosition, position)) / seconds;
    // The share of the velocity that goes to the head's right: 1 at the base speed, negative to
    // the left. The clamp below stops greater speeds from leaning further.
    const float strafe = glm::dot(m_Target->Right(), velocity) / CharacterMotor::BASE_MOVEMENT_SPEED;
    m_StrafeRollAmount =
        Lerp(m_StrafeRollAmount, glm::clamp(strafe, -1.0f, 1.0f), seconds * settings.FpsStrafeRollSpeed);
    // The squared length is compared, so running begins at a speed of about 0.32.
    m_Bob.Update(SquaredLength(velocity) > RUNNING ? settings.FpsRunBob : settings.FpsIdleBob, m_Rig.Right(),
                 m_Rig.Forward(), seconds, m_BobPace);
}
