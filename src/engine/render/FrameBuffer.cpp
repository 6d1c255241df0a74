#include "engine/render/FrameBuffer.h"

#include <algorithm>
#include <epoxy/gl.h>

static void Attach(unsigned buffer, unsigned place, unsigned format, glm::ivec2 size, int samples)
{
    glBindRenderbuffer(GL_RENDERBUFFER, buffer);
    glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, format, size.x, size.y);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, place, GL_RENDERBUFFER, buffer);
}

void FrameBuffer::Resize(glm::ivec2 size, int samples)
{
    if (!Id)
    {
        glGenFramebuffers(1, &Id);
        glGenRenderbuffers(1, &m_Colours);
        glGenRenderbuffers(1, &m_Depths);
    }
    int mostSamples = 0;
    glGetIntegerv(GL_MAX_SAMPLES, &mostSamples);
    samples = std::min(samples, mostSamples);

    Size = size;
    glBindFramebuffer(GL_FRAMEBUFFER, Id);
    Attach(m_Colours, GL_COLOR_ATTACHMENT0, GL_RGB8, size, samples);
    Attach(m_Depths, GL_DEPTH_STENCIL_ATTACHMENT, GL_DEPTH24_STENCIL8, size, samples);
}

void FrameBuffer::CopyTo(unsigned target, glm::ivec2 size) const
{
    glBindFramebuffer(GL_READ_FRAMEBUFFER, Id);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, target);
    glBlitFramebuffer(0, 0, Size.x, Size.y, 0, 0, size.x, size.y, GL_COLOR_BUFFER_BIT,
                      size == Size ? GL_NEAREST : GL_LINEAR);
}
