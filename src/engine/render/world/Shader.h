#pragma once

#include "engine/render/GraphicsObject.h"

#include <glm/mat4x4.hpp>
#include <map>
#include <span>
#include <string>

/// Where shaders find each of their textures.
enum class TextureUnit
{
    Picture,
    Patterns,
    Shadow,
    Grid
};

/// Binds a texture of a kind to its unit, which is then the active one.
void BindTexture(TextureUnit unit, unsigned kind, unsigned texture);

/// Says how the bound texture of a kind is read between its pixels and beyond its edges.
void SetSampling(unsigned kind, unsigned filter, unsigned wrap);

/// A program of the graphics library, from a file in `assets/shaders/`. It is built when it is first used.
class Shader
{
public:
    static constexpr std::size_t MOST_BONES = 24;

    /// Some names are defined in it.
    explicit Shader(std::string_view file, std::initializer_list<std::string_view> names = {});

    /// Lets it draw what follows; raises an error with the compiler's words when it's broken.
    void Use() const;

    /// Sets one of its values while it is in use. The name is a literal.
    void Set(std::string_view name, float value) const;
    void Set(std::string_view name, const glm::vec3& value) const;
    void Set(std::string_view name, const glm::vec4& value) const;
    void Set(std::string_view name, std::span<const glm::mat4> values) const;

    /// Draws the square whose corners it makes up itself.
    void DrawSquare() const;

private:
    void Build() const;
    int Find(std::string_view name) const;

    const std::string m_File;
    std::string m_Definitions;
    GraphicsObject m_Program{GraphicsObject::Kind::Program};
    mutable bool m_IsBuilt = false;
    mutable std::map<std::string_view, int> m_Places;
};
