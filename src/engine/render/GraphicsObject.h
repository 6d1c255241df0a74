#pragma once

#include <string>

/// Something that the graphics library holds for us. It needs a display, and ends with it at the latest.
class GraphicsObject
{
public:
    enum class Kind
    {
        Buffer,
        Layout, ///< of vertices
        Texture,
        Pixels, ///< of a frame, which no shader reads
        Frame,
        Program
    };

    explicit GraphicsObject(Kind kind);
    ~GraphicsObject();
    GraphicsObject(const GraphicsObject&) = delete;
    GraphicsObject& operator=(const GraphicsObject&) = delete;

    /// Whether the display that it belongs to is still there.
    bool IsAlive() const;

    unsigned Id() const { return m_Id; }

private:
    const Kind m_Kind;
    const int m_Display;
    unsigned m_Id = 0;
};

/// Builds a program from the source of both its shaders; that of the vertices has VERTEX defined. Raises an error with
/// the compiler's words when it's broken.
void BuildProgram(const GraphicsObject& program, const std::string& name, const std::string& source);
