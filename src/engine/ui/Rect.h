#pragma once

#include "engine/render/Area.h"
#include "engine/ui/Anchor.h"
#include "engine/ui/Widget.h"

#include <array>
#include <glm/mat4x4.hpp>

/// The place and size of a widget within the next rectangle above, in units of its canvas; y grows upwards. Scene data
/// writes it on the object: `rect: {anchor: top wide, size: [-32, 56]}`.
class Rect : public Widget
{
public:
    /// The rectangle of an object, which gets one that fills the outer one if it has none.
    static Rect& Of(SceneObject& object);

    /// The place of the pivot, from the same point of the anchor; in a layout group, from the group's upper left
    /// corner.
    glm::vec2 Position();
    void SetPosition(glm::vec2 position);

    /// Puts the pivot on a point of the screen, in pixels.
    void MoveToScreen(glm::vec2 point);

    /// Keeps to another part of the outer rectangle.
    void SetAnchor(const Anchor& anchor);

    /// The size as laid out.
    glm::vec2 Size();

    /// Sets the size, which adds to that of the anchor where it is wide or tall; 0 means as large as the content.
    void SetSize(glm::vec2 size);

    /// The point that the place names and about which the widget turns, in fractions from the lower left corner.
    glm::vec2 Pivot() const { return m_Pivot.value_or(m_Anchor.Centre()); }
    void SetPivot(glm::vec2 pivot);

    /// The area as laid out, seen from the pivot.
    Area Local();

    /// From units about the pivot to pixels of the screen.
    glm::mat4 ToScreen();

    /// The corners on the screen in pixels: lower left, upper left, upper right, lower right.
    std::array<glm::vec2, 4> Corners();

    /// Whether a point of the screen, in pixels, lies inside.
    bool Contains(glm::vec2 point);

    /// Tells that something changed on which its place and size depend. A free one with nothing below it, as a
    /// crosshair that spreads, leaves all others as they are.
    void Invalidate();

    /// Whether the layout group right above places it.
    bool IsArranged() const;

    /// The nearest rectangle above; empty at the canvas.
    Ref<Rect> Outer() const;

    DESCRIBE_AFTER(Widget, Rect, m_Anchor, m_Pivot, m_Position, m_Size, m_MaxHeight, m_Grow, m_IsFree)

private:
    friend class Grid;
    friend class Line;

    /// Works out place and size if anything has changed.
    void Refresh();
    void PlaceByAnchor(const Area& outer);

    /// Takes an area within the outer rectangle, seen from that one's pivot.
    void Place(const Area& area);

    /// The size that a layout group gives it when there is room, within a width if that isn't 0.
    glm::vec2 WantedSize(float width) const;

    /// The size that its content needs, within a width if that isn't 0; with the limit of its height, and without.
    glm::vec2 ContentSize(float width) const;
    glm::vec2 WholeContentSize(float width) const;

    Anchor m_Anchor;
    std::optional<glm::vec2> m_Pivot; ///< the middle of the anchor, unless set
    glm::vec2 m_Position{0};
    glm::vec2 m_Size{0};
    float m_MaxHeight = 0; ///< as large as the content, it is at most so high; 0 for no limit
    float m_Grow = 0;      ///< the share that it takes of what the others of its row or column leave
    bool m_IsFree = false; ///< whether the layout group above leaves it alone

    uint64_t m_Version = 0; ///< of the layout, when it was last worked out
    glm::vec2 m_LaidSize{0};
    std::optional<glm::vec2> m_Placed; ///< where the layout put the object; game code may have moved it since
};
