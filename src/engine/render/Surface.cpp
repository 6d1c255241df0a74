/*
 * Gathers the shapes of a frame in one ImGui draw list and hands it to the device with the sprite
 * texture. Begin empties the list and sets the outermost clip rectangle, the shapes are appended
 * in the order of the calls, and End uploads waiting sprites before it draws. The lowest texture
 * of the list is null, which stands for the sprites; others are pushed for one shape and popped
 * again, so that glyphs and lines can rely on it.
 */
#include "engine/render/Surface.h"

#include <imgui.h>
#include <imgui_internal.h>

static ImVec2 ToList(glm::vec2 point)
{
    return {point.x, point.y};
}

static unsigned ToList(const Colour& colour)
{
    return ImGui::ColorConvertFloat4ToU32({colour.r, colour.g, colour.b, colour.a});
}

// The frame around the sprite stays outside, as Place lies within it.
Paint::Paint(const Sprite& sprite)
    : Start(glm::vec2(sprite.Place) / float(SpriteAtlas::SIDE))
    , End(glm::vec2(sprite.Place + sprite.Size) / float(SpriteAtlas::SIDE))
{
}

Paint Paint::Part(glm::vec2 start, glm::vec2 end) const
{
    // Both ends are taken within the present part: halfway from 0.2 to 0.6 is 0.4.
    return {Source, glm::mix(Start, End, start), glm::mix(Start, End, end)};
}

Surface::Surface()
    : m_Shared(std::make_unique<ImDrawListSharedData>())
    , m_List(std::make_unique<ImDrawList>(m_Shared.get()))
{
    // ImGui's lines take their texture coordinates from here, so this spot of the atlas has to be
    // white.
    m_Shared->TexUvWhitePixel = ToList(Paint().Start);
    m_Shared->InitialFlags =
        ImDrawListFlags_AntiAliasedLines | ImDrawListFlags_AntiAliasedFill | ImDrawListFlags_AllowVtxOffset;
}

Surface::~Surface() = default;

void Surface::Begin(glm::vec2 size)
{
    if (!m_Device.IsAlive())
        m_Sprites.Clear();
    m_Size = size;
    BeginList();
    m_List->PushClipRect({0, 0}, ToList(size));
}

void Surface::BeginList()
{
    m_List->_ResetForNewFrame();
    m_List->PushTextureID(nullptr); // that of the sprites
}

void Surface::End()
{
    ImDrawList* lists[] = {m_List.get()};
    ImDrawData data;
    data.Valid = true;
    data.CmdLists = lists;
    data.CmdListsCount = 1;
    data.DisplaySize = ToList(m_Size);
    data.FramebufferScale = {1, 1};
    m_Sprites.Bind();
    m_Device.Draw(data, m_Sprites.Id());
}

void Surface::Flush()
{
    End();
    // Copied before the list is reset. The rectangles are already cut to one another and go back
    // one for one, so that later calls of Unclip still match.
    const auto clips = m_List->_ClipRectStack;
    BeginList();
    for (const auto& clip : clips)
        m_List->PushClipRect({clip.x, clip.y}, {clip.z, clip.w});
}

Area Surface::Unclipped() const
{
    const auto& clip = m_List->_ClipRectStack.back();
    return {{clip.x, clip.y}, {clip.z, clip.w}};
}

void Surface::ClearSprites()
{
    Flush(); // what has been added needs the present sprites
    m_Sprites.Clear();
}

void Surface::Clip(glm::vec2 start, glm::vec2 end)
{
    m_List->PushClipRect(ToList(start), ToList(end), true);
}

void Surface::Unclip()
{
    m_List->PopClipRect();
}

void Surface::AddRectangle(glm::vec2 start, glm::vec2 end, const Paint& paint, const Colour& colour)
{
    m_List->PushTextureID(const_cast<Texture*>(paint.Source));
    // Room for two triangles, which the next call has to fill exactly.
    m_List->PrimReserve(6, 4);
    m_List->PrimRectUV(ToList(start), ToList(end), ToList(paint.Start), ToList(paint.End), ToList(colour));
    m_List->PopTextureID();
}

void Surface::AddGlyph(const Sprite& glyph, glm::vec2 origin, const glm::mat2& pixel, const Colour& colour)
{
    const Paint paint(glyph);
    const glm::vec2 start(glyph.Offset);
    const glm::vec2 end(glyph.Offset + glyph.Size);
    const auto at = [&](float x, float y) { return ToList(origin + pixel * glm::vec2(x, y)); };
    m_List->PrimReserve(6, 4);
    m_List->PrimQuadUV(at(start.x, start.y), at(end.x, start.y), at(end.x, end.y), at(start.x, end.y),
                       ToList(paint.Start), {paint.End.x, paint.Start.y}, ToList(paint.End),
                       {paint.Start.x, paint.End.y}, ToList(colour));
}

void Surface::AddShape(std::span<const glm::vec2> points, const PlacedArea& area, const Paint& paint,
                       const Colour& colour)
{
    m_List->PushTextureID(const_cast<Texture*>(paint.Source));
    const int first = m_List->VtxBuffer.Size;
    for (const auto& point : points)
        m_List->PathLineTo(ToList(point));
    m_List->PathFillConvex(ToList(colour));
    m_List->PopTextureID();

    // The fill gives its vertices the white spot, so their places are worked out afterwards. If
    // Edges is the identity, a corner at 100,50 and a size of 200,100 put a vertex at 150,100 to
    // 0.25,0.5. The clamp holds in the soft rim, which lies slightly outside.
    const auto toPlace = glm::inverse(area.Edges);
    for (int i = first; i < m_List->VtxBuffer.Size; ++i)
    {
        auto& vertex = m_List->VtxBuffer[i];
        const auto place = toPlace * (glm::vec2(vertex.pos.x, vertex.pos.y) - area.Corner) / area.Size;
        vertex.uv = ToList(glm::mix(paint.Start, paint.End, glm::clamp(place, 0.0f, 1.0f)));
    }
}

void Surface::AddLine(std::span<const glm::vec2> points, float width, const Colour& colour)
{
    for (const auto& point : points)
        m_List->PathLineTo(ToList(point));
    m_List->PathStroke(ToList(colour), ImDrawFlags_Closed, width);
}
