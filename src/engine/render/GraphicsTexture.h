#pragma once

#include "engine/render/GraphicsObject.h"

#include <optional>

/// A texture of the graphics library, made when it is first bound to a display.
class GraphicsTexture
{
public:
    /// Binds it; tells whether it is new, and so has no pixels yet.
    bool Bind();

    unsigned Id() const { return m_Texture->Id(); }

private:
    std::optional<GraphicsObject> m_Texture;
};
