#include "combat/effects/MoveTrailrendererObject.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "engine/world/LineRenderer.h"

void MoveTrailrendererObject::OnCreate()
{
    if (m_LineRenderer)
        m_Colours = m_LineRenderer->Colours;
}

void MoveTrailrendererObject::MoveTrail(const glm::vec3& destination, const glm::vec3& muzzlePosition)
{
    if (!m_LineRenderer)
        return;
    m_LineRenderer->Points = {muzzlePosition, destination};
    m_Alpha = 1;
    m_Move = true;
    m_TimeToArrive = Time::Now + m_Duration;
}

void MoveTrailrendererObject::OnUpdate()
{
    if (!m_Move)
        return;
    const auto secondsLeft = static_cast<float>(m_TimeToArrive - Time::Now);
    m_Alpha *= std::clamp(secondsLeft, 0.0f, 1.0f);
    m_LineRenderer->Colours = Faded(m_Colours, m_Alpha);
    if (secondsLeft <= 0)
        Object().Destroy();
}

COMPONENT(MoveTrailrendererObject)
