#pragma once

#include "engine/render/Colour.h"
#include "engine/world/Visual.h"

/// A short text in the world, with a dark edge, around its object's place.
class WorldText : public Visual
{
public:
    void AddTo(WorldDrawing& drawing) const override;

    std::string Text;
    Colour Tint;
    float Height = 0.3f;     ///< of a line, in metres, scaled with its object
    bool FacesCamera = true; ///< else it is read looking along the object's forward axis

    DESCRIBE_AFTER(Visual, WorldText, Text, Tint, Height, FacesCamera)
};
