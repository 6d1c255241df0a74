#pragma once

#include "engine/render/Colour.h"
#include "engine/render/GraphicsObject.h"
#include "engine/render/Picture.h"

#include <glm/vec2.hpp>
#include <memory>

/// A buffer of the graphics library that a frame is drawn into.
class FrameBuffer
{
public:
    /// Gives it a size in pixels and so many samples of each, as far as the device can; with 0 it holds plain pixels.
    void Resize(glm::ivec2 size, int samples);

    /// Lets what follows be drawn on all of it.
    void Bind() const;

    /// Binds it, and fills it with one colour.
    void Clear(const Colour& colour) const;

    /// Gives up all but its colours, once it is drawn.
    void EndDrawing() const;

    /// Copies the frame to another buffer, stretched to its size; samples can't be stretched.
    void CopyTo(unsigned target, glm::ivec2 size) const;

    /// Gives its plain pixels.
    Picture Read() const;

    /// What the graphics library calls it, and the texture that holds its plain pixels.
    unsigned Id() const { return m_Parts->Frame.Id(); }
    unsigned Colours() const { return m_Parts->Colours.Id(); }

    glm::ivec2 Size{0};

private:
    struct Parts
    {
        GraphicsObject Frame{GraphicsObject::Kind::Frame};
        GraphicsObject Colours{GraphicsObject::Kind::Texture};
        GraphicsObject Sampled{GraphicsObject::Kind::Pixels};
        GraphicsObject Depths{GraphicsObject::Kind::Pixels};
    };

    std::unique_ptr<Parts> m_Parts;
    int m_Samples = 0;
};
