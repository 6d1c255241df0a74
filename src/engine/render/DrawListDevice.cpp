/*
 * Draws the triangle lists of Dear ImGui with one shader program. Draw makes the parts on first
 * use or for a new display, sets the state that all lists share, then uploads each list and goes
 * through its commands. Each command brings its own clip rectangle, texture and first vertex.
 */
#include "engine/render/DrawListDevice.h"

#include "engine/render/Texture.h"

#include <cmath>
#include <epoxy/gl.h>
#include <imgui.h>

// One text holds both stages, told apart by VERTEX. List positions count downwards from the upper
// left corner, so y is flipped: on a surface of 800 by 600 at the origin, (400, 150) becomes (0,
// 0.5). The colour is multiplied by its opacity here because the blending in Draw adds it as it
// is.
static constexpr const char* SHADER = R"(
#ifdef VERTEX
uniform highp vec4 u_Surface; // upper left corner and size
layout(location = 0) in highp vec2 i_Position;
layout(location = 1) in highp vec2 i_Place;
layout(location = 2) in lowp vec4 i_Colour;
out highp vec2 v_Place;
out lowp vec4 v_Colour;
void main()
{
    highp vec2 place = (i_Position - u_Surface.xy) / u_Surface.zw;
    gl_Position = vec4(2.0 * place.x - 1.0, 1.0 - 2.0 * place.y, 0.0, 1.0);
    v_Place = i_Place;
    v_Colour = vec4(i_Colour.rgb * i_Colour.a, i_Colour.a);
}
#else
uniform lowp sampler2D u_Texture;
in highp vec2 v_Place;
in lowp vec4 v_Colour;
out lowp vec4 o_Colour;
void main()
{
    o_Colour = v_Colour * texture(u_Texture, v_Place, -0.5); // else small icons blur
}
#endif
)";

DrawListDevice::Parts::Parts()
{
    BuildProgram(Program, "Flat", SHADER);
    Surface = glGetUniformLocation(Program.Id(), "u_Surface");

    glBindVertexArray(Layout.Id());
    for (unsigned attribute = 0; attribute < 3; ++attribute)
        glEnableVertexAttribArray(attribute);
    // The layout remembers this binding and the enabled attributes, so Draw binds the layout and
    // needs no separate call for the indices. The vertex buffer isn't remembered that way.
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, Indices.Id());
}

/// Tells where the vertices that count from 0 begin.
static void SetFirstVertex(unsigned first)
{
    const auto set = [&](unsigned attribute, int size, unsigned type, std::size_t offset) {
        // OpenGL ES 3.0 can't add a base to the indices of a draw call, so the attributes' start
        // moves instead: with vertices of 20 bytes, a first vertex of 100 starts at byte 2000.
        const auto* place = reinterpret_cast<const void*>(first * sizeof(ImDrawVert) + offset);
        // Only the colour's bytes are normalised, so that 255 arrives in the shader as 1.
        glVertexAttribPointer(attribute, size, type, type == GL_UNSIGNED_BYTE, sizeof(ImDrawVert), place);
    };
    set(0, 2, GL_FLOAT, offsetof(ImDrawVert, pos));
    set(1, 2, GL_FLOAT, offsetof(ImDrawVert, uv));
    set(2, 4, GL_UNSIGNED_BYTE, offsetof(ImDrawVert, col));
}

/// Lets only what lies in a rectangle of the list be drawn; false when that is nothing.
static bool SetClip(const ImVec4& clip, const ImDrawData& data)
{
    const auto scale = data.FramebufferScale;
    const auto toPixel = [](float place) { return static_cast<int>(std::lround(place)); };
    const int left = toPixel((clip.x - data.DisplayPos.x) * scale.x);
    const int right = toPixel((clip.z - data.DisplayPos.x) * scale.x);
    // The scissor counts from the bottom, so the edges change places. With a height of 600 and a
    // scale of 2, a clip from y 100 to 200 gives bottom 800 and top 1000.
    const int bottom = toPixel((data.DisplayPos.y + data.DisplaySize.y - clip.w) * scale.y);
    const int top = toPixel((data.DisplayPos.y + data.DisplaySize.y - clip.y) * scale.y);
    if (right <= left || top <= bottom)
        return false;
    glScissor(left, bottom, right - left, top - bottom);
    return true;
}

static void Draw(const ImDrawList& list, const ImDrawData& data, unsigned plainTexture)
{
    // New contents for each list: offsets in its commands count from its own first vertex and
    // index.
    glBufferData(GL_ARRAY_BUFFER, list.VtxBuffer.size_in_bytes(), list.VtxBuffer.Data, GL_STREAM_DRAW);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, list.IdxBuffer.size_in_bytes(), list.IdxBuffer.Data, GL_STREAM_DRAW);
    for (const auto& command : list.CmdBuffer)
    {
        if (command.ElemCount == 0 || !SetClip(command.ClipRect, data))
            continue;
        if (const auto* texture = static_cast<const Texture*>(command.GetTexID()))
            texture->Bind();
        else
            glBindTexture(GL_TEXTURE_2D, plainTexture);
        SetFirstVertex(command.VtxOffset);
        constexpr auto INDEX = sizeof(ImDrawIdx) == 2 ? GL_UNSIGNED_SHORT : GL_UNSIGNED_INT;
        glDrawElements(GL_TRIANGLES, static_cast<int>(command.ElemCount), INDEX,
                       reinterpret_cast<const void*>(command.IdxOffset * sizeof(ImDrawIdx)));
    }
}

void DrawListDevice::Draw(const ImDrawData& data, unsigned plainTexture)
{
    // Must come before any use of m_Parts; emplace also drops the parts of a display that is gone.
    if (!IsAlive())
        m_Parts.emplace();
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_CULL_FACE);
    glEnable(GL_SCISSOR_TEST);
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glActiveTexture(GL_TEXTURE0);
    glUseProgram(m_Parts->Program.Id());
    glUniform4f(m_Parts->Surface, data.DisplayPos.x, data.DisplayPos.y, data.DisplaySize.x, data.DisplaySize.y);
    glBindVertexArray(m_Parts->Layout.Id());
    glBindBuffer(GL_ARRAY_BUFFER, m_Parts->Vertices.Id());
    // The member hides the free function of this name, hence the colons.
    for (int i = 0; i < data.CmdListsCount; ++i)
        ::Draw(*data.CmdLists[i], data, plainTexture);
    glBindVertexArray(0);
    glDisable(GL_SCISSOR_TEST); // it would also hold back the background of the next frame
}
