/*
 * Carries a frame's input to the widgets: first the fingers, then the gamepad, then the selected
 * control's own work. Each finger has a FingerPress in s_Fingers from its start until its touch is
 * over. Fingers and gamepads share the selection in s_Selected, but s_ShowsSelection decides
 * whether it stands out: a touch turns that off, a gamepad's step turns it on.
 */
#include "engine/ui/EventSystem.h"

#include "engine/base/Log.h"
#include "engine/input/Input.h"
#include "engine/input/Keyboard.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "engine/ui/FingerPress.h"
#include "engine/ui/Navigation.h"
#include "engine/ui/ScrollView.h"

static std::map<int, FingerPress> s_Fingers;
static Ref<Selectable> s_Selected;
static bool s_ShowsSelection = false;

void EventSystem::ShowSelection(bool isShown)
{
    if (std::exchange(s_ShowsSelection, isShown) != isShown && s_Selected)
        s_Selected->ShowState();
}

void EventSystem::FollowFinger(const Touch& touch)
{
    // A finger that is taken gets no entry, so its later phases find none and pass by.
    if (touch.Phase == TouchPhase::Began && !(IsTaken && IsTaken(touch)))
    {
        ShowSelection(false);
        s_Fingers[touch.Finger].Begin(touch);
    }
    else if (const auto finger = s_Fingers.find(touch.Finger); finger != s_Fingers.end())
    {
        finger->second.Follow(touch);
        if (touch.IsOver())
            s_Fingers.erase(finger);
    }
}

Ref<Selectable> EventSystem::FindFirst()
{
    return Navigation::Reaches(FirstSelected) ? FirstSelected : Navigation::First();
}

void EventSystem::Step(const Ref<Selectable>& from, glm::ivec2 step)
{
    const bool wasShown = s_ShowsSelection;
    ShowSelection(true);
    // Without a control to start from, the search goes on at once. Otherwise the control is asked
    // first, and the selection moves only when TakeStep declines the step.
    if (from && (!wasShown || from->TakeStep(step))) // at first the player wants to see where he is
        return;
    if (const auto next = from ? Navigation::Next(*from, step) : FindFirst())
    {
        Select(next);
        if (const auto list = next->Object().GetAbove<ScrollView>())
            list->Reveal(next->Object());
    }
}

void EventSystem::Navigate()
{
    const auto step = Input::NavigationStep();
    const bool isSubmit = Input::WasSubmitPressed();
    const bool isCancel = Input::WasCancelPressed();
    if (Keyboard::Current() || (step == glm::ivec2(0) && !isSubmit && !isCancel))
        return;

    const auto selected = Navigation::Reaches(s_Selected) ? s_Selected : nullptr;
    // Cancel goes before submit, and submit before a step. A submit while the selection is hidden
    // presses nothing: it reaches Step with a step of zero, which merely shows the selection.
    if (const auto used = isCancel ? Navigation::Back() : isSubmit && s_ShowsSelection ? selected : nullptr)
        used->Submit();
    else if (step != glm::ivec2(0) || (isSubmit && selected)) // nobody chooses what doesn't stand out
        Step(selected, step);
}

void EventSystem::Run()
{
    // Each finger has a guard of its own, so that an error in one doesn't cost the others their
    // frame.
    for (const auto& touch : Input::Touches())
        Guard(nullptr, [&] { FollowFinger(touch); });
    if (SendsNavigation)
        Guard(nullptr, Navigate);
    if (s_Selected)
        Guard(s_Selected.Get(), [] { s_Selected->WhileSelected(); });
}

bool EventSystem::IsPressed(const TouchTarget& target)
{
    return std::ranges::any_of(s_Fingers, [&](const auto& finger) { return finger.second.Holds(target); });
}

Ref<Selectable> EventSystem::Selected()
{
    return s_Selected;
}

void EventSystem::Select(const Ref<Selectable>& control)
{
    if (control == s_Selected)
        return;
    // The new control is in place before anyone is told, so OnDeselect already sees it and may
    // itself select another. The comparison below then fails, and OnSelect isn't sent to a control
    // that has lost the selection again.
    const auto last = std::exchange(s_Selected, control);
    if (last)
        last->OnDeselect();
    if (control && control == s_Selected)
        control->OnSelect();
}

bool EventSystem::ShowsSelection()
{
    return s_ShowsSelection;
}
