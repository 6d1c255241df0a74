#pragma once

/// A texture of the graphics library. It is made when first bound, and ends with the display at the latest.
class GraphicsTexture
{
public:
    GraphicsTexture() = default;
    ~GraphicsTexture();
    GraphicsTexture(const GraphicsTexture&) = delete;
    GraphicsTexture& operator=(const GraphicsTexture&) = delete;

    /// Binds it; tells whether it is new, and so has no pixels yet.
    bool Bind();

    unsigned Id() const { return m_Id; }

private:
    unsigned m_Id = 0;
    int m_Display = 0; ///< the number of the display that it belongs to
};
