#pragma once

#include "engine/render/Placement.h"
#include "engine/render/Surface.h"

struct TextLayout;

/// Draws flat shapes, pictures and texts on the frame, later ones over earlier ones. It needs a display.
class Painter
{
public:
    /// Begins a drawing for a surface of this size in pixels, with the origin in its lower left corner.
    void Begin(glm::vec2 size) { Begin(size, size); }

    /// The same on a frame that has other pixels than the surface, and shows it all the sharper.
    void Begin(glm::vec2 size, glm::vec2 frameSize);

    /// Puts what was drawn on the frame.
    void End();

    /// Puts what was drawn so far on the frame, so that others can draw over it. Gives the part of the frame that isn't
    /// clipped, in its pixels.
    Area Flush();

    /// The pixels of the frame that an upright area covers; none when nothing of it is to be seen.
    std::optional<Area> OnFrame(const Area& area) const;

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
    /// Where an area lies; none when nothing of it is to be seen.
    std::optional<PlacedArea> Place(const Area& area, const Colour& colour) const;

    void FillArea(const PlacedArea& area, const Paint& paint, const Colour& colour, float corner);

    /// Draws an upright area with round corners, or its border if that has a width.
    void DrawRound(const PlacedArea& area, const Colour& colour, float corner, float width);

    /// What shows a whole picture over an area.
    Paint Find(const Texture& texture, glm::vec2 size);

    Surface m_Surface;
    glm::vec2 m_Size{0};    ///< of the frame
    glm::vec2 m_Density{1}; ///< its pixels for each one of the surface
    Placement m_Placement;
};
