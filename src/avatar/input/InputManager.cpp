#include "avatar/input/InputManager.h"

#include "avatar/camera/GameCamera.h"
#include "avatar/input/GamepadManager.h"
#include "avatar/input/InputWindow.h"
#include "avatar/input/PlayerAttention.h"
#include "avatar/input/TouchManager.h"
#include "avatar/motor/CharacterMotor.h"
#include "core/settings/PlayerPrefsUtil.h"
#include "core/settings/Settings.h"
#include "core/util/ExtensionsRect.h"
#include "core/util/Spatial.h"
#include "engine/input/Input.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "engine/ui/Rect.h"

using namespace Spatial;

static const std::string TAP_TO_SHOOT_KEY = "TapToShootEnabled";
static const std::string SCOPE_SENSITIVITY_KEY = "ScopeSensitivity";
static const std::string AIM_PRECISION_KEY = "PrecisionSensitivity";
static const std::string AIM_ACCELERATION_KEY = "PrecisionAccelerationAmount";
static const std::string PRESSURE_TOGGLE_KEY = "PressureTouchToggle";
static const std::string PRESSURE_SENSITIVITY_KEY = "PressureTouchSensitivity";

static constexpr float FULL_TURN = 360;
static constexpr float LEAST_SENSITIVITY = 0.1f; ///< whatever the player chooses, or he couldn't turn
static constexpr float LOOK_RESET_SECS = 3;
static constexpr float LOOK_RESET_RATE = 2; ///< per second

void InputManager::OnCreate()
{
    MonoSingleton::OnCreate();
    const InputSettings& settings = *Settings::Input();
    m_TapToShoot = PlayerPrefsUtil::GetBool(TAP_TO_SHOOT_KEY, m_TapToShoot);
    m_ScopeSensitivity = PlayerPrefsUtil::GetFloat(SCOPE_SENSITIVITY_KEY, settings.ScopeSensitivity);
    m_PrecisionSensitivity = PlayerPrefsUtil::GetFloat(AIM_PRECISION_KEY, settings.AimPrecision);
    m_PrecisionAccelerationAmount = PlayerPrefsUtil::GetFloat(AIM_ACCELERATION_KEY, settings.AimPrecisionDampening);
    m_PressureTouchToggle = PlayerPrefsUtil::GetBool(PRESSURE_TOGGLE_KEY, m_PressureTouchToggle);
    m_PressureTouchSensitivity = PlayerPrefsUtil::GetFloat(PRESSURE_SENSITIVITY_KEY, m_PressureTouchSensitivity);
}

glm::vec3 InputManager::Direction() const
{
    return AngleAxis(m_Look.x, UP) * m_Move;
}

glm::quat InputManager::Rotation() const
{
    return AngleAxis(m_Look.x, UP) * AngleAxis(m_Look.y, -RIGHT);
}

void InputManager::SetInputEnabled(bool isEnabled)
{
    if (std::exchange(m_IsInputEnabled, isEnabled) != isEnabled)
        LetGo();
}

bool InputManager::IsListening() const
{
    return m_IsInputEnabled && PlayerAttention::IsOnMatch();
}

void InputManager::LetGo()
{
    m_Move = {};
    TouchManager::Instance()->Reset();
}

bool InputManager::HasTap() const
{
    const auto touches = TouchManager::Instance();
    return HasClick() || (IsListening() && (touches->LookControl.HasTap || touches->MoveControl.HasTap ||
                                            touches->LookControl.TapAndHold()));
}

bool InputManager::HasClick() const
{
    return IsListening() && (Input::IsHeld(Key::Space) || HasMouseClick() || (Input::IsMouseHeld() && HasMousePress()));
}

bool InputManager::HasTouchAndHold() const
{
    return IsListening() &&
           (TouchManager::Instance()->LookControl.TapAndHold() || Input::IsHeld(Key::Space) || HasMousePress());
}

bool InputManager::HasPressureTouch() const
{
    const TouchLook& look = TouchManager::Instance()->LookControl;
    return IsListening() && look.PressureTouch > look.PressureTouchMax * (1 - m_PressureTouchSensitivity);
}

bool InputManager::HasMouseClick() const
{
    return Input::WasPressed(Key::MouseLeft) && IsMouseOnBody();
}

bool InputManager::HasMousePress() const
{
    return Input::IsHeld(Key::MouseLeft) && IsMouseOnBody();
}

// A held mouse is on no widget, though the player may have laid one over the aim.
bool InputManager::IsMouseOnBody() const
{
    return Input::IsMouseHeld() || ValidArea(Input::MousePosition());
}

bool InputManager::IsShooting() const
{
    return m_IsShooting || (m_TapToShoot ? HasTouchAndHold() : HasClick()) ||
           GamepadManager::Instance()->IsPressed(GamepadButtonMapping::Shoot);
}

void InputManager::EnableScoping(bool isEnabled, float modifier)
{
    m_IsScoping = isEnabled;
    m_ScopeSensitivityModifier = modifier;
}

void InputManager::ResetRotation(float hAngle, float vAngle)
{
    m_Look = {hAngle, -vAngle};
    EnablePrecisionAim(false);
    EnableScoping(false, 1);
    OnUpdate();
    CharacterMotor::Instance()->Head()->SetRotation(Rotation());
}

void InputManager::OnUpdate()
{
    MonoSingleton::OnUpdate();
    UpdateMouse();
    if (!IsListening())
        return;
    UpdateMove();
    UpdateLook();
}

void InputManager::UpdateMouse()
{
    const InputSettings& settings = *Settings::Input();
    const glm::vec2 moved(Input::Axis("Mouse X") * settings.MouseSensitivityX,
                          Input::Axis("Mouse Y") * settings.MouseSensitivityY);
    m_MouseDelta = ClampLength(moved, settings.MouseClampMagnitude);
    m_MouseDeltaSmooth = Lerp(m_MouseDeltaSmooth, m_MouseDelta, Time::Delta * settings.MouseDeltaSmoothing);
}

void InputManager::UpdateMove()
{
    const glm::vec2 stick = GamepadManager::Instance()->GetMove();
    m_Move = TouchManager::Instance()->WishMove + glm::vec3(stick.x, 0, stick.y);
}

void InputManager::UpdateLook()
{
    if (Input::HasTouchScreen())
        m_MouseDelta = m_MouseDeltaSmooth = {};
    const glm::vec2 stick = GamepadManager::Instance()->GetLook() * (Time::Delta / USUAL_FRAME);
    glm::vec2 look = TouchManager::Instance()->WishLook + stick + m_MouseDeltaSmooth;
    if (m_IsScoping)
        look *= std::max(m_ScopeSensitivity, LEAST_SENSITIVITY) * m_ScopeSensitivityModifier;
    if (m_PrecisionAiming)
        look *=
            std::max(m_PrecisionSensitivity, LEAST_SENSITIVITY) * Lerp(1.0f, 2.0f, m_PrecisionAccelerationAmount / 100);

    const InputSettings& settings = *Settings::Input();
    Turn(look.x);
    m_Look.y = ClampAngle(m_Look.y + look.y, settings.VerticalLookDownLimit, settings.VerticalLookUpLimit);
}

void InputManager::Turn(float angle)
{
    m_Look.x = ClampAngle(m_Look.x + angle, -FULL_TURN, FULL_TURN);
}

float InputManager::ClampAngle(float angle, float min, float max)
{
    if (std::abs(angle) > FULL_TURN)
        angle -= std::copysign(FULL_TURN, angle);
    return glm::clamp(angle, min, max);
}

void InputManager::QuickLook(SwipeDirection direction)
{
    StartTask(StartQuickLook(Settings::Camera()->QuickLookDegrees, direction));
}

Task InputManager::StartQuickLook(float amount, SwipeDirection direction)
{
    const int side = (direction == SwipeDirection::Right) - (direction == SwipeDirection::Left);
    while (amount > 0 && IsListening())
    {
        const float step = Time::Delta * Settings::Camera()->QuickLookSpeed;
        amount -= step;
        Turn(step * side);
        co_await EndOfFrame();
    }
}

void InputManager::CheckResetVerticalLook(bool hasInput)
{
    if (GameCamera::Instance()->CurrentCameraState() != CameraStateType::FirstPerson)
        return;
    if (hasInput)
        m_ResetVerticalAxis = Time::Now + LOOK_RESET_SECS;
    else if (Time::Now > m_ResetVerticalAxis)
        m_Look.y = Lerp(m_Look.y, 0.0f, Time::Delta * LOOK_RESET_RATE);
}

void InputManager::SetTapToShootEnabled(bool isEnabled)
{
    PlayerPrefsUtil::SetBool(TAP_TO_SHOOT_KEY, m_TapToShoot = isEnabled);
}

void InputManager::SetScopeSensitivity(float sensitivity)
{
    PlayerPrefsUtil::SetFloat(SCOPE_SENSITIVITY_KEY, m_ScopeSensitivity = sensitivity);
}

void InputManager::SetPrecisionSensitivity(float sensitivity)
{
    PlayerPrefsUtil::SetFloat(AIM_PRECISION_KEY, m_PrecisionSensitivity = sensitivity);
}

void InputManager::SetAimAccelerationAmount(float amount)
{
    PlayerPrefsUtil::SetFloat(AIM_ACCELERATION_KEY, m_PrecisionAccelerationAmount = amount);
}

void InputManager::SetPressureTouchToggle(bool isEnabled)
{
    PlayerPrefsUtil::SetBool(PRESSURE_TOGGLE_KEY, m_PressureTouchToggle = isEnabled);
}

void InputManager::SetPressureTouchSensitivity(float sensitivity)
{
    PlayerPrefsUtil::SetFloat(PRESSURE_SENSITIVITY_KEY, m_PressureTouchSensitivity = sensitivity);
}

void InputManager::AddIgnoreRect(int32_t id, Rect& widget)
{
    const auto [lowerLeft, upperLeft, upperRight, lowerRight] = widget.Corners();
    AddIgnoreRect(id, {{upperLeft.x, Screen::Size.y - upperLeft.y}, {lowerRight.x, Screen::Size.y - lowerRight.y}});
}

bool InputManager::ValidArea(glm::vec2 position) const
{
    return std::ranges::none_of(
        m_IgnoredRects, [&](const auto& entry) { return ExtensionsRect::ContainsTouch(entry.second, position); });
}

void InputManager::OnGUI()
{
    MonoSingleton::OnGUI();
    if (m_IsDebugMode)
        InputWindow::Draw(*this);
}

COMPONENT(InputManager)
