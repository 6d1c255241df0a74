#include "menus/preview/ModelPreviewUIController.h"

#include "engine/base/Log.h"
#include "engine/input/Input.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "menus/preview/ModelPreviewRigController.h"
#include "menus/preview/ModelPreviewTogglerUIItem.h"

static constexpr float INERTIA_COOLDOWN = 5;      // seconds
static constexpr float TOUCH_SENSITIVITY = 0.01f; // for each pixel
static constexpr float PAN_GAIN = 10;
static constexpr float PAN_AGREEMENT = 0.95f; ///< the least product of the ways of two fingers that go together
static constexpr float BRAKE = 0.075f;        ///< the share of its extra speed that the model loses in a frame
static constexpr float LEAST_SCALE = 0.75f;

/// The seconds that the way of two fingers has taken; 0 when neither has moved.
static float SecondsOfMove(const Touch& first, const Touch& second)
{
    if (first.Phase != TouchPhase::Moved && second.Phase != TouchPhase::Moved)
        return 0;
    return first.SecondsSinceLast > 0 ? first.SecondsSinceLast : second.SecondsSinceLast;
}

void ModelPreviewUIController::OnCreate()
{
    TouchTarget::OnCreate();
    ResetZoom();
    if (m_ModelRig)
        return;

    Log::Warning("[ModelPreviewUIController] Controller doesn't have target Rig set. Disabling control.", this);
    SetEnabled(false);
}

void ModelPreviewUIController::Reset()
{
    if (!IsEnabled())
        return;

    if (m_PreviewToggler)
        m_PreviewToggler->OnToggle(false);
    m_ModelRig->Reset(m_MinZoom);
    ResetZoom();
    m_CurrentTilt = 0;
    m_CurrentRotationSpeed = {m_ConstantSpinSpeed, 0};
    m_ModelRig->Dispose();
}

void ModelPreviewUIController::ResetValues()
{
    ResetZoom();
    m_CurrentTilt = 0;
    m_CurrentRotationSpeed = {m_ConstantSpinSpeed, 0};
    m_CurrentPan = {0, m_MinPan};
    m_ExtraPan = {0, 0};
    m_ExtraZoom = 0;
}

void ModelPreviewUIController::SpinObject(float angle)
{
    m_ModelRig->SpinObject(angle);
}

void ModelPreviewUIController::TiltObject(float step)
{
    m_CurrentTilt = std::clamp(m_CurrentTilt + step, m_MinTilt, m_MaxTilt);
    m_ModelRig->TiltObject(m_CurrentTilt);
}

void ModelPreviewUIController::ZoomObject(float step)
{
    const float wanted = m_CurrentZoom + m_ZoomSensitivity * step;
    m_CurrentZoom = std::clamp(wanted, m_MinZoom, m_MaxZoom);
    m_ExtraZoom += wanted - m_CurrentZoom;
    if (wanted < m_MinZoom)
        m_ExtraZoom = std::max(m_ExtraZoom, LEAST_SCALE - m_MinZoom);
    m_ModelRig->ZoomObject(m_CurrentZoom);
}

void ModelPreviewUIController::PanObject(float x, float y)
{
    m_ModelRig->PanObject(x, y);
}

void ModelPreviewUIController::MoveObject(const glm::vec3& position)
{
    m_ModelRig->MoveObject(position);
}

void ModelPreviewUIController::Toggle()
{
    if (m_PreviewToggler)
        m_PreviewToggler->Toggle();
}

void ModelPreviewUIController::OnPress(const Touch&)
{
    m_Clicked = true;
    m_InertiaOn = false;
}

void ModelPreviewUIController::OnRelease(const Touch&)
{
    const bool wasDragged = std::exchange(m_Dragging, false);
    if (!std::exchange(m_Clicked, false))
        return;
    if (!wasDragged)
        return Toggle();

    m_InertiaTime = 0;
    m_InertiaOn = true;
}

void ModelPreviewUIController::OnDrag(const Touch&)
{
    m_Dragging = true;
    if (!DetectPan() && !DetectPinch())
        DetectRotation();
}

bool ModelPreviewUIController::DetectPan()
{
    const auto touches = Input::Touches();
    if (!m_AllowPan || touches.size() < 2)
        return false;

    const float seconds = SecondsOfMove(touches[0], touches[1]);
    if (seconds <= 0 || glm::dot(touches[0].Delta, touches[1].Delta) < PAN_AGREEMENT)
        return false;

    const auto speed = (touches[0].Delta + touches[1].Delta) / 2.0f / seconds;
    m_ExtraPan += speed * PAN_GAIN * TOUCH_SENSITIVITY * m_PanSensitivity * Time::Delta;
    return true;
}

bool ModelPreviewUIController::DetectPinch()
{
    const auto touches = Input::Touches();
    if (!m_AllowZoom || touches.size() < 2)
        return false;

    const float seconds = SecondsOfMove(touches[0], touches[1]);
    if (seconds <= 0)
        return true;

    const auto apart = touches[0].Position - touches[1].Position;
    const auto before = apart - (touches[0].Delta - touches[1].Delta);
    ZoomObject((glm::length(apart) - glm::length(before)) / seconds * TOUCH_SENSITIVITY * Time::Delta);

    const float share = m_MaxZoom > m_MinZoom ? (m_CurrentZoom - m_MinZoom) / (m_MaxZoom - m_MinZoom) : 0;
    m_CurrentPan = {0, std::lerp(m_MinPan, m_MaxPan, share)};
    return true;
}

void ModelPreviewUIController::DetectRotation()
{
    const auto touches = Input::Touches();
    if (touches.empty() || touches[0].SecondsSinceLast <= 0)
        return;

    const auto delta = touches[0].Delta * (Time::Delta / touches[0].SecondsSinceLast) * TOUCH_SENSITIVITY;
    m_CurrentRotationSpeed += glm::vec2(-delta.x, m_AllowTilt ? delta.y : 0);
    m_CurrentRotationSpeed = glm::clamp(m_CurrentRotationSpeed, -m_MaxTorque, m_MaxTorque);
}

void ModelPreviewUIController::Settle()
{
    const float share = m_InertiaOn ? m_InertiaTime / INERTIA_COOLDOWN : BRAKE;
    m_CurrentRotationSpeed = glm::mix(m_CurrentRotationSpeed, glm::vec2(-m_ConstantSpinSpeed, 0), share);
    if (!m_InertiaOn)
        return;

    m_ExtraZoom *= 1 - share;
    m_ExtraPan *= 1 - share;
    m_InertiaTime += Time::Delta;
    m_InertiaOn = m_InertiaTime <= INERTIA_COOLDOWN;
}

void ModelPreviewUIController::OnUpdate()
{
    TouchTarget::OnUpdate();
    Settle();
    SpinObject(m_CurrentRotationSpeed.x * Time::Delta);
    TiltObject(m_CurrentRotationSpeed.y * Time::Delta);
    m_ModelRig->ZoomObject(m_CurrentZoom + m_ExtraZoom);
    PanObject(m_CurrentPan.x + m_ExtraPan.x, m_CurrentPan.y + m_ExtraPan.y);
}

COMPONENT(ModelPreviewUIController)
