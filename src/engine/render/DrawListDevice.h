#pragma once

struct ImDrawData;

/// Draws lists of triangles on the frame. The lists name a texture by the address of the `Texture`, which must live
/// until then.
class DrawListDevice
{
public:
    /// Needs a display.
    DrawListDevice();
    ~DrawListDevice();
    DrawListDevice(const DrawListDevice&) = delete;
    DrawListDevice& operator=(const DrawListDevice&) = delete;

    /// Draws all lists; triangles without a texture take this one of the graphics library.
    void Draw(const ImDrawData& data, unsigned plainTexture = 0);

private:
    unsigned m_Program = 0;
    unsigned m_Layout = 0; ///< of the vertices
    unsigned m_Vertices = 0;
    unsigned m_Indices = 0;
    int m_Surface = -1; ///< where the shader takes the surface that is drawn on
    const int m_Display;
};
