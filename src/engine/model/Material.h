#pragma once

#include "engine/base/Enumeration.h"
#include "engine/scene/Resources.h"

#include <map>

/// How much red, green and blue light something gives back; data writes it as the screen shows it, `RRGGBB`.
struct Rgb
{
    /// Reads `RRGGBB`.
    static std::optional<Rgb> Parse(std::string_view text);

    /// The colour as `RRGGBB`.
    std::string ToText() const;

    glm::vec3 Light{1};
};

/// What is painted on a material, by the place in the world.
enum class MaterialPattern
{
    Plain,
    Ribs,
    Slabs,
    Boards,
    Blocks,
    Bricks,
    Stripes
};
ENUMERATION(MaterialPattern, Plain, Ribs, Slabs, Boards, Blocks, Bricks, Stripes)

/// What a material is like to whatever hits it.
enum class MaterialSurface
{
    Stone,
    Wood,
    Metal
};
ENUMERATION(MaterialSurface, Stone, Wood, Metal)

/// What a part of a model is made of.
struct Material
{
    /// The material of this name in the settings asset `Materials`, or null; on any thread.
    static const Material* Find(std::string_view name);

    std::string Name;
    Rgb Is;
    float Gloss = 0; ///< from 0 to 1
    float Glow = 0;  ///< how many times its colour it gives off by itself
    MaterialPattern Pattern = MaterialPattern::Plain;
    MaterialSurface Surface = MaterialSurface::Stone;

    DESCRIBE(Material, Is, Gloss, Glow, Pattern, Surface)
};

/// Other looks for some materials of a model.
struct Skin
{
    /// What a material looks like in this skin.
    const Material& Of(const Material& material) const;

    std::map<std::string, Material, std::less<>> Materials;
};

/// A skin's file maps the names of materials to what takes their place.
template <> struct AssetKind<Skin>
{
    static constexpr std::string_view FOLDER = "skins";
    static constexpr std::string_view ENDINGS[] = {".yaml"};
    static std::shared_ptr<const Skin> Read(const std::filesystem::path& file);
};
