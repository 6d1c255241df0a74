#pragma once

#include "engine/render/Texture.h"
#include "engine/scene/Component.h"

/// Darkens the whole screen as far as an animation says.
class ManualScreenFader : public Component
{
public:
    DESCRIBE_AFTER(Component, ManualScreenFader, m_Alpha)

private:
    void OnGUI() override;

    float m_Alpha = 0; ///< from 0 to 1
    const Asset<Texture> m_BlackTexture{std::make_shared<const Texture>(Picture{1, 1, {0, 0, 0, 255}})};
};
