#include "engine/world/WorldText.h"

#include "engine/render/Font.h"
#include "engine/render/TextLayout.h"
#include "engine/render/Texture.h"
#include "engine/render/world/WorldDrawing.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"

static constexpr float LINE_PIXELS = 48;
static constexpr int EDGE_PIXELS = 2;
static constexpr int MARGIN_PIXELS = 6;
static constexpr std::size_t MOST_KEPT = 200; ///< texts: a magazine's counts, which come again and again

/// Lays a glyph into some parts of a picture's pixels, with its upper left corner at one of them.
static void Stamp(Picture& picture, const GlyphPicture& glyph, glm::ivec2 corner, int firstPart, int endPart)
{
    for (int y = std::max(-corner.y, 0); y < std::min(glyph.Size.y, picture.Height - corner.y); ++y)
        for (int x = std::max(-corner.x, 0); x < std::min(glyph.Size.x, picture.Width - corner.x); ++x)
            for (int part = firstPart; part < endPart; ++part)
            {
                auto& value = picture.Pixels[4 * ((corner.y + y) * picture.Width + corner.x + x) + part];
                value = std::max(value, glyph.Coverage[y * glyph.Size.x + x]);
            }
}

/// A text in white, with a black edge.
static Picture Write(const std::string& text)
{
    const auto font = Resources::Load<Font>("Title");
    const TextLayout layout(text, {font ? &*font : nullptr, LINE_PIXELS});
    const auto size = glm::ivec2(layout.Size) + 2 * MARGIN_PIXELS;
    Picture picture{size.x, size.y, std::vector<uint8_t>(4ul * size.x * size.y)};
    for (const auto& placed : layout.Glyphs)
    {
        const auto glyph = placed.Face->Draw(placed.Index, layout.FontSize, 0);
        const auto corner = glm::ivec2(placed.Position) + glyph.Offset + MARGIN_PIXELS;
        Stamp(picture, glyph, corner, 0, 3);
        for (const int y : {-EDGE_PIXELS, 0, EDGE_PIXELS})
            for (const int x : {-EDGE_PIXELS, 0, EDGE_PIXELS})
                Stamp(picture, glyph, corner + glm::ivec2(x, y), 3, 4);
    }
    return picture;
}

static std::shared_ptr<const Texture> PictureOf(const std::string& text)
{
    static std::unordered_map<std::string, std::shared_ptr<const Texture>> s_Kept;
    if (s_Kept.size() > MOST_KEPT)
        s_Kept.clear();
    auto& picture = s_Kept[text];
    if (!picture)
        picture = std::make_shared<const Texture>(Write(text));
    return picture;
}

void WorldText::AddTo(WorldDrawing& drawing) const
{
    if (Text.empty() || Tint.a <= 0)
        return;
    const auto picture = PictureOf(Text);
    const auto& object = Object();
    const auto half = picture->Size / LINE_PIXELS * Height * glm::vec2(object.Scale()) / 2.0f;
    const auto axes = FacesCamera ? glm::mat3(drawing.Eye) : glm::mat3_cast(object.Rotation());
    SpriteList square;
    square.Add(object.Position(), axes[0] * half.x, axes[1] * half.y, {.Tint = Tint});
    for (auto& vertex : square.Vertices) // pictures count their rows from the top
        vertex.Place = vertex.Place * glm::vec2(0.5f, -0.5f) + 0.5f;
    drawing.Signs.push_back({picture, std::move(square)});
}

COMPONENT(WorldText)
