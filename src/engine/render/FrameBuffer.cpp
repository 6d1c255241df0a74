/*
 * Manages an off-screen frame whose colours lie in a texture, or in a multisampled buffer when
 * samples are asked for. Resize has to come first, since it makes the parts that the other methods
 * use. Then Clear or Bind directs drawing here, and CopyTo or Read passes the result on.
 */
#include "engine/render/FrameBuffer.h"

#include <algorithm>
#include <epoxy/gl.h>

static void Attach(unsigned buffer, unsigned place, unsigned format, glm::ivec2 size, int samples)
{
    glBindRenderbuffer(GL_RENDERBUFFER, buffer);
    glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, format, size.x, size.y);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, place, GL_RENDERBUFFER, buffer);
}

static void AttachTexture(unsigned texture, glm::ivec2 size)
{
    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D, texture);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, size.x, size.y, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
    // The default filter expects smaller levels of the texture, which don't exist here.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
}

void FrameBuffer::Resize(glm::ivec2 size, int samples)
{
    // The parts die with the display they were made on, so even the same size needs new ones then.
    const bool isNew = !m_Parts || !m_Parts->Frame.IsAlive();
    if (!isNew && size == Size && samples == m_Samples)
        return;
    if (isNew)
        m_Parts = std::make_unique<Parts>();
    Size = size;
    // Keeps the number asked for, not the one the device allows. With 8 asked for and 4 possible,
    // the next call with 8 still counts as no change.
    m_Samples = samples;
    int mostSamples = 0;
    glGetIntegerv(GL_MAX_SAMPLES, &mostSamples);
    samples = std::min(samples, mostSamples);

    glBindFramebuffer(GL_FRAMEBUFFER, Id());
    samples > 0 ? Attach(m_Parts->Sampled.Id(), GL_COLOR_ATTACHMENT0, GL_RGBA8, size, samples)
                : AttachTexture(Colours(), size);
    // Colours and depths must have equally many samples, or the frame is incomplete and can't be
    // drawn on.
    Attach(m_Parts->Depths.Id(), GL_DEPTH_STENCIL_ATTACHMENT, GL_DEPTH24_STENCIL8, size, samples);
}

void FrameBuffer::Bind() const
{
    glBindFramebuffer(GL_FRAMEBUFFER, Id());
    // Resize binds the frame but leaves the viewport alone, so drawing needs this call too.
    glViewport(0, 0, Size.x, Size.y);
}

void FrameBuffer::Clear(const Colour& colour) const
{
    Bind();
    glClearColor(colour.r, colour.g, colour.b, colour.a);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
}

/// Tells that a part of the frame that is read isn't needed any more; else a phone writes it to its memory.
static void GiveUp(unsigned part)
{
    glInvalidateFramebuffer(GL_READ_FRAMEBUFFER, 1, &part);
}

void FrameBuffer::EndDrawing() const
{
    glBindFramebuffer(GL_READ_FRAMEBUFFER, Id());
    GiveUp(GL_DEPTH_STENCIL_ATTACHMENT);
}

void FrameBuffer::CopyTo(unsigned target, glm::ivec2 size) const
{
    // Also leaves this frame bound for reading, which the copy below relies on.
    EndDrawing();
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, target);
    glBlitFramebuffer(0, 0, Size.x, Size.y, 0, 0, size.x, size.y, GL_COLOR_BUFFER_BIT,
                      size == Size ? GL_NEAREST : GL_LINEAR);
    // Sampled colours are undefined after this, so they can be copied only once for each drawing.
    // Plain ones stay for Read and Colours.
    if (m_Samples > 0)
        GiveUp(GL_COLOR_ATTACHMENT0);
}

Picture FrameBuffer::Read() const
{
    Picture picture{Size.x, Size.y, {}};
    const std::size_t rowSize = std::size_t{4} * Size.x;
    picture.Pixels.resize(rowSize * Size.y);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, Id());
    glReadPixels(0, 0, Size.x, Size.y, GL_RGBA, GL_UNSIGNED_BYTE, picture.Pixels.data());

    // The graphics library counts rows from the bottom.
    const auto first = picture.Pixels.begin();
    // Swaps rows from the outside in: of 5 rows, 0 and 4, then 1 and 3, while 2 stays.
    for (int top = 0, bottom = Size.y - 1; top < bottom; ++top, --bottom)
        std::swap_ranges(first + top * rowSize, first + (top + 1) * rowSize, first + bottom * rowSize);
    return picture;
}
