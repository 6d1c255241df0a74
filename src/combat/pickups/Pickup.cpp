#include "combat/pickups/Pickup.h"

#include "combat/effects/Effects.h"
#include "core/pools/ObjectPoolManager.h"
#include "core/sound/AudioManager.h"
#include "engine/scene/ComponentClass.h"

static constexpr float HEARD_WITHIN_METRES = 15;

void Pickup::OnTrigger()
{
    if (!Object().IsActiveSelf())
        return;
    ShowEffect(m_PickupEffect, m_PickupSound);
    Triggered();
    ObjectPoolManager::Instance()->Recycle(&Object());
}

void Pickup::OnRemoved()
{
    if (Object().IsActiveSelf())
        ShowEffect(m_RemovedEffect, m_RemovedSound);
    ObjectPoolManager::Instance()->Recycle(&Object());
}

void Pickup::ShowEffect(const Asset<Template>& effect, const Asset<AudioClip>& sound) const
{
    if (!effect)
        return;
    Effects::Show(effect->Name(), Object().Position());
    AudioManager::Instance()->PlaySFX(sound, Object().Position(), HEARD_WITHIN_METRES);
}

COMPONENT(Pickup)
