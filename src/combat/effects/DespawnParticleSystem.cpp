#include "combat/effects/DespawnParticleSystem.h"

#include "core/pools/ObjectPoolManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "engine/world/Particles.h"

static constexpr float CHECK_INTERVAL_SECS = 0.2f;

void DespawnParticleSystem::OnEnable()
{
    m_NextCheckTime = Time::Now + CHECK_INTERVAL_SECS;
}

void DespawnParticleSystem::OnUpdate()
{
    if (Time::Now < m_NextCheckTime)
        return;
    m_NextCheckTime = Time::Now + CHECK_INTERVAL_SECS;
    if (!Object().Get<Particles>()->IsPlaying())
        ObjectPoolManager::Instance()->Recycle(&Object());
}

COMPONENT(DespawnParticleSystem)
