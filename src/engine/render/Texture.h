#pragma once

#include "engine/render/GraphicsTexture.h"
#include "engine/render/Picture.h"
#include "engine/scene/Resources.h"

#include <glm/vec2.hpp>

/// A picture that can be drawn. It needs a display only then, and one from a file is decoded only then.
class Texture
{
public:
    /// Of a picture that was made or fetched at run time.
    explicit Texture(Picture picture, std::string name = {});

    /// Of an asset's file that states this size.
    Texture(std::filesystem::path file, glm::ivec2 size);

    /// The picture itself. A file that turns out to be damaged gives an error in the log, and a blank one.
    const Picture& Pixels() const;

    /// Binds it for drawing, with its colours multiplied by their opacity.
    void Bind() const;

    /// The picture with its colours multiplied by their opacity, and its sides halved so many times.
    Picture Reduce(int halvings) const;

    /// The asset's path below its folder; empty when it was made at run time.
    const std::string Name;

    const glm::vec2 Size;        ///< in units of a canvas
    const glm::ivec2 Resolution; ///< in pixels, of which some pictures have more than one for each unit

    const uint64_t Number; ///< tells textures apart, also from those that are gone

private:
    std::filesystem::path m_File;
    mutable std::optional<Picture> m_Picture;
    mutable GraphicsTexture m_Texture;
};

template <> struct AssetKind<Texture>
{
    static constexpr std::string_view FOLDER = "pictures";
    static constexpr std::string_view ENDINGS[] = {".svg", ".png", ".jpg"};
    static std::shared_ptr<const Texture> Read(const std::filesystem::path& file);
};
