#pragma once

#include "engine/render/GraphicsObject.h"

#include <optional>

struct ImDrawData;

/// Draws lists of triangles on the frame. The lists name a texture by the address of the `Texture`, which must live
/// until then.
class DrawListDevice
{
public:
    /// Whether the display that it drew on last is still there; the next drawing makes all anew for another one.
    bool IsAlive() const { return m_Parts && m_Parts->Program.IsAlive(); }

    /// Draws all lists; triangles without a texture take this one of the graphics library.
    void Draw(const ImDrawData& data, unsigned plainTexture = 0);

private:
    struct Parts
    {
        Parts();

        GraphicsObject Program{GraphicsObject::Kind::Program};
        GraphicsObject Layout{GraphicsObject::Kind::Layout};
        GraphicsObject Vertices{GraphicsObject::Kind::Buffer};
        GraphicsObject Indices{GraphicsObject::Kind::Buffer};
        int Surface = -1; ///< where the shader takes the surface that is drawn on
    };

    std::optional<Parts> m_Parts;
};
