/*
 * Makes the texture anew whenever the display of the old one is gone.
 */
#include "engine/render/GraphicsTexture.h"

#include <epoxy/gl.h>

bool GraphicsTexture::Bind()
{
    const bool isNew = !m_Texture || !m_Texture->IsAlive();
    if (isNew)
        m_Texture.emplace(GraphicsObject::Kind::Texture);
    glBindTexture(GL_TEXTURE_2D, m_Texture->Id());
    return isNew;
}
