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

void SpritePainter::Draw(const Shader& shader, const SpriteList& sprites) const
{
    const std::span vertices(sprites.Vertices);
    const std::span indices(sprites.Indices);
    const int count = static_cast<int>(indices.size());
    if (count == 0)
        return;
    shader.Use();
    glBindVertexArray(m_Layout.Id());
    glBindBuffer(GL_ARRAY_BUFFER, m_Vertices.Id());
    glBufferData(GL_ARRAY_BUFFER, vertices.size_bytes(), vertices.data(), GL_STREAM_DRAW);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, indices.size_bytes(), indices.data(), GL_STREAM_DRAW);
    glDrawElements(GL_TRIANGLES, count, GL_UNSIGNED_INT, nullptr);
    Graphics::CountDrawCall(count / 3);
}
