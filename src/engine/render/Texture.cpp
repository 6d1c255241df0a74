/*
 * Holds a picture from a file or from memory and gives its pixels to the sprite atlas or to a
 * texture of its own. Reading an asset finds only the size and asks the loader for the rest, so
 * the pixels are settled when they are first needed. They are stored as decoded; Reduce multiplies
 * a copy by the opacity, and both ways to the screen go through it.
 */
#include "engine/render/Texture.h"

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/render/PictureLoader.h"

#include <atomic>
#include <epoxy/gl.h>

// Numbers start at 1 and stay distinct even if textures are made on several threads; the atlas
// builds its keys from them.
static std::atomic<uint64_t> s_LastNumber;
static constexpr int SVG_SCALE = 2; ///< keeps icons sharp on screens with more pixels than units

/// The path of an asset's file below its folder, without the ending.
static std::string NameOf(std::filesystem::path file)
{
    const auto path = file.replace_extension().generic_string();
    const auto folder = "/" + std::string(AssetKind<Texture>::FOLDER) + "/";
    // Keeps folders below that of the kind, and needs that folder to be in the path.
    return path.substr(path.rfind(folder) + folder.size());
}

static bool IsSvg(const std::filesystem::path& file)
{
    return file.extension() == ".svg";
}

static std::optional<Picture> Decode(const std::filesystem::path& file, glm::ivec2 resolution)
{
    return IsSvg(file) ? Picture::ReadSvg(file, resolution) : Picture::Read(file);
}

std::shared_ptr<const Texture> AssetKind<Texture>::Read(const std::filesystem::path& file)
{
    const auto size = Picture::SizeOf(file);
    if (!size)
        throw ParseError(file.string() + ": The picture is damaged");
    const auto texture = std::make_shared<const Texture>(file, *size);
    // The task holds copies of the path and the resolution, so it doesn't reach into the texture.
    PictureLoader::Ask(texture, std::bind_front(Decode, file, texture->Resolution));
    return texture;
}

Texture::Texture(Picture picture, std::string name)
    : Name(std::move(name))
    , Size(picture.Width, picture.Height)
    , Resolution(Size)
    , Number(++s_LastNumber)
    , m_Picture(std::move(picture))
{
}

Texture::Texture(std::filesystem::path file, glm::ivec2 size)
    : Name(NameOf(file))
    , Size(size)
    , Resolution(size * (IsSvg(file) ? SVG_SCALE : 1))
    , Number(++s_LastNumber)
    , m_File(std::move(file))
{
}

const Picture& Texture::Pixels() const
{
    // Takes what the loader has, else decodes here, else settles for a transparent picture of the
    // same size. The result is kept, so a damaged file is logged once.
    if (!m_Picture)
        m_Picture = PictureLoader::Take(*this);
    if (!m_Picture)
        m_Picture = Decode(m_File, Resolution);
    if (!m_Picture)
    {
        Log::Error(m_File.string() + ": The picture is damaged");
        m_Picture = Picture{Resolution.x, Resolution.y, std::vector<uint8_t>(4ul * Resolution.x * Resolution.y)};
    }
    return *m_Picture;
}

static Picture Halve(const Picture& picture)
{
    // Of an odd side the last row or column is left out, 5 becoming 2; a side of 1 stays, and its
    // only pixel is counted twice.
    Picture half{std::max(picture.Width / 2, 1), std::max(picture.Height / 2, 1), {}};
    half.Pixels.resize(4ul * half.Width * half.Height);
    auto* next = half.Pixels.data();
    const auto row = [&](int y) { return &picture.Pixels[4ul * std::min(y, picture.Height - 1) * picture.Width]; };
    for (int y = 0; y < half.Height; ++y)
        for (int x = 0; x < half.Width; ++x)
            for (int part = 0; part < 4; ++part)
            {
                const int left = 8 * x + part;
                const int right = std::min(left + 4, 4 * (picture.Width - 1) + part);
                const auto *above = row(2 * y), *below = row(2 * y + 1);
                *next++ = static_cast<uint8_t>((above[left] + above[right] + below[left] + below[right] + 2) / 4);
            }
    return half;
}

Picture Texture::Reduce(int halvings) const
{
    auto picture = Pixels();
    auto& pixels = picture.Pixels;
    // An example is 200 at an opacity of 128, which becomes 100. This comes before halving, which
    // mixes pixels.
    for (std::size_t i = 0; i < pixels.size(); i += 4) // else transparent neighbours would tint the edges
        for (std::size_t part = i; part < i + 3; ++part)
            pixels[part] = static_cast<uint8_t>((pixels[part] * pixels[i + 3] + 127) / 255);
    for (; halvings > 0; --halvings)
        picture = Halve(picture);
    return picture;
}

void Texture::Bind() const
{
    // The pixels are uploaded only when this gives true; otherwise binding is all there is to do.
    if (!m_Texture.Bind())
        return;
    const auto picture = Reduce(0);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, picture.Width, picture.Height, 0, GL_RGBA, GL_UNSIGNED_BYTE,
                 picture.Pixels.data());
    glGenerateMipmap(GL_TEXTURE_2D);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_LINEAR);
    // Without clamping, filtering at an edge would mix in the opposite side.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
}
