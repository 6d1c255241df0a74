#pragma once

#include "engine/render/GraphicsObject.h"

#include <cstdint>
#include <initializer_list>
#include <vector>

struct Model;
struct Skin;

/// Tells the bound layout that vertices in the bound buffer consist of values with so many numbers each.
void DescribeVertices(std::initializer_list<int> counts);

/// The triangles of a model in the colours of a skin, ready to be drawn.
class Mesh
{
public:
    /// Without a skin it has the model's own colours.
    Mesh(const Model& model, const Skin* skin);

    /// Draws all triangles with the shader that is in use, or those of some indices in their order.
    void Draw() const;
    void Draw(const std::vector<uint32_t>& indices) const;

    /// Whether any of its materials has a pattern.
    bool IsPatterned() const { return m_IsPatterned; }

private:
    GraphicsObject m_Layout{GraphicsObject::Kind::Layout};
    GraphicsObject m_Vertices{GraphicsObject::Kind::Buffer};
    GraphicsObject m_Indices{GraphicsObject::Kind::Buffer};
    GraphicsObject m_Chosen{GraphicsObject::Kind::Buffer}; ///< the indices of one frame
    std::size_t m_Count;
    bool m_IsPatterned = false;
};
