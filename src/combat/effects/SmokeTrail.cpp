#include "combat/effects/SmokeTrail.h"

#include "engine/base/Random.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "engine/world/LineRenderer.h"

static constexpr float SLOWEST_DRIFT = 0.7f; ///< of the force

void SmokeTrail::OnCreate()
{
    m_LineRenderer = Object().Get<LineRenderer>();
}

void SmokeTrail::SetEmit(bool isEmitting)
{
    const bool wasEmitting = std::exchange(m_Emit, isEmitting);
    if (!isEmitting || (wasEmitting && !m_Trail.empty()))
        return;
    m_Trail.clear();
    for (int i = 0; i < 2; ++i) // a line needs as many
    {
        AddNewPoint();
        UpdateTrail(Time::Delta);
    }
}

void SmokeTrail::OnUpdate()
{
    if (m_Emit && (m_TimeSinceUpdate += Time::Delta) > m_UpdateFrequency)
    {
        m_TimeSinceUpdate -= m_UpdateFrequency;
        if (!m_Trail.empty() && std::ssize(m_Trail) >= m_MaxNumberOfPoints)
            m_Trail.pop_back();
        AddNewPoint();
    }
    UpdateTrail(Time::Delta);
}

void SmokeTrail::AddNewPoint()
{
    const auto offset = Random::InUnitCircle() * m_EmitRadius;
    m_Trail.push_front({LifeTime(), Object().Position() + glm::vec3(offset.x, 0, offset.y),
                        m_ConstantForce * Random::Range(SLOWEST_DRIFT, 1.0f)});
}

void SmokeTrail::UpdateTrail(float seconds)
{
    for (auto& point : m_Trail)
    {
        point.LifeTime -= seconds;
        point.Point += point.Direction * seconds;
    }
    std::erase_if(m_Trail, [](const TrailPoint& point) { return point.LifeTime <= 0; });
    m_LineRenderer->Points.resize(m_Trail.size());
    std::ranges::transform(m_Trail, m_LineRenderer->Points.begin(), &TrailPoint::Point);
}

COMPONENT(SmokeTrail)
