/*
 * Moves a content within a viewport by its lower left corner, for which Room gives the limits. A
 * drag moves it at once and adds up the way; OnLateUpdate makes a speed of that while the finger
 * holds, and after release Glide carries on until the content rests within the limits.
 * SetPosition, Reveal and OnLateUpdate end with Tell, which raises the event if the visible part
 * has changed.
 */
#include "engine/ui/ScrollView.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Image.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Mask.h"
#include "engine/ui/Rect.h"

#include <glm/exponential.hpp>
#include <glm/geometric.hpp>
#include <glm/vector_relational.hpp>

static constexpr float FRICTION = 2.5;   ///< how fast a gliding content loses its speed, a second
static constexpr float PULL = 12;        ///< how fast it comes back from beyond an end, a second
static constexpr float RESISTANCE = 0.4; ///< how far it follows the finger there
static constexpr float SLOWEST = 10;     ///< units a second at which it stops
static constexpr float MARGIN = 8;       ///< around what is revealed

void ScrollView::OnCreate()
{
    TouchTarget::OnCreate();
    if (!m_Viewport)
        m_Viewport = &Rect::Of(Object());
    auto& view = m_Viewport->Object();
    if (const auto children = view.Children(); !m_Content && !children.empty())
        m_Content = &Rect::Of(*children.front());

    if (!view.Get<Mask>())
        view.Add<Mask>();
    if (!view.Get<Graphic>()) // the gaps in the content take fingers, too
        view.Add<Image>()->SetTint({0, 0, 0, 0});
}

glm::vec2 ScrollView::Corner() const
{
    const auto seenFromPivot = m_Content->Local().Min; // brings the place up to date
    return glm::vec2(m_Content->Object().LocalPosition) + seenFromPivot;
}

Area ScrollView::Room() const
{
    const auto view = m_Viewport->Local();
    const auto end = view.Max - m_Content->Size();
    // With a view from 0 to 400 and a content 1000 high, the corner may lie from -600, which shows
    // the top, to 0, which shows the bottom. For a smaller content the two limits swap, hence min
    // and max.
    return {glm::min(view.Min, end), glm::max(view.Min, end)};
}

void ScrollView::MoveTo(glm::vec2 corner)
{
    m_Content->Object().LocalPosition += glm::vec3(corner - Corner(), 0); // no layout depends on it
}

glm::bvec2 ScrollView::Overflows() const
{
    return m_Content ? glm::greaterThan(m_Content->Size(), m_Viewport->Size() + 0.5f) : glm::bvec2(false);
}

glm::vec2 ScrollView::Position() const
{
    const auto room = Room();
    const auto position = glm::clamp((room.Max - Corner()) / room.Size(), 0.0f, 1.0f);
    // Picks by axis: one that doesn't overflow reports left or top, and its quotient, perhaps 0 by
    // 0, is dropped.
    return glm::mix(glm::vec2(0, 1), position, Overflows());
}

void ScrollView::SetPosition(glm::vec2 position)
{
    Stop();
    const auto room = Room();
    const auto corner = room.Max - room.Size() * glm::clamp(position, 0.0f, 1.0f);
    MoveTo(glm::mix(Corner(), corner, Overflows()));
    Tell();
}

void ScrollView::Reveal(SceneObject& object)
{
    const auto corners = Rect::Of(object).Corners();
    const auto inView = [&](glm::vec2 point) { return glm::vec2(m_Viewport->Object().PointFromWorld({point, 0})); };
    const auto view = m_Viewport->Local();
    // In a view from 0 to 400, an object that ends at 440 needs 400 - 8 - 440 = -48, so the
    // content moves down by 48; one that lies within the margins needs 0.
    const auto shift =
        glm::max(view.Min + MARGIN - inView(corners[0]), 0.0f) + glm::min(view.Max - MARGIN - inView(corners[2]), 0.0f);
    const auto room = Room();
    MoveTo(glm::clamp(Corner() + shift, room.Min, room.Max));
    Tell();
}

bool ScrollView::IsGliding() const
{
    return m_IsMoving && !EventSystem::IsPressed(*this);
}

bool ScrollView::TakesDrag(glm::vec2 way) const
{
    return Overflows()[std::abs(way.y) > std::abs(way.x)];
}

void ScrollView::OnPress(const Touch& touch)
{
    TouchTarget::OnPress(touch);
    // Takes the speed away but leaves m_IsMoving, so that a content beyond an end still returns
    // after release.
    m_Speed = m_Moved = {0, 0};
}

void ScrollView::OnDrag(const Touch& touch)
{
    TouchTarget::OnDrag(touch);
    if (!m_Content)
        return;
    const auto room = Room();
    const auto corner = Corner();
    auto way = touch.Delta / glm::vec2(m_Viewport->Object().Scale()) * glm::vec2(Overflows());
    const auto beyond = corner - glm::clamp(corner, room.Min, room.Max);
    // Resists only on the way farther out: there 10 units of the finger move the content by 4,
    // while the way back counts in full.
    way *= glm::mix(glm::vec2(1), glm::vec2(RESISTANCE), glm::greaterThan(way * beyond, glm::vec2(0)));
    MoveTo(corner + way);
    m_Moved += way;
    m_IsMoving = true;
}

void ScrollView::OnLateUpdate()
{
    TouchTarget::OnLateUpdate();
    if (!m_Content || (!m_IsMoving && m_Version == Layout::Version()))
        return;
    m_Version = Layout::Version();

    // While a finger holds, the speed is the mean of the old one and this frame's: 300 before and
    // 8 units in 0.016 seconds, which is 500, give 400. A resting finger halves it each frame, so
    // that lifting it later throws the content less.
    if (IsGliding())
        Glide();
    else if (m_IsMoving && Time::Delta > 0)
        m_Speed = glm::mix(m_Speed, std::exchange(m_Moved, glm::vec2(0)) / Time::Delta, 0.5f);
    else if (!m_IsMoving)
        MoveTo(glm::clamp(Corner(), Room().Min, Room().Max)); // the content may have become smaller
    Tell();
}

void ScrollView::Glide()
{
    if (glm::length(m_Speed) < SLOWEST)
        m_Speed = {0, 0};
    const auto room = Room();
    const auto corner = Corner() + m_Speed * Time::Delta;
    const auto inside = glm::clamp(corner, room.Min, room.Max);
    const auto slowing = glm::mix(glm::vec2(FRICTION), glm::vec2(PULL), glm::notEqual(corner, inside));
    // The exponential makes the slowing independent of the frame rate: a second of friction leaves
    // about 8% of the speed.
    m_Speed *= glm::exp(-slowing * Time::Delta);
    m_IsMoving = m_Speed != glm::vec2(0) || glm::distance(corner, inside) > 1;
    // Keeps a share of the overshoot: of 50 units beyond an end, about 41 remain after 0.016
    // seconds. Once the motion is over, the content snaps to the limit.
    MoveTo(m_IsMoving ? glm::mix(inside, corner, std::exp(-PULL * Time::Delta)) : inside);
}

void ScrollView::Tell()
{
    const auto position = Position();
    // The new position is stored before the event, so that a handler that scrolls again is
    // compared with it.
    if (std::exchange(m_Told, position) != position)
        Changed(position);
}

COMPONENT(ScrollView)
