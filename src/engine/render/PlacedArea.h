#pragma once

#include <glm/mat2x2.hpp>
#include <vector>

/// An area as it lies on the surface, in pixels from its upper left corner; y grows downwards.
struct PlacedArea
{
    /// A place so far along the upper and the left edge.
    glm::vec2 At(glm::vec2 place) const { return Corner + Edges * place; }

    /// The points of its edge, moved inwards, with round corners. Like those of a sector they go clockwise.
    std::vector<glm::vec2> Outline(float radius, float inset = 0) const;

    /// The points around the part that a clock's hand passes on a fraction of its turn, of the area or the disc in it.
    std::vector<glm::vec2> Sector(float fraction, bool isDisc) const;

    glm::vec2 Corner{0};
    glm::mat2 Edges{1}; ///< the directions of the upper and the left edge
    glm::vec2 Size{0};
    bool IsUpright = false; ///< neither turned nor mirrored, with its edges between pixels

private:
    /// Turns points round that a mirrored area has made go the other way.
    std::vector<glm::vec2> Clockwise(std::vector<glm::vec2> points) const;
};
