#include "combat/effects/ParticleRecycler.h"

#include "combat/effects/Effects.h"
#include "engine/scene/ComponentClass.h"
#include "engine/world/Particles.h"

void ParticleRecycler::OnEnable()
{
    const auto particles = Object().Get<Particles>();
    StartTask(Effects::RecycleAfter(&Object(), particles->Duration + particles->Lifetime.y));
}

COMPONENT(ParticleRecycler)
