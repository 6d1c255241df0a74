/*
 * Follows one finger from touch to lift and tells the targets under it of press, slide, drag,
 * release and click. Begin settles the targets and the selection; Follow handles movement and, at
 * the end, releases before it clicks. Once the finger has gone farther than a tap, BeginDrag may
 * hand it to another target, and a drag rules out the click.
 */
#include "engine/ui/FingerPress.h"

#include "engine/base/Log.h"
#include "engine/render/Screen.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Selectable.h"

#include <glm/geometric.hpp>

static constexpr float TAP_DISTANCE = 0.02; ///< in heights of the screen: little more than a millimetre on a phone

/// Does something with each target that is still there; an error in one keeps no other from it.
template <class Step> static void ForEach(const std::vector<Ref<TouchTarget>>& targets, Step step)
{
    for (const auto& target : targets)
        if (target)
            Guard(target.Get(), [&] { step(*target); });
}

/// The targets of an object that take part in the frame.
static std::vector<Ref<TouchTarget>> TargetsOn(const SceneObject& object)
{
    auto targets = object.GetAll<TouchTarget>();
    std::erase_if(targets, [](const auto& each) { return !each->IsRunning(); });
    return targets;
}

FingerPress::Targets FingerPress::FindAt(glm::vec2 point)
{
    const auto graphic = Canvas::FindAt(point);
    if (!graphic)
        return {};
    if (const auto list = graphic->Object().GetAbove<ScrollView>(); list && list->IsGliding())
        return {list}; // the finger stops it, and isn't meant for what passes by
    Targets targets;
    // A graphic without running targets of its own passes the touch to the nearest object above
    // that has some. All of that object's targets get it together.
    for (Ref<SceneObject> object = &graphic->Object(); object && targets.empty(); object = object->Parent())
        targets = TargetsOn(*object);
    return targets;
}

void FingerPress::Begin(const Touch& touch)
{
    m_Start = touch.Position;
    m_Targets = FindAt(touch.Position);
    // With no Selectable among the targets this clears the selection, which is how a tap elsewhere
    // ends the typing in an InputField.
    EventSystem::Select(Find<Selectable>());
    Press(touch);
}

void FingerPress::Press(const Touch& touch)
{
    // Goes through a copy, so that the loop's list stays whole whatever a target's answer does to
    // m_Targets.
    ForEach(Targets(m_Targets), [&](TouchTarget& target) { target.OnPress(touch); });
}

void FingerPress::Follow(const Touch& touch)
{
    if (touch.Delta != glm::vec2(0))
        Move(touch);
    if (!touch.IsOver())
        return;

    // A finger that stayed within a tap's distance is judged by where it began, so a slight
    // tremble at an edge doesn't lose the click.
    Slide(m_HasMoved ? touch.Position : m_Start);
    // A touch that is over in any phase but Ended is released without a click.
    const bool isClick = m_IsOver && !m_IsDrag && touch.Phase == TouchPhase::Ended;
    // Release empties m_Targets, so the click needs its own copy.
    const auto targets = m_Targets;
    Release(touch);
    if (isClick)
        ForEach(targets, [&](TouchTarget& target) { target.OnClick(touch); });
}

void FingerPress::Release(const Touch& touch)
{
    ForEach(std::exchange(m_Targets, {}), [&](TouchTarget& target) { target.OnRelease(touch); });
}

void FingerPress::Move(Touch touch)
{
    if (!m_HasMoved)
    {
        // The first drag covers the whole way from the start, so nothing is lost to the threshold.
        // On a screen 1080 pixels high that is 21.6 pixels: after three moves of 10 in one
        // direction the targets get a delta of 30.
        touch.Delta = touch.Position - m_Start;
        m_HasMoved = glm::length(touch.Delta) > TAP_DISTANCE * Screen::Size.y;
        if (!m_HasMoved)
            return;
        BeginDrag(touch);
    }
    Slide(touch.Position);
    ForEach(Targets(m_Targets), [&](TouchTarget& target) { target.OnDrag(touch); });
}

void FingerPress::BeginDrag(const Touch& touch)
{
    const auto pressed = Find<TouchTarget>();
    for (Ref<SceneObject> object = pressed ? &pressed->Object() : nullptr; object; object = object->Parent())
        for (const auto& target : TargetsOn(*object))
            if (target->TakesDrag(touch.Delta))
            {
                m_IsDrag = true;
                // A target on the pressed object itself needs no new press, and all the targets
                // there go on getting the drag.
                if (object == &pressed->Object())
                    return;
                // The targets pressed so far are let go without a click before the new one,
                // farther out, is pressed in their place.
                Release(touch);
                m_Targets = {target};
                return Press(touch);
            }
}

void FingerPress::Slide(glm::vec2 point)
{
    // A drag holds on wherever the finger goes. Otherwise the same targets have to be found under
    // it again; without targets it is over nothing.
    const bool isOver = m_IsDrag || (!m_Targets.empty() && FindAt(point) == m_Targets);
    if (std::exchange(m_IsOver, isOver) != isOver)
        ForEach(Targets(m_Targets), [&](TouchTarget& target) { target.OnSlide(isOver); });
}

bool FingerPress::Holds(const TouchTarget& target) const
{
    return m_IsOver && std::ranges::any_of(m_Targets, [&](const auto& each) { return each == &target; });
}
