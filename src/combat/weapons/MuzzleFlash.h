#pragma once

#include "engine/scene/Component.h"

class Flare;
class ModelRenderer;
class PointLight;

/// The flash of a shot: a flame with a glow around it, and a light. It takes the first of each on or below its object.
class MuzzleFlash : public Component
{
public:
    /// Flashes, and begins to fade.
    void Show();

    DESCRIBE_AFTER(Component, MuzzleFlash, m_FadeSpeed, m_SpriteEnabled, m_SpriteIntensity, m_LightingEnabled,
                   m_LightRange, m_LightIntensity)

private:
    void OnCreate() override;
    void OnUpdate() override;
    void OnDisable() override { SetFade(0); }

    /// Shows the flash as bright as this, from 0 to 1.
    void SetFade(float amount);

    float m_FadeSpeed = 1; ///< in each second
    bool m_SpriteEnabled = true;
    float m_SpriteIntensity = 0.5f;
    bool m_LightingEnabled = true;
    float m_LightRange = 2;
    float m_LightIntensity = 5;

    Ref<ModelRenderer> m_Renderer;
    Ref<Flare> m_Flare;
    Ref<PointLight> m_Light;
    float m_FadeAmount = 0;
    uint32_t m_ShownInFrame = 0;
};
