/*
 * Plays a canister's explosion where it stands and gives its radius as text. BeDestroyed doesn't
 * hide the canister; that happens when PropManager handles its removal.
 */
#include "combat/props/ExplosiveGas.h"

#include "combat/effects/Effects.h"
#include "combat/effects/Explodable.h"
#include "core/sound/AudioManager.h"
#include "core/util/Spatial.h"
#include "engine/scene/ComponentClass.h"

static constexpr float UPWARD_FORCE = 2;
static constexpr float OUTWARD_MULTIPLIER = 2;
static constexpr float HEARD_WITHIN_METRES = 50;

std::string ExplosiveGas::Value() const
{
    return Format("{0}", m_Radius);
}

void ExplosiveGas::BeDestroyed()
{
    // The fragments are thrown only if the effect yields an object, and that object must carry an
    // Explodable.
    if (const auto fragments = Effects::Show(m_Fragments, Object().Position(), Object().Rotation()))
        fragments->Get<Explodable>()->Explode(Spatial::UP * UPWARD_FORCE, "", OUTWARD_MULTIPLIER);
    Effects::Show(m_ExplosionEffect, Object().Position(), Object().Rotation());
    AudioManager::Instance()->PlaySFX(m_ExplosionSound, Object().Position(), HEARD_WITHIN_METRES);
}

COMPONENT(ExplosiveGas)
