/*
 * Works out the place and size of a rectangle when someone asks for them: Refresh compares the
 * version of the layout with the one last worked out. It brings the outer rectangle up to date
 * first, then places this one by its anchor unless a layout group does, and at last lets its own
 * group arrange the children. The place goes into the object's local position, which game code may
 * also write; PlaceByAnchor takes over such a move.
 */
#include "engine/ui/Rect.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Layout.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/ScrollView.h"

/// The point of an area at fractions of its size.
static glm::vec2 PointOf(const Area& area, glm::vec2 fractions)
{
    return area.Min + area.Size() * fractions;
}

Rect& Rect::Of(SceneObject& object)
{
    const auto own = object.Get<Rect>();
    return own ? *own : *object.Add<Rect>();
}

glm::vec2 Rect::Position()
{
    Refresh();
    const auto outer = Outer();
    const glm::vec2 position(Object().LocalPosition);
    if (!outer)
        return position;
    const auto fractions = IsArranged() ? glm::vec2(0, 1) : glm::mix(m_Anchor.Min, m_Anchor.Max, Pivot());
    return position - PointOf(outer->Local(), fractions);
}

void Rect::SetPosition(glm::vec2 position)
{
    const bool isThere = !m_Placed || *m_Placed == glm::vec2(Object().LocalPosition);
    if (isThere && position == m_Position)
        return;
    m_Position = position;
    // Forgets the old place, or the next layout would add a move made by game code to the new
    // position.
    m_Placed.reset();
    Invalidate();
}

void Rect::MoveToScreen(glm::vec2 point)
{
    Refresh(); // a layout that is still due would undo the move
    Object().SetPosition({point, 0});
}

void Rect::SetAnchor(const Anchor& anchor)
{
    m_Anchor = anchor;
    m_Placed.reset();
    Invalidate();
}

glm::vec2 Rect::Size()
{
    Refresh();
    return m_LaidSize;
}

void Rect::SetSize(glm::vec2 size)
{
    if (std::exchange(m_Size, size) != size)
        Invalidate();
}

void Rect::SetPivot(glm::vec2 pivot)
{
    if (std::exchange(m_Pivot, pivot) != pivot)
        Invalidate();
}

Area Rect::Local()
{
    Refresh();
    const auto min = -Pivot() * m_LaidSize;
    return {min, min + m_LaidSize};
}

glm::mat4 Rect::ToScreen()
{
    Refresh();
    const auto& object = Object();
    const auto origin = object.PointToWorld({0, 0, 0});
    return {glm::vec4(object.PointToWorld({1, 0, 0}) - origin, 0),
            glm::vec4(object.PointToWorld({0, 1, 0}) - origin, 0), glm::vec4(0, 0, 1, 0), glm::vec4(origin, 1)};
}

std::array<glm::vec2, 4> Rect::Corners()
{
    const auto [min, max] = Local();
    const auto corner = [&](float x, float y) { return glm::vec2(Object().PointToWorld({x, y, 0})); };
    return {corner(min.x, min.y), corner(min.x, max.y), corner(max.x, max.y), corner(max.x, min.y)};
}

bool Rect::Contains(glm::vec2 point)
{
    const auto area = Local();
    const auto scale = Object().Scale();
    // A scale of 0 can't be undone, so the point is mapped back only after that check.
    return scale.x != 0 && scale.y != 0 && area.Contains(glm::vec2(Object().PointFromWorld({point, 0})));
}

void Rect::Invalidate()
{
    // Versions begin at 1, so 0 makes just this rectangle due; one with children, in a group or
    // without an outer one makes the whole layout due.
    if (Outer() && !IsArranged() && Object().Children().empty())
        m_Version = 0;
    else
        Layout::Invalidate();
}

Ref<Rect> Rect::Outer() const
{
    const auto parent = Object().Parent();
    return parent && !Object().Get<Canvas>() ? parent->GetAbove<Rect>() : Ref<Rect>();
}

void Rect::Refresh()
{
    if (m_Version == Layout::Version())
        return;
    // Has to come before the work: the group's Arrange asks this rectangle for Local, which would
    // otherwise call Refresh without end.
    m_Version = Layout::Version();

    if (const auto outer = Outer())
    {
        outer->Refresh(); // its layout group, if there is one, places this rectangle
        if (!IsArranged())
            PlaceByAnchor(outer->Local());
    }
    else if (const auto canvas = Object().Get<Canvas>())
        m_LaidSize = canvas->Fit();
    else
        m_LaidSize = WantedSize(0);
    if (const auto group = Object().Get<LayoutGroup>())
        group->Arrange();
}

void Rect::PlaceByAnchor(const Area& outer)
{
    // An object placed at 100 and found at 110 was moved by 10 in between, which its position
    // takes over.
    if (m_Placed)
        m_Position += glm::vec2(Object().LocalPosition) - *m_Placed;

    // A wide anchor in an outer width of 400 spans all of it, so a size of -32 gives 368; an
    // anchor without extent gives the size alone.
    const auto span = outer.Size() * (m_Anchor.Max - m_Anchor.Min);
    auto size = span + m_Size;
    if (size.x == 0 || size.y == 0)
    {
        // The height of the content may depend on the width, so a known width goes along as the
        // limit; 0 measures without one.
        const auto content = ContentSize(size.x);
        size = {size.x == 0 ? content.x : size.x, size.y == 0 ? content.y : size.y};
    }
    const auto pivot = PointOf(outer, glm::mix(m_Anchor.Min, m_Anchor.Max, Pivot())) + m_Position;
    Place({pivot - Pivot() * size, pivot + (1.0f - Pivot()) * size});
}

void Rect::Place(const Area& area)
{
    // A size below the anchor's span can come out negative in a small outer area; it counts as 0.
    m_LaidSize = glm::max(area.Size(), 0.0f);
    m_Placed = PointOf(area, Pivot());
    auto& place = Object().LocalPosition;
    place = {*m_Placed, place.z};
}

glm::vec2 Rect::WantedSize(float width) const
{
    if (m_Size.x > 0 && m_Size.y > 0)
        return m_Size;
    const auto content = ContentSize(m_Size.x > 0 ? m_Size.x : width);
    return {m_Size.x > 0 ? m_Size.x : content.x, m_Size.y > 0 ? m_Size.y : content.y};
}

glm::vec2 Rect::ContentSize(float width) const
{
    const auto size = WholeContentSize(width);
    return {size.x, m_MaxHeight > 0 ? std::min(size.y, m_MaxHeight) : size.y};
}

glm::vec2 Rect::WholeContentSize(float width) const
{
    // The first one present decides. A list is as large as its content, until the largest height
    // cuts it down and leaves something to scroll.
    if (const auto group = Object().Get<LayoutGroup>())
        return group->ContentSize(width);
    if (const auto list = Object().Get<ScrollView>(); list && list->Content())
        return list->Content()->ContentSize(width);
    const auto graphic = Object().Get<Graphic>();
    return graphic ? graphic->ContentSize(width) : glm::vec2(0);
}

bool Rect::IsArranged() const
{
    const auto parent = Object().Parent();
    // An inactive object doesn't count as arranged, so it takes no room in the group.
    return parent && !m_IsFree && Object().IsActiveSelf() && parent->Get<LayoutGroup>();
}

COMPONENT(Rect)
