#include "combat/effects/PingPongScale.h"

#include "engine/base/Random.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"

static float Around(float middle, float variability)
{
    return Random::Range(middle - variability / 2, middle + variability / 2);
}

/// Rises from 0 to a length as the way grows, falls back, and so on.
static float PingPong(double way, float length)
{
    return length > 0 ? static_cast<float>(std::abs(std::remainder(way, 2.0 * length))) : 0;
}

void PingPongScale::OnCreate()
{
    for (const auto& target : m_Targets)
    {
        const float least = Around(m_MinimumScale, m_MinimumScaleVariability);
        const float most = Around(m_MaximumScale, m_MaximumScaleVariability);
        m_TargetSetups.push_back({target, least, most - least, Around(m_SpeedScale, m_SpeedScaleVariability)});
    }
}

void PingPongScale::OnUpdate()
{
    for (const auto& setup : m_TargetSetups)
        setup.Target->LocalScale =
            glm::vec3(setup.MinimumScale + PingPong(Time::Now * setup.SpeedScale, setup.LengthScale));
}

COMPONENT(PingPongScale)
