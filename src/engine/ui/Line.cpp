/*
 * Measures and places members one after the other, with the same code for rows and columns, which
 * differ in the axis. Sizes gives members without a share their wanted size, then divides what is
 * left among those that grow. Measure sums these sizes, and Arrange turns them into places.
 */
#include "engine/ui/Line.h"

#include "engine/scene/ComponentClass.h"
#include "engine/ui/Rect.h"

glm::vec2 Line::Measure(const Members& members, float width) const
{
    glm::vec2 all(0);
    for (const auto& size : Sizes(members, {width, 0}))
    {
        all[m_Axis] += size[m_Axis] + Spacing();
        all[1 - m_Axis] = std::max(all[1 - m_Axis], size[1 - m_Axis]);
    }
    // The loop adds a gap after each member, which is one too many; without members the length
    // would be negative.
    all[m_Axis] = std::max(all[m_Axis] - Spacing(), 0.0f);
    return all;
}

std::vector<glm::vec2> Line::Sizes(const Members& members, glm::vec2 space) const
{
    std::vector<glm::vec2> sizes;
    float rest = space[m_Axis] - Spacing() * (static_cast<float>(members.size()) - 1);
    float grow = 0;
    for (const auto* member : members)
    {
        const bool isFixed = member->m_Grow == 0;
        // Such a member gets its width below, and its height depends on that.
        const bool isMeasuredBelow = !isFixed && m_Axis == 0 && space.x != 0;
        sizes.push_back(isMeasuredBelow ? glm::vec2(0) : member->WantedSize(m_Axis == 0 ? 0 : space.x));
        rest -= isFixed ? sizes.back()[m_Axis] : 0;
        grow += member->m_Grow;
    }
    if (space[m_Axis] == 0 || grow == 0)
        return sizes;

    for (std::size_t i = 0; i < members.size(); ++i)
    {
        if (members[i]->m_Grow == 0)
            continue;
        // In 300 units with gaps of 10, a fixed member of 100 leaves 180, which shares of 1 and 2
        // divide into 60 and 120.
        const float length = std::max(rest, 0.0f) * members[i]->m_Grow / grow;
        if (m_Axis == 0)
            sizes[i] = members[i]->WantedSize(length); // a text in fewer columns takes more lines
        sizes[i][m_Axis] = length;
    }
    return sizes;
}

void Line::Arrange(const Members& members, const Area& inside) const
{
    const int across = 1 - m_Axis;
    const auto space = inside.Size();
    const auto sizes = Sizes(members, space);
    float length = -Spacing();
    for (const auto& size : sizes)
        length += size[m_Axis] + Spacing();

    float passed = std::max(space[m_Axis] - length, 0.0f) * static_cast<float>(m_Align) / 2;
    for (std::size_t i = 0; i < members.size(); ++i)
    {
        const auto& anchor = members[i]->m_Anchor;
        const float start = anchor.Min[across];
        auto size = sizes[i];
        // An anchor with an extent across fills the line; otherwise its start names the side, 0
        // for left or bottom and 1 for right or top.
        if (anchor.Max[across] > start)
            size[across] = space[across];

        glm::vec2 corner;
        corner[across] = inside.Min[across] + (space[across] - size[across]) * start;
        // A column runs down from the upper edge while y grows upwards, so the lower corner lies a
        // member's height further down.
        corner[m_Axis] = m_Axis == 0 ? inside.Min.x + passed : inside.Max.y - passed - size.y;
        members[i]->Place({corner, corner + size});
        passed += size[m_Axis] + Spacing();
    }
}

COMPONENT(Row)
COMPONENT(Column)
