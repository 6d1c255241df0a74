#pragma once

#include "engine/render/Area.h"
#include "engine/render/Colour.h"
#include "engine/render/DrawListDevice.h"
#include "engine/render/PlacedArea.h"
#include "engine/render/SpriteAtlas.h"

#include <memory>
#include <span>

struct ImDrawList;
struct ImDrawListSharedData;

/// What a shape shows: a part of a texture, in fractions from the upper left corner. By itself it is plain white.
struct Paint
{
    Paint() = default;
    explicit Paint(const Sprite& sprite);
    Paint(const Texture* source, glm::vec2 start, glm::vec2 end) : Source(source), Start(start), End(end) {}

    /// A part of this part.
    Paint Part(glm::vec2 start, glm::vec2 end) const;

    const Texture* Source = nullptr; ///< that of the sprites when null
    glm::vec2 Start = SpriteAtlas::WHITE / float(SpriteAtlas::SIDE);
    glm::vec2 End = Start;
};

/// Collects shapes, given in pixels from the upper left corner of the frame, and puts them on it.
class Surface
{
public:
    Surface();
    ~Surface();

    void Begin(glm::vec2 size);
    void End();

    /// Puts what was added so far on the frame, and goes on.
    void Flush();

    /// The rectangle in which what follows is shown.
    Area Unclipped() const;

    /// Shows of what follows only what also lies in this rectangle, until Unclip.
    void Clip(glm::vec2 start, glm::vec2 end);
    void Unclip();

    /// Fills an upright rectangle.
    void AddRectangle(glm::vec2 start, glm::vec2 end, const Paint& paint, const Colour& colour);

    /// Draws a glyph from its origin, with the directions of its pixels to the right and down.
    void AddGlyph(const Sprite& glyph, glm::vec2 origin, const glm::mat2& pixel, const Colour& colour);

    /// Fills a shape that the points go round clockwise; the paint spans the area.
    void AddShape(std::span<const glm::vec2> points, const PlacedArea& area, const Paint& paint, const Colour& colour);

    /// Draws a closed line.
    void AddLine(std::span<const glm::vec2> points, float width, const Colour& colour);

    /// Gives the sprite that a function finds in the atlas, which starts anew if it is full.
    template <class Function> const Sprite& Find(const Function& find)
    {
        if (const auto* sprite = find(m_Sprites))
            return *sprite;
        ClearSprites();
        return *find(m_Sprites);
    }

private:
    void BeginList();
    void ClearSprites();

    std::unique_ptr<ImDrawListSharedData> m_Shared;
    std::unique_ptr<ImDrawList> m_List;
    DrawListDevice m_Device;
    SpriteAtlas m_Sprites;
    glm::vec2 m_Size{0};
};
