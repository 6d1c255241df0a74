#include "engine/render/GraphicsTexture.h"

#include "engine/render/Display.h"

#include <epoxy/gl.h>

GraphicsTexture::~GraphicsTexture()
{
    if (m_Id && m_Display == Display::Number())
        glDeleteTextures(1, &m_Id);
}

bool GraphicsTexture::Bind()
{
    const bool isNew = !m_Id || m_Display != Display::Number();
    if (isNew)
    {
        glGenTextures(1, &m_Id);
        m_Display = Display::Number();
    }
    glBindTexture(GL_TEXTURE_2D, m_Id);
    return isNew;
}
