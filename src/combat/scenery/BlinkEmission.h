#pragma once

#include "engine/render/Colour.h"
#include "engine/scene/Component.h"

/// Lets the model of its object glow up and down.
class BlinkEmission : public Component
{
public:
    DESCRIBE_AFTER(Component, BlinkEmission, m_BaseColor, m_SpeedScale)

private:
    void OnUpdate() override;

    Colour m_BaseColor;
    float m_SpeedScale = 1; ///< the seconds that the glow rises for, and how high
};
