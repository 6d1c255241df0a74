#pragma once

#include "engine/render/GraphicsTexture.h"
#include "engine/render/Picture.h"

#include <glm/vec2.hpp>
#include <unordered_map>

class FontFace;
class Texture;

/// The place of a small picture in the atlas, in pixels.
struct Sprite
{
    glm::ivec2 Place{0};
    glm::ivec2 Size{0};
    glm::ivec2 Offset{0}; ///< of a glyph, from its origin to the upper left pixel, y downwards
};

/// Holds glyphs, icons and round corners in one texture, so that most of a frame is drawn at once. Each is added when
/// it is first needed, for the size that it's shown at.
class SpriteAtlas
{
public:
    static constexpr int SIDE = 2048;
    static constexpr int LARGEST = 128;   ///< the longest side of an icon, and radius of a corner
    static constexpr float SHIFT = 0.25f; ///< the step by which glyphs are moved within a pixel
    static constexpr glm::vec2 WHITE{2};  ///< a place that is white, as are its neighbours

    SpriteAtlas() { Clear(); }

    /// The size that glyphs are drawn at to be shown with this many pixels in an em.
    static float Round(float pixels);

    /// A glyph of a rounded size, moved to the right by a part of a pixel. This and the next two give null when there
    /// is no room left.
    const Sprite* FindGlyph(const FontFace& face, int glyph, float pixels, float shift);

    /// A picture that was halved a number of times.
    const Sprite* FindPicture(const Texture& texture, int halvings);

    /// The upper left corner of a round area, or of its border if that has a width.
    const Sprite* FindCorner(int radius, int width);

    /// Forgets all sprites.
    void Clear();

    /// Binds the texture with all that was found until now.
    void Bind();

    /// The graphics library's name of the texture.
    unsigned Id() const { return m_Texture.Id(); }

private:
    /// Takes a picture whose colours are multiplied by their opacity, and what surrounds it: its edge, or nothing.
    const Sprite* Add(uint64_t key, const Picture& picture, glm::ivec2 offset, bool goesOn);
    const Sprite* Find(uint64_t key) const;

    struct Upload
    {
        glm::ivec2 Place;
        Picture Pixels;
    };

    GraphicsTexture m_Texture;
    std::unordered_map<uint64_t, Sprite> m_Sprites;
    std::vector<Upload> m_Uploads; ///< what the texture lacks
    glm::ivec2 m_Free{0};          ///< where the next sprite goes
    int m_RowEnd = 0;              ///< below the tallest sprite of its row
};
