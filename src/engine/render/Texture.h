#pragma once

#include "engine/render/Picture.h"
#include "engine/scene/Resources.h"

/// A picture that can be drawn. It needs a display only then.
class Texture
{
public:
    explicit Texture(Picture picture, std::string name = {});
    ~Texture();
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    /// The asset's path below its folder; empty when it was made at run time.
    const std::string Name;

    /// The picture itself.
    const Picture Pixels;

private:
    friend class Painter;

    mutable unsigned m_Id = 0; ///< the graphics library's, from the first drawing on
};

template <> struct AssetKind<Texture>
{
    static constexpr std::string_view FOLDER = "pictures";
    static constexpr std::string_view ENDINGS[] = {".svg", ".png", ".jpg"};
    static std::shared_ptr<const Texture> Read(const std::filesystem::path& file);
};
