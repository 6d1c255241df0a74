/*
 * Packs small pictures into one square texture and remembers where each lies, under a 64-bit key
 * that tells what it shows. A lookup makes a missing sprite, queues its pixels and gives its place
 * at once; the pixels reach the texture with the next Bind, which has to come before drawing. Null
 * means that the texture is full, until Clear empties it. Pointers to sprites outlast the adding
 * of others, but not Clear.
 */
#include "engine/render/SpriteAtlas.h"

#include "engine/render/FontFace.h"
#include "engine/render/Texture.h"

#include <cmath>
#include <epoxy/gl.h>
#include <glm/geometric.hpp>

static constexpr float SIZES = 2;           ///< of glyphs, for each pixel in an em
static constexpr float LARGEST_GLYPH = 160; ///< in pixels of an em; beyond it glyphs are stretched

// What a sprite shows stands in the upper bits of its key.
static constexpr uint64_t GLYPH = uint64_t{1} << 62;
static constexpr uint64_t PICTURE = uint64_t{2} << 62;
static constexpr uint64_t CORNER = uint64_t{3} << 62;

/// A white picture of this coverage.
static Picture Whiten(glm::ivec2 size, std::span<const uint8_t> coverage)
{
    // All four channels hold the coverage, as white multiplied by its opacity is the opacity
    // itself.
    Picture picture{size.x, size.y, {}};
    picture.Pixels.reserve(4 * coverage.size());
    for (const auto covered : coverage)
        picture.Pixels.insert(picture.Pixels.end(), 4, covered);
    return picture;
}

/// Bright strokes on a dark ground look thinner than they are, so half covered pixels take more than half the light.
static std::array<uint8_t, 256> MakeStrengths()
{
    // A power below one lifts the middle and leaves the ends: 128 becomes 152, while 0 and 255
    // stay.
    constexpr float GAMMA = 0.75f;
    std::array<uint8_t, 256> strengths{};
    for (std::size_t i = 0; i < strengths.size(); ++i)
        strengths[i] = static_cast<uint8_t>(std::lround(255 * std::pow(i / 255.0f, GAMMA)));
    return strengths;
}

float SpriteAtlas::Round(float pixels)
{
    // With two sizes to a pixel 13.3 gives 13.5, so that nearly equal sizes share their glyphs.
    return std::clamp(std::round(pixels * SIZES) / SIZES, 1.0f, LARGEST_GLYPH);
}

const Sprite* SpriteAtlas::FindGlyph(const FontFace& face, int glyph, float pixels, float shift)
{
    // The step has two bits of the key, so the shift must be from 0 to below 1: 0.3 gives step 1
    // and is drawn at 0.25.
    const auto step = static_cast<uint64_t>(shift / SHIFT);
    const auto size = static_cast<uint64_t>(pixels * SIZES);
    const auto key = GLYPH | face.Number << 48 | static_cast<uint64_t>(glyph) << 16 | size << 2 | step;
    if (const auto* known = Find(key))
        return known;

    static const auto s_Strengths = MakeStrengths();
    auto drawn = face.Draw(glyph, pixels, static_cast<float>(step) * SHIFT);
    for (auto& covered : drawn.Coverage)
        covered = s_Strengths[covered];
    return Add(key, Whiten(drawn.Size, drawn.Coverage), drawn.Offset, false);
}

const Sprite* SpriteAtlas::FindPicture(const Texture& texture, int halvings)
{
    const auto key = PICTURE | texture.Number << 8 | halvings;
    const auto* known = Find(key);
    return known ? known : Add(key, texture.Reduce(halvings), {}, true);
}

const Sprite* SpriteAtlas::FindCorner(int radius, int width)
{
    const auto key = CORNER | static_cast<uint64_t>(radius) << 16 | width;
    if (const auto* known = Find(key))
        return known;

    std::vector<uint8_t> coverage;
    for (int y = 0; y < radius; ++y)
        for (int x = 0; x < radius; ++x)
        {
            // Counts inwards from the rim. With a radius of 10, a pixel whose centre is 10 away
            // gets 0.5 and is half covered; with a border of 2 so is one 8 away, as 3 - 2.5 is
            // left.
            const float inside = radius + 0.5f - glm::length(glm::vec2(radius - x, radius - y) - 0.5f);
            const float covered = std::min(inside, width > 0 ? width + 1 - inside : 1);
            coverage.push_back(static_cast<uint8_t>(std::lround(255 * std::clamp(covered, 0.0f, 1.0f))));
        }
    return Add(key, Whiten(glm::ivec2(radius), coverage), {}, true);
}

const Sprite* SpriteAtlas::Find(uint64_t key) const
{
    const auto known = m_Sprites.find(key);
    return known == m_Sprites.end() ? nullptr : &known->second;
}

const Sprite* SpriteAtlas::Add(uint64_t key, const Picture& picture, glm::ivec2 offset, bool goesOn)
{
    // A frame of one pixel keeps neighbours from shining through where sprites are stretched or turned.
    const glm::ivec2 size(picture.Width, picture.Height);
    const auto framed = size + 2;
    // The empty sprite is kept under its key, so that it isn't taken for a full atlas.
    if (picture.Pixels.empty() || std::max(framed.x, framed.y) > SIDE)
        return &m_Sprites[key]; // nothing is to be seen
    if (m_Free.x + framed.x > SIDE)
        m_Free = {0, m_RowEnd};
    if (m_Free.y + framed.y > SIDE)
        return nullptr;

    Picture pixels{framed.x, framed.y, std::vector<uint8_t>(std::size_t{4} * framed.x * framed.y)};
    auto to = pixels.Pixels.begin();
    for (int y = -1; y <= size.y; ++y)
        for (int x = -1; x <= size.x; ++x, to += 4)
        {
            const auto near = glm::clamp(glm::ivec2(x, y), glm::ivec2(0), size - 1);
            if (goesOn || near == glm::ivec2(x, y))
                std::copy_n(picture.Pixels.begin() + 4 * (near.y * size.x + near.x), 4, to);
        }
    // The frame is uploaded too and covers what lay there before a Clear; the sprite's own place
    // leaves it out.
    m_Uploads.push_back({m_Free, std::move(pixels)});
    const Sprite sprite{m_Free + 1, size, offset};
    m_Free.x += framed.x;
    m_RowEnd = std::max(m_RowEnd, m_Free.y + framed.y);
    return &m_Sprites.emplace(key, sprite).first->second;
}

void SpriteAtlas::Clear()
{
    m_Sprites.clear();
    m_Uploads.clear();
    m_Free = {0, 0};
    m_RowEnd = 0;
    // Being the first, it fills texels 0 to 3 both ways with its frame, and WHITE at 2 is their
    // middle.
    Add(0, Picture{2, 2, std::vector<uint8_t>(16, 255)}, {}, true);
}

void SpriteAtlas::Bind()
{
    if (m_Texture.Bind())
    {
        glTexStorage2D(GL_TEXTURE_2D, 1, GL_RGBA8, SIDE, SIDE);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    }
    for (const auto& [place, pixels] : m_Uploads)
        glTexSubImage2D(GL_TEXTURE_2D, 0, place.x, place.y, pixels.Width, pixels.Height, GL_RGBA, GL_UNSIGNED_BYTE,
                        pixels.Pixels.data());
    m_Uploads.clear();
}
