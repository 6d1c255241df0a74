#include "combat/effects/FlyingText.h"

#include "core/pools/ObjectPoolManager.h"
#include "engine/base/Random.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "engine/world/WorldText.h"

void FlyingText::Setup(const std::string& message, const glm::vec3& position)
{
    m_Label->Text = message;
    Object().SetPosition(position);
    m_Velocity = CreateRandomVelocity();
    m_Time = 0;
}

void FlyingText::OnUpdate()
{
    m_Time += Time::Delta;
    Object().SetPosition(Object().Position() + m_Velocity * Time::Delta);
    m_Velocity.y -= m_Gravity * Time::Delta;
    if (m_Time >= m_Lifetime)
        ObjectPoolManager::Instance()->Recycle(&Object());
}

glm::vec3 FlyingText::CreateRandomVelocity() const
{
    const auto tilt = Random::InUnitCircle();
    return glm::vec3(tilt.x, 1, tilt.y) * Random::Range(m_MinVelocity, m_MaxVelocity);
}

COMPONENT(FlyingText)
