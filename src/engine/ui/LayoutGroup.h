#pragma once

#include "engine/ui/Widget.h"

#include <glm/vec2.hpp>
#include <glm/vec4.hpp>
#include <vector>

class Rect;
struct Area;

/// Places the rectangles right below its object, and is as large as they need where its own rectangle has no size.
class LayoutGroup : public Widget
{
public:
    /// The space between neighbours.
    float Spacing() const { return m_Spacing; }

    /// The size that the content needs, within a width if that isn't 0.
    glm::vec2 ContentSize(float width) const;

    /// Gives every rectangle its place and size.
    void Arrange() const;

    DESCRIBE_AFTER(Widget, LayoutGroup, m_Margins, m_Spacing)

protected:
    void OnCreate() override;

    using Members = std::vector<Rect*>;

    /// The size that the members need without margins, within a width if that isn't 0.
    virtual glm::vec2 Measure(const Members& members, float width) const = 0;

    /// Places the members in the area between the margins.
    virtual void Arrange(const Members& members, const Area& inside) const = 0;

private:
    Members FindMembers() const;

    glm::vec4 m_Margins{0}; ///< the free space inside its edges: left, top, right, bottom
    float m_Spacing = 0;
};
