#include "combat/effects/SelfDestroy.h"

#include "combat/effects/Effects.h"
#include "engine/scene/ComponentClass.h"

void SelfDestroy::OnEnable()
{
    StartTask(Effects::RecycleAfter(&Object(), m_DestroyInSeconds));
}

COMPONENT(SelfDestroy)
