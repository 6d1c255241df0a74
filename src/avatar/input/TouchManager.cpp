#include "avatar/input/TouchManager.h"

#include "avatar/input/InputManager.h"
#include "core/settings/PlayerPrefsUtil.h"
#include "core/settings/Settings.h"
#include "core/util/MathUtil.h"
#include "core/util/Spatial.h"
#include "engine/input/Input.h"
#include "engine/render/Screen.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"

using Spatial::Lerp;

static const std::string USER_LOOK_SENSITIVITY_ID = "UserLookSensitivity";

void TouchManager::OnCreate()
{
    MonoSingleton::OnCreate();
    RecalcTouchBoundaries(Screen::Size);
}

void TouchManager::OnStart()
{
    MonoSingleton::OnStart();
    SetDeviceLookSensitivity();
    if (PlayerPrefsUtil::HasKey(USER_LOOK_SENSITIVITY_ID))
        m_UserLookSensitivity = PlayerPrefsUtil::GetFloat(USER_LOOK_SENSITIVITY_ID);
    else
        SetUserLookSensitivity(0.5f);
}

void TouchManager::RecalcTouchBoundaries(glm::vec2 screenSize)
{
    m_ScreenSize = screenSize;
    m_HalfScreenWidth = glm::roundEven(screenSize.x / 2);
    MoveControl = {};
    MoveControl.Boundary = {{0, 0}, {m_HalfScreenWidth, screenSize.y}};
    if (LookControl.TapAndHold()) // or the aim would stay slow without a finger
        LookControl.Reset();
    LookControl = {};
    LookControl.Boundary = {{m_HalfScreenWidth, 0}, screenSize};
}

void TouchManager::Reset()
{
    InputManager::Instance()->SetShooting(false);
    WishLook = {};
    WishMove = {};
    LookControl.Reset();
    MoveControl.Reset();
}

float TouchManager::GetUserLookSensitivity() const
{
    const InputSettings& settings = *Settings::Input();
    return MathUtil::Remap(m_UserLookSensitivity, settings.UserSensitivityMin, settings.UserSensitivityMax, 0, 1);
}

void TouchManager::SetUserLookSensitivity(float normalizedValue)
{
    const InputSettings& settings = *Settings::Input();
    m_UserLookSensitivity = Lerp(settings.UserSensitivityMin, settings.UserSensitivityMax, normalizedValue);
    PlayerPrefsUtil::SetFloat(USER_LOOK_SENSITIVITY_ID, m_UserLookSensitivity);
}

float TouchManager::GetiOSDevicePPI()
{
    return Settings::Input()->GalaxyS7Sensitivity;
}

void TouchManager::OnUpdate()
{
    MonoSingleton::OnUpdate();
    if (m_ScreenSize != Screen::Size) // the player has chosen another resolution, or another size of window
        RecalcTouchBoundaries(Screen::Size);
    if (!InputManager::Instance()->IsListening())
        return;
    UpdateLook();
    UpdateMove();
    if (MoveControl.Swipe != SwipeDirection::None)
        InputManager::Instance()->QuickLook(MoveControl.Swipe);
}

void TouchManager::UpdateLook()
{
    LookControl.Boundary.Min.x = MoveControl.HasTouch() ? 0 : m_HalfScreenWidth;
    UpdateTouchController(LookControl, MoveControl);

    const InputSettings& settings = *Settings::Input();
    const float pixelSize = Screen::NativeSize.y / Screen::Size.y; // a lower resolution turns no slower
    if (LookControl.HasTouch())
        WishLook = LookControl.Delta * pixelSize * m_UserLookSensitivity * m_DeviceLookSensitivity;
    else
        WishLook = {Lerp(WishLook.x, 0.0f, Time::Delta * settings.XLookResetDamping),
                    Lerp(WishLook.y, 0.0f, Time::Delta * settings.ZLookResetDamping)};
}

void TouchManager::UpdateMove()
{
    UpdateTouchController(MoveControl, LookControl);

    const InputSettings& settings = *Settings::Input();
    const bool isPushed = glm::length(MoveControl.Delta) > settings.MoveDeltaDeadzone;
    const glm::vec2 stick = isPushed ? MoveControl.Delta * settings.MoveDeltaMultiplier : glm::vec2(0);
    if (MoveControl.HasTouch() && !settings.MoveAccelerationEnabled)
        WishMove = {stick.x, 0, stick.y};
    else
        WishMove = {Lerp(WishMove.x, stick.x, Time::Delta * settings.XMoveDamping), 0,
                    Lerp(WishMove.z, stick.y, Time::Delta * settings.ZMoveDamping)};
}

void TouchManager::UpdateTouchController(TouchBaseControl& control, const TouchBaseControl& other)
{
    for (const Touch& touch : Input::Touches())
        control.UpdateTouches(touch, other.HasTouch());
}

void TouchManager::OnLateUpdate()
{
    MonoSingleton::OnLateUpdate();
    LookControl.ClearReports();
    MoveControl.ClearReports();
}

void TouchManager::OnGUI()
{
    MonoSingleton::OnGUI();
    if (m_IsDebugMode)
        LookControl.Draw();
}

COMPONENT(TouchManager)
