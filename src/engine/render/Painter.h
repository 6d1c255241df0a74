#pragma once

#include "engine/render/Area.h"
#include "engine/render/Colour.h"

#include <glm/mat4x4.hpp>
#include <memory>

class Texture;
struct TextLayout;
struct ImDrawList;

/// Draws flat shapes, pictures and texts on the frame, later ones over earlier ones.
class Painter
{
public:
    Painter();
    ~Painter();

    /// Begins a drawing for a surface of this size in pixels, with the origin in its lower left corner.
    void Begin(glm::vec2 size);

    /// Puts what was drawn on the frame.
    void End();

    /// Places what follows: from the units it is given in to pixels.
    void SetTransform(const glm::mat4& transform);

    /// Shows of what follows only what lies in an area, given in pixels, and in those set before it; Unclip ends that.
    void Clip(const Area& area);
    void Unclip();

    /// Fills an area, its corners rounded by this radius.
    void Fill(const Area& area, const Colour& colour, float corner = 0);

    /// Draws the border of an area on its inside.
    void Outline(const Area& area, const Colour& colour, float width, float corner = 0);

    /// Draws a part of a picture, given in fractions from its lower left corner, tinted.
    void Draw(const Texture& texture, const Area& area, const Colour& tint = {}, const Area& part = {{0, 0}, {1, 1}},
              float corner = 0);

    /// Draws the part of a picture that a clock's hand passes on a fraction of its turn; without one, of a disc.
    void DrawSector(const Texture* texture, const Area& area, const Colour& tint, float fraction);

    /// Writes a text, from its upper left corner.
    void Write(const TextLayout& text, glm::vec2 topLeft, const Colour& colour);

private:
    struct Device;

    std::unique_ptr<ImDrawList> m_List;
    std::unique_ptr<Device> m_Device;
};
