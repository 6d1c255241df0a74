#include "engine/render/world/SpritePainter.h"

#include "engine/render/Graphics.h"
#include "engine/render/Texture.h"
#include "engine/render/world/Mesh.h"

#include <epoxy/gl.h>

SpritePainter::SpritePainter()
{
    glBindVertexArray(m_Layout.Id());
    glBindBuffer(GL_ARRAY_BUFFER, m_Vertices.Id());
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, m_Indices.Id());
    DescribeVertices({3, 2, 4, 3});
}

void SpritePainter::Draw(const WorldDrawing::Sign& sign) const
{
    BindTexture(TextureUnit::Picture, GL_TEXTURE_2D, 0);
    sign.Picture->Bind();
    Draw(m_Pictures, sign.Square);
}

template <class T> static void Upload(unsigned kind, const std::vector<T>& values)
{
    glBufferData(kind, values.size() * sizeof(T), values.data(), GL_STREAM_DRAW);
}

void SpritePainter::Draw(const Shader& shader, const SpriteList& sprites) const
{
    const int count = static_cast<int>(sprites.Indices.size());
    if (count == 0)
        return;
    shader.Use();
    glBindVertexArray(m_Layout.Id());
    glBindBuffer(GL_ARRAY_BUFFER, m_Vertices.Id());
    Upload(GL_ARRAY_BUFFER, sprites.Vertices);
    Upload(GL_ELEMENT_ARRAY_BUFFER, sprites.Indices);
    glDrawElements(GL_TRIANGLES, count, GL_UNSIGNED_INT, nullptr);
    Graphics::CountDrawCall(count / 3);
}
