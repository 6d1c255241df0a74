#pragma once

#include "engine/render/Colour.h"
#include "engine/world/Visual.h"

/// A light that moves or flickers. Of all that run, only the one that matters most to a camera shines.
class PointLight : public Visual
{
public:
    void AddTo(WorldDrawing& drawing) const override;

    Colour Tint{1, 0.75f, 0.45f};
    float Range = 2; ///< in metres
    float Intensity = 1;
    float Lifetime = 0; ///< in seconds, in which it goes out; 0 lasts

    DESCRIBE_AFTER(Visual, PointLight, Tint, Range, Intensity, Lifetime)

private:
    void OnEnable() override;

    double m_Start = 0;
};
