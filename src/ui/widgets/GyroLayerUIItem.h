#pragma once

#include "engine/scene/Component.h"

#include <glm/vec2.hpp>

/// Lets a layer of a picture sway as the player turns the device, so that the picture seems to have depth.
class GyroLayerUIItem : public Component
{
public:
    DESCRIBE_AFTER(Component, GyroLayerUIItem, m_LayerSpeed, m_MovementDampen)

private:
    void OnStart() override;
    void OnUpdate() override;

    float m_LayerSpeed = 1;       ///< how far the layer sways: the farther off it seems, the less
    float m_MovementDampen = 0.1; ///< the share of its way that it goes in a thirtieth of a second
    glm::vec2 m_Sway{0};          ///< how far it is from its place
};
