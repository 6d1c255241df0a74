/*
 * Ties the names of OpenGL objects to the display they were made on, and builds shader programs.
 * The constructor notes the number of the current display along with the new name, and the
 * destructor deletes the name only while that number still holds. BuildProgram compiles one source
 * twice, once for each kind of shader, and links both into a program that the caller has already
 * made.
 */
#include "engine/render/GraphicsObject.h"

#include "engine/base/Errors.h"
#include "engine/render/Display.h"

#include <epoxy/gl.h>

static constexpr std::size_t LONGEST_LOG = 2000;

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
    // After a change of display the name may belong to another object of the new one, so it is
    // left alone.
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

/// Gives what the compiler has to say.
static std::string AddShader(unsigned program, unsigned kind, const std::string& source)
{
    // The version has to be the first line of a shader, so VERTEX is defined between it and the
    // source.
    const char* texts[] = {"#version 300 es\n", kind == GL_VERTEX_SHADER ? "#define VERTEX\n" : "", source.c_str()};
    const unsigned shader = glCreateShader(kind);
    glShaderSource(shader, std::size(texts), texts, nullptr);
    glCompileShader(shader);
    // Starts empty, so that it is a valid text even if nothing is written to it.
    char log[LONGEST_LOG] = "";
    glGetShaderInfoLog(shader, sizeof log, nullptr, log);
    glAttachShader(program, shader);
    glDeleteShader(shader); // once the program goes
    return log;
}

void BuildProgram(const GraphicsObject& program, const std::string& name, const std::string& source)
{
    auto log = AddShader(program.Id(), GL_VERTEX_SHADER, source);
    log += AddShader(program.Id(), GL_FRAGMENT_SHADER, source);
    glLinkProgram(program.Id());
    // A shader that didn't compile makes linking fail too, so this one check covers all three
    // steps.
    int isLinked = 0;
    glGetProgramiv(program.Id(), GL_LINK_STATUS, &isLinked);
    if (!isLinked)
        throw Error("The graphics library can't build the shader '" + name + "': " + log);
}
