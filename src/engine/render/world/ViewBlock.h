#pragma once

#include "engine/render/GraphicsObject.h"

class Stage;
struct WorldDrawing;

/// The values that all shaders share while they draw what one camera sees.
class ViewBlock
{
public:
    /// Lets shaders see from nowhere: what they are given goes straight into the picture.
    void Clear() const;

    /// Lets them see as a camera does, in the light and the grading of a drawing, which may be that of another one.
    void Set(const WorldDrawing& camera, const WorldDrawing& lit, const Stage& stage) const;

private:
    GraphicsObject m_Buffer{GraphicsObject::Kind::Buffer};
};
