#pragma once

#include "combat/deployables/BaseThrowable.h"
#include "engine/render/Colour.h"

class ModelRenderer;

/// A charge that sticks to what it touches. Its lights run yellow until it is armed, then blink red, and fast once it
/// is set off.
class StandardIED : public BaseThrowable
{
public:
    // What the base says.
    void Trigger() override;
    void Dispose() override;

    DESCRIBE_AFTER(BaseThrowable, StandardIED, m_IndicatorLights)

private:
    void OnEnable() override;
    void Settle(const Hit& contact) override;

    Task RunLights();
    void TintLights(const Colour& colour) const;

    std::vector<Ref<ModelRenderer>> m_IndicatorLights;
    bool m_IsTriggered = false;
};
