#pragma once

#include "engine/render/Colour.h"
#include "engine/scene/Component.h"

class ModelRenderer;

/// Lets models flash some times.
class Blinker : public Component
{
public:
    /// Begins to blink, unless it does already.
    void Blink();

    /// Ends the blinking at once.
    void Clear();

    DESCRIBE_AFTER(Component, Blinker, m_Renderers, m_Frequency, m_Glow, m_Times)

private:
    void OnCreate() override;
    void OnDisable() override;

    Task Run();
    void StopBlinking();
    void SetLit(bool isLit) const;

    std::vector<Ref<ModelRenderer>> m_Renderers; ///< with none, all on and below the object
    float m_Frequency = 0;                       ///< the seconds of half a blink
    Colour m_Glow;
    int32_t m_Times = 0; ///< with 0 it blinks until it is cleared

    std::vector<Colour> m_OwnGlows;
    bool m_IsBlinking = false;
};
