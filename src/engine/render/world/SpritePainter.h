#pragma once

#include "engine/render/world/Shader.h"
#include "engine/render/world/WorldDrawing.h"

/// Draws the flat things of the world.
class SpritePainter
{
public:
    SpritePainter();

    /// Draws sprites in their order.
    void Draw(const SpriteList& sprites) const { Draw(m_Shapes, sprites); }

    /// Draws a picture.
    void Draw(const WorldDrawing::Sign& sign) const;

private:
    void Draw(const Shader& shader, const SpriteList& sprites) const;

    const Shader m_Shapes{"Sprite"};
    const Shader m_Pictures{"Sprite", {"PICTURE"}};
    GraphicsObject m_Layout{GraphicsObject::Kind::Layout};
    GraphicsObject m_Vertices{GraphicsObject::Kind::Buffer};
    GraphicsObject m_Indices{GraphicsObject::Kind::Buffer};
};
