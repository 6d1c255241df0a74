/*
 * Draws the part of a picture that lies behind a round window, working in the picture's own space
 * so that moving, turning or scaling it leaves the window in place.
 */
#include "hud/map/PortholeImage.h"

#include "engine/render/Painter.h"
#include "engine/render/Texture.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Rect.h"

void PortholeImage::Draw(Painter& painter, const Area& area, const Colour& tint) const
{
    if (!Picture())
        return;
    const auto corners = m_Window->Corners();
    // Opposite corners have the centre midway between them, however the square is turned.
    const glm::vec2 centre = Object().PointFromWorld({(corners[0] + corners[2]) * 0.5f, 0});
    // Two neighbouring corners are one side apart: a side of 200 at scale 2 gives a radius of 50.
    // Only the x scale is used, so the scale must be uniform.
    const float radius = glm::distance(corners[0], corners[1]) * 0.5f / Object().Scale().x;
    const Area circle{centre - radius, centre + radius};
    // The circle as fractions of the picture: from 100 to 200 in an area from 0 to 400 gives 0.25
    // to 0.5.
    const Area part{(circle.Min - area.Min) / area.Size(), (circle.Max - area.Min) / area.Size()};
    painter.Draw(*Picture(), circle, tint, part, radius);
}

COMPONENT(PortholeImage)
