#pragma once

#include "engine/render/Colour.h"
#include "engine/render/Picture.h"

#include <glm/vec2.hpp>

/// A buffer of the graphics library that a frame is drawn into. It ends with the display.
class FrameBuffer
{
public:
    /// Gives it a size in pixels and so many samples of each, as far as the device can; with 0 it holds plain pixels.
    void Resize(glm::ivec2 size, int samples);

    /// Lets what follows be drawn on all of it.
    void Bind() const;

    /// Binds it, and fills it with one colour.
    void Clear(const Colour& colour) const;

    /// Copies the frame to another buffer, stretched to its size; samples can't be stretched.
    void CopyTo(unsigned target, glm::ivec2 size) const;

    /// Gives its plain pixels.
    Picture Read() const;

    unsigned Id = 0;      ///< in the graphics library, where 0 is the window
    unsigned Colours = 0; ///< the texture that holds its plain pixels
    glm::ivec2 Size{0};

private:
    unsigned m_Sampled = 0;
    unsigned m_Depths = 0;
    int m_Samples = 0;
};
