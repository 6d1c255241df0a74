#include "combat/scenery/BlinkEmission.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/world/ModelRenderer.h"

static constexpr double GAMMA = 2.2;

void BlinkEmission::OnUpdate()
{
    const double linear = m_SpeedScale > 0 ? std::abs(std::remainder(Time::Now, 2 * m_SpeedScale)) : 0;
    const auto glow = static_cast<float>(std::pow(linear, 1 / GAMMA));
    Object().Get<ModelRenderer>()->Emission = m_BaseColor * Colour{glow, glow, glow, glow};
}

COMPONENT(BlinkEmission)
