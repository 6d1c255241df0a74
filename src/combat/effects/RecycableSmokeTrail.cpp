#include "combat/effects/RecycableSmokeTrail.h"

#include "combat/effects/Effects.h"
#include "combat/effects/SmokeTrail.h"
#include "engine/scene/ComponentClass.h"

void RecycableSmokeTrail::OnCreate()
{
    m_Renderers = Object().GetAllBelow<SmokeTrail>(Which::All);
}

void RecycableSmokeTrail::StartSmoke()
{
    for (const auto& trail : m_Renderers)
        trail->SetEmit(true);
}

void RecycableSmokeTrail::FreeSmoke()
{
    Effects::LetGo(Object());
    float fadeTime = 0;
    for (const auto& trail : m_Renderers)
    {
        fadeTime = std::max(fadeTime, trail->LifeTime());
        trail->SetEmit(false);
    }
    StartTask(Effects::RecycleAfter(&Object(), fadeTime));
}

COMPONENT(RecycableSmokeTrail)
