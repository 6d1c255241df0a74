#include "engine/ui/Selectable.h"

#include "engine/animation/Animator.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/FocusFrame.h"

static constexpr float LIGHT = 0.2;         ///< how much of a pressed control's colour is light
static constexpr float FADE_SECONDS = 0.15; ///< so that a quick tap shows, too
static constexpr float OUT_OF_USE = 0.4;    ///< the opacity of a control that can't be used

/// A colour with light on it, or with a shadow where light would hardly show.
static Colour Lit(const Colour& colour, float strength)
{
    const float brightness = (colour.r + colour.g + colour.b) / 3 * colour.a;
    const float light = brightness < 0.6f ? 1 : 0;
    const float opacity = colour.a + (1 - colour.a) * strength;
    const auto mix = [&](float part) {
        return opacity > 0 ? (light * strength + part * colour.a * (1 - strength)) / opacity : part;
    };
    return {mix(colour.r), mix(colour.g), mix(colour.b), opacity};
}

static CanvasGroup& GroupOf(SceneObject& object)
{
    const auto own = object.Get<CanvasGroup>();
    return own ? *own : *object.Add<CanvasGroup>();
}

void Selectable::SetInteractable(bool isInteractable)
{
    m_IsInteractable = isInteractable;
    ShowState();
}

bool Selectable::IsUsable() const
{
    if (!m_IsInteractable || !IsRunning())
        return false;
    for (Ref<SceneObject> object = &Object(); object; object = object->Parent())
        if (const auto group = object->Get<CanvasGroup>(); group && !group->IsInteractable())
            return false;
    return true;
}

void Selectable::OnEnable()
{
    TouchTarget::OnEnable();
    ShowState();
}

void Selectable::OnDisable()
{
    TouchTarget::OnDisable();
    LightUp(0);
}

void Selectable::OnPress(const Touch& touch)
{
    TouchTarget::OnPress(touch);
    ShowState();
}

void Selectable::OnRelease(const Touch& touch)
{
    TouchTarget::OnRelease(touch);
    ShowState();
}

void Selectable::OnSlide(bool isOver)
{
    TouchTarget::OnSlide(isOver);
    ShowState();
}

void Selectable::OnClick(const Touch& touch)
{
    TouchTarget::OnClick(touch);
    if (IsUsable())
        OnUse();
}

void Selectable::OnSelect()
{
    ShowState();
    Selected();
}

void Selectable::OnDeselect()
{
    ShowState();
}

void Selectable::Submit()
{
    LightUp(1);
    OnUse();
    ShowState();
}

void Selectable::ShowState()
{
    if (!IsRunning())
        return;
    const bool isPressed = IsUsable() && EventSystem::IsPressed(*this);
    const bool isSelected = EventSystem::ShowsSelection() && EventSystem::Selected() == this;
    if (m_Look == ControlLook::Animation)
        Animate(isPressed, isSelected);
    if (m_Look != ControlLook::Tint)
        return;

    StopTask(m_Fading);
    if (isPressed)
        LightUp(1);
    else if (m_Light > 0)
        m_Fading = StartTask(FadeLight());

    const auto frame = Object().Get<FocusFrame>();
    if (isSelected && !frame)
        Object().Add<FocusFrame>();
    else if (!isSelected && frame)
        frame->Destroy();

    if (std::exchange(m_IsFaded, !m_IsInteractable) == m_IsInteractable)
        GroupOf(Object()).SetAlpha(m_IsInteractable ? 1 : OUT_OF_USE);
}

void Selectable::Animate(bool isPressed, bool isSelected) const
{
    const auto animator = Object().Get<Animator>();
    const std::pair<std::string_view, bool> parameters[] = {
        {"Pressed", isPressed}, {"Selected", isSelected}, {"Disabled", !m_IsInteractable}};
    for (const auto& [name, value] : parameters)
        if (animator && animator->HasParameter(name))
            animator->Set(name, value);
}

void Selectable::LightUp(float strength)
{
    const auto graphic = Object().Get<Graphic>();
    if (!graphic || m_Look != ControlLook::Tint || m_Light == strength)
        return;
    if (graphic->Tint() != m_ShownTint)
        m_OwnTint = graphic->Tint();
    m_Light = strength;
    m_ShownTint = strength > 0 ? Lit(m_OwnTint, strength * LIGHT) : m_OwnTint;
    graphic->SetTint(m_ShownTint);
}

Task Selectable::FadeLight()
{
    while (m_Light > 0)
    {
        co_await NextFrame();
        LightUp(std::max(m_Light - Time::Delta / FADE_SECONDS, 0.0f));
    }
}
