#include "engine/render/GraphicsObject.h"

#include "engine/render/Display.h"

#include <epoxy/gl.h>

GraphicsObject::GraphicsObject(Kind kind) : m_Kind(kind), m_Display(Display::Number())
{
    switch (kind)
    {
    case Kind::Buffer:
        glGenBuffers(1, &m_Id);
        break;
    case Kind::Layout:
        glGenVertexArrays(1, &m_Id);
        break;
    case Kind::Texture:
        glGenTextures(1, &m_Id);
        break;
    case Kind::Pixels:
        glGenRenderbuffers(1, &m_Id);
        break;
    case Kind::Frame:
        glGenFramebuffers(1, &m_Id);
        break;
    case Kind::Program:
        m_Id = glCreateProgram();
        break;
    }
}

GraphicsObject::~GraphicsObject()
{
    if (!IsAlive())
        return;
    switch (m_Kind)
    {
    case Kind::Buffer:
        glDeleteBuffers(1, &m_Id);
        break;
    case Kind::Layout:
        glDeleteVertexArrays(1, &m_Id);
        break;
    case Kind::Texture:
        glDeleteTextures(1, &m_Id);
        break;
    case Kind::Pixels:
        glDeleteRenderbuffers(1, &m_Id);
        break;
    case Kind::Frame:
        glDeleteFramebuffers(1, &m_Id);
        break;
    case Kind::Program:
        glDeleteProgram(m_Id);
        break;
    }
}

bool GraphicsObject::IsAlive() const
{
    return m_Display == Display::Number();
}
