#pragma once

#include "engine/render/GraphicsObject.h"

struct ImDrawData;

/// Draws lists of triangles on the frame. The lists name a texture by the address of the `Texture`, which must live
/// until then.
class DrawListDevice
{
public:
    /// Needs a display.
    DrawListDevice();

    /// Whether the display that it was made for is still there.
    bool IsAlive() const { return m_Program.IsAlive(); }

    /// Draws all lists; triangles without a texture take this one of the graphics library.
    void Draw(const ImDrawData& data, unsigned plainTexture = 0);

private:
    GraphicsObject m_Program{GraphicsObject::Kind::Program};
    GraphicsObject m_Layout{GraphicsObject::Kind::Layout};
    GraphicsObject m_Vertices{GraphicsObject::Kind::Buffer};
    GraphicsObject m_Indices{GraphicsObject::Kind::Buffer};
    int m_Surface = -1; ///< where the shader takes the surface that is drawn on
};
