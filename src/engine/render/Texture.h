#pragma once

#include "engine/render/GraphicsTexture.h"
#include "engine/render/Picture.h"
#include "engine/scene/Resources.h"

#include <glm/vec2.hpp>

/// A picture that can be drawn. It needs a display only then.
class Texture
{
public:
    /// Some pictures have more than a pixel for each unit of their size.
    explicit Texture(Picture picture, std::string name = {}, int pixelsPerUnit = 1);

    /// Binds it for drawing, with its colours multiplied by their opacity.
    void Bind() const;

    /// The picture with its colours multiplied by their opacity, and its sides halved so many times.
    Picture Reduce(int halvings) const;

    /// The asset's path below its folder; empty when it was made at run time.
    const std::string Name;

    /// The picture itself.
    const Picture Pixels;

    const glm::vec2 Size; ///< in units of a canvas

    const uint64_t Number; ///< tells textures apart, also from those that are gone

private:
    mutable GraphicsTexture m_Texture;
};

template <> struct AssetKind<Texture>
{
    static constexpr std::string_view FOLDER = "pictures";
    static constexpr std::string_view ENDINGS[] = {".svg", ".png", ".jpg"};
    static std::shared_ptr<const Texture> Read(const std::filesystem::path& file);
};
