#include "engine/render/world/Mesh.h"

#include "engine/base/Errors.h"
#include "engine/model/Model.h"
#include "engine/render/Graphics.h"

#include <epoxy/gl.h>
#include <numeric>

namespace
{

struct MeshVertex
{
    glm::vec3 Position;
    glm::vec3 Normal;
    glm::vec4 Look; ///< the colour, and the gloss or below 0 the glow
    float Bone;
    float Shade;
    float Pattern;
};

template <class T>
void Upload(unsigned kind, const GraphicsObject& buffer, const std::vector<T>& values, unsigned use = GL_STATIC_DRAW)
{
    glBindBuffer(kind, buffer.Id());
    glBufferData(kind, values.size() * sizeof(T), values.data(), use);
}

/// Draws the triangles of so many indices in the bound buffer.
void DrawBound(std::size_t count)
{
    constexpr std::size_t PORTION = 3 * Graphics::PORTION;
    for (std::size_t first = 0; first < count; first += PORTION)
    {
        const auto size = static_cast<int>(std::min(count - first, PORTION));
        glDrawElements(GL_TRIANGLES, size, GL_UNSIGNED_INT, reinterpret_cast<const void*>(first * sizeof(uint32_t)));
        Graphics::CountDrawCall(size / 3);
    }
}

}

void DescribeVertices(std::initializer_list<int> counts)
{
    const int size = std::accumulate(counts.begin(), counts.end(), 0) * sizeof(float);
    std::size_t offset = 0;
    for (unsigned value = 0; const int count : counts)
    {
        glEnableVertexAttribArray(value);
        glVertexAttribPointer(value++, count, GL_FLOAT, false, size, reinterpret_cast<const void*>(offset));
        offset += count * sizeof(float);
    }
}

Mesh::Mesh(const Model& model, const Skin* skin) : m_Count(model.Indices.size())
{
    std::vector<const Material*> materials;
    for (const auto& own : model.Materials)
    {
        materials.push_back(skin ? &skin->Of(own) : &own);
        m_IsPatterned |= materials.back()->Pattern != MaterialPattern::Plain;
    }

    glBindVertexArray(m_Layout.Id());
    glBindBuffer(GL_ARRAY_BUFFER, m_Vertices.Id());
    const auto size = static_cast<long>(model.Vertices.size() * sizeof(MeshVertex)); // too much to copy it twice
    glBufferData(GL_ARRAY_BUFFER, size, nullptr, GL_STATIC_DRAW);
    auto* next = static_cast<MeshVertex*>(glMapBufferRange(GL_ARRAY_BUFFER, 0, size, GL_MAP_WRITE_BIT));
    if (!next && size > 0)
        throw Error("There is no graphics memory left");
    for (const auto& vertex : model.Vertices)
    {
        const auto& material = *materials.at(static_cast<std::size_t>(vertex.Material));
        const glm::vec4 look(material.Is.Light, material.Glow > 0 ? -material.Glow : material.Gloss);
        const auto pattern = static_cast<float>(material.Pattern);
        *next++ = {vertex.Position, vertex.Normal, look, vertex.Bone, vertex.Shade, pattern};
    }
    glUnmapBuffer(GL_ARRAY_BUFFER);
    Upload(GL_ELEMENT_ARRAY_BUFFER, m_Indices, model.Indices);
    DescribeVertices({3, 3, 4, 3});
}

void Mesh::Draw() const
{
    glBindVertexArray(m_Layout.Id());
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, m_Indices.Id());
    DrawBound(m_Count);
}

void Mesh::Draw(const std::vector<uint32_t>& indices) const
{
    glBindVertexArray(m_Layout.Id());
    Upload(GL_ELEMENT_ARRAY_BUFFER, m_Chosen, indices, GL_STREAM_DRAW);
    DrawBound(indices.size());
}
