/*
 * Turns areas, pictures and texts from the caller's units into pixels counted from the upper edge,
 * and hands them to the surface as rectangles, shapes, lines or glyphs. Begin comes first, since
 * SetTransform, Clip and Flush need the frame's height or density that it sets. What has no
 * visible size or no alpha is dropped before anything is added. Upright areas take the cheaper way
 * of rectangles and corner sprites where they can; turned, mirrored or very round ones become
 * shapes of many points.
 */
#include "engine/render/Painter.h"

#include "engine/render/TextLayout.h"
#include "engine/render/Texture.h"

#include <cmath>
#include <glm/ext/matrix_transform.hpp>

/// An area of a frame of this height, counted from the other edge.
static Area Flip(const Area& area, float height)
{
    // The edges change places, so that Min stays the smaller one: in a height of 100, y from 10 to
    // 30 becomes 70 to 90.
    return {{area.Min.x, height - area.Max.y}, {area.Max.x, height - area.Min.y}};
}

void Painter::Begin(glm::vec2 size, glm::vec2 frameSize)
{
    // Both must be set before SetTransform, which reads them. A frame 800 wide for a surface of
    // 400 has a density of 2.
    m_Size = frameSize;
    m_Density = frameSize / size;
    SetTransform(glm::mat4(1));
    m_Surface.Begin(frameSize);
}

void Painter::End()
{
    m_Surface.End();
}

Area Painter::Flush()
{
    m_Surface.Flush();
    return Flip(m_Surface.Unclipped(), m_Size.y);
}

std::optional<Area> Painter::OnFrame(const Area& area) const
{
    const auto placed = m_Placement.Place(area);
    if (!placed)
        return std::nullopt;
    return Flip({placed->Corner, placed->Corner + placed->Size}, m_Size.y);
}

void Painter::SetTransform(const glm::mat4& transform)
{
    // The density stands on the left and so is applied last, to what the transform has already
    // brought to pixels of the surface.
    m_Placement = Placement(glm::scale(glm::mat4(1), {m_Density, 1}) * transform, m_Size.y);
}

void Painter::Clip(const Area& area)
{
    // Only the density counts here, not the current transform, since the area is already in
    // pixels.
    const auto pixels = Flip({area.Min * m_Density, area.Max * m_Density}, m_Size.y);
    m_Surface.Clip(pixels.Min, pixels.Max);
}

void Painter::Unclip()
{
    m_Surface.Unclip();
}

std::optional<PlacedArea> Painter::Place(const Area& area, const Colour& colour) const
{
    return colour.a > 0 ? m_Placement.Place(area) : std::nullopt;
}

void Painter::Fill(const Area& area, const Colour& colour, float corner)
{
    const auto placed = Place(area, colour);
    if (!placed)
        return;
    // Corner sprites come in whole pixels. A radius that rounds to 0, or exceeds the largest
    // sprite, goes to FillArea, which takes it unrounded.
    const float radius = std::round(corner * m_Placement.Scale);
    if (placed->IsUpright && radius > 0 && radius <= SpriteAtlas::LARGEST)
        DrawRound(*placed, colour, radius, 0);
    else
        FillArea(*placed, {}, colour, corner);
}

void Painter::Outline(const Area& area, const Colour& colour, float width, float corner)
{
    const auto placed = Place(area, colour);
    if (!placed)
        return;
    // A thin border keeps at least one pixel, or it would vanish when the picture is small.
    const float pixels = std::max(std::round(width * m_Placement.Scale), 1.0f);
    const float radius = std::round(corner * m_Placement.Scale);
    // The borders of opposite sides would meet, so the whole area is filled: at 5 pixels each,
    // nothing is left within a side of 10.
    if (2 * pixels >= std::min(placed->Size.x, placed->Size.y))
        Fill(area, colour, corner);
    else if (placed->IsUpright && std::max(radius, pixels) <= SpriteAtlas::LARGEST)
        DrawRound(*placed, colour, radius, pixels);
    else
        m_Surface.AddLine(placed->Outline(radius, pixels / 2), pixels, colour);
}

void Painter::DrawRound(const PlacedArea& area, const Colour& colour, float corner, float width)
{
    const auto start = area.Corner;
    const auto end = start + area.Size;
    // The corner squares must hold the whole border even if the radius is smaller, but may not
    // overlap: an area 9 pixels high with a radius of 6 gets squares of 4. Outline calls this only
    // when twice the width is less than the shorter side, so the limit never cuts into the border.
    const float side = std::min(std::max(corner, width), std::floor(std::min(area.Size.x, area.Size.y) / 2));
    const auto findCorner = [&](auto& sprites) { return sprites.FindCorner(int(side), int(width)); };
    const Paint paint = corner > 0 ? Paint(m_Surface.Find(findCorner)) : Paint();
    const auto add = [&](glm::vec2 from, glm::vec2 to) { m_Surface.AddRectangle(from, to, {}, colour); };

    // One sprite serves all four corners: each rectangle runs from the outer corner inwards, which
    // mirrors the picture where the direction is reversed.
    m_Surface.AddRectangle(start, start + side, paint, colour);
    m_Surface.AddRectangle(end, end - side, paint, colour);
    m_Surface.AddRectangle({end.x, start.y}, {end.x - side, start.y + side}, paint, colour);
    m_Surface.AddRectangle({start.x, end.y}, {start.x + side, end.y - side}, paint, colour);
    // The strips fill what the corners leave, without overlapping, since a translucent colour
    // would show twice there. For 100 by 60 pixels and corners of 10, a filled area gets two
    // strips of 80 by 10 and one of 100 by 40.
    const float deep = width > 0 ? width : side;
    add({start.x + side, start.y}, {end.x - side, start.y + deep});
    add({start.x + side, end.y - deep}, {end.x - side, end.y});
    if (width > 0)
    {
        add({start.x, start.y + side}, {start.x + width, end.y - side});
        add({end.x - width, start.y + side}, {end.x, end.y - side});
    }
    else
        add({start.x, start.y + side}, {end.x, end.y - side});
}

void Painter::Draw(const Texture& texture, const Area& area, const Colour& tint, const Area& part, float corner)
{
    const auto placed = Place(area, tint);
    if (!placed || part.IsEmpty())
        return;
    // The resolution depends on the size the whole picture would have: if half its width covers
    // 100 pixels, the whole counts as 200. The part's y is turned round because paints count from
    // the top.
    const auto whole = Find(texture, placed->Size / part.Size());
    FillArea(*placed, whole.Part({part.Min.x, 1 - part.Max.y}, {part.Max.x, 1 - part.Min.y}), tint, corner);
}

void Painter::DrawSector(const Texture* texture, const Area& area, const Colour& tint, float fraction)
{
    const auto placed = Place(area, tint);
    if (placed && fraction > 0)
        m_Surface.AddShape(placed->Sector(fraction, !texture), *placed,
                           texture ? Find(*texture, placed->Size) : Paint(), tint);
}

Paint Painter::Find(const Texture& texture, glm::vec2 size)
{
    // At least as many pixels as are shown, but less than twice as many.
    glm::ivec2 pixels = texture.Resolution;
    // A picture of 512 pixels shown on 100 is halved twice, to 128, as 64 would be too few. The
    // size is above 0, so the loop ends at the latest when a side reaches 0.
    int halvings = 0;
    for (; pixels.x / 2 >= size.x && pixels.y / 2 >= size.y; pixels /= 2)
        ++halvings;
    // What is still too large for a sprite is painted from the texture itself.
    if (std::max(pixels.x, pixels.y) > SpriteAtlas::LARGEST)
        return {&texture, {0, 0}, {1, 1}};
    return Paint(m_Surface.Find([&](auto& sprites) { return sprites.FindPicture(texture, halvings); }));
}

void Painter::FillArea(const PlacedArea& area, const Paint& paint, const Colour& colour, float corner)
{
    if (area.IsUpright && corner <= 0)
        m_Surface.AddRectangle(area.Corner, area.Corner + area.Size, paint, colour);
    else
        m_Surface.AddShape(area.Outline(corner * m_Placement.Scale), area, paint, colour);
}

/// Moves a glyph's origin to a whole pixel; gives the part of a pixel that its picture has to make up for.
static float Align(glm::vec2& origin)
{
    // Half a SHIFT is added before rounding down, so the result already includes it and lies from
    // 0 to below 1.
    const float x = origin.x + SpriteAtlas::SHIFT / 2;
    origin = {std::floor(x), std::round(origin.y)};
    return x - origin.x;
}

void Painter::Write(const TextLayout& text, glm::vec2 topLeft, const Colour& colour)
{
    const float wanted = text.FontSize * m_Placement.Scale;
    // Written as a negation so that a size that isn't a number is refused as well.
    if (!(wanted > 0 && colour.a > 0))
        return;
    const float size = SpriteAtlas::Round(wanted);
    // Sharp glyphs are drawn pixel for pixel on whole pixels. Others are stretched from the size
    // they were made in: were 60 pixels wanted and 48 made, each would become 1.25 wide.
    const bool isSharp = m_Placement.IsUpright && std::abs(size - wanted) < 1;
    const auto pixel = isSharp ? glm::mat2(1) : m_Placement.Unit * (text.FontSize / size);
    for (const auto& glyph : text.Glyphs)
    {
        auto origin = m_Placement.Place(topLeft + glm::vec2(glyph.Position.x, -glyph.Position.y));
        const float shift = isSharp ? Align(origin) : 0;
        const auto& sprite =
            m_Surface.Find([&](auto& sprites) { return sprites.FindGlyph(*glyph.Face, glyph.Index, size, shift); });
        // Glyphs without a picture, such as spaces, add nothing. One with its own colour takes
        // only the alpha of the text's.
        if (sprite.Size.x > 0)
            m_Surface.AddGlyph(sprite, origin, pixel, glyph.Own ? glyph.Own->Faded(colour.a) : colour);
    }
}
