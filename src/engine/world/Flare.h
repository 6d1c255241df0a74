#pragma once

#include "engine/render/Colour.h"
#include "engine/render/world/SpriteShape.h"
#include "engine/world/Visual.h"

/// A spot of light that faces the camera: the halo of a lamp, a flash, a spark.
class Flare : public Visual
{
public:
    void AddTo(WorldDrawing& drawing) const override;

    Colour Tint;         ///< its opacity is its brightness
    float Radius = 0.5f; ///< in metres, scaled with its object
    SpriteShape Shape = SpriteShape::Halo;
    bool IsFlat = false; ///< it lies across the object's forward axis instead

    DESCRIBE_AFTER(Visual, Flare, Tint, Radius, Shape, IsFlat)
};
