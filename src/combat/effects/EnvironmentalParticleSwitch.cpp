#include "combat/effects/EnvironmentalParticleSwitch.h"

#include "core/settings/PerformanceManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/world/Particles.h"

void EnvironmentalParticleSwitch::OnEnable()
{
    const auto options = PerformanceManager::Instance();
    if (!options)
        return;
    const auto particles = Object().Get<Particles>();
    options->IsEnvironmentParticlesEnabled() ? particles->Play() : particles->Stop();
}

COMPONENT(EnvironmentalParticleSwitch)
