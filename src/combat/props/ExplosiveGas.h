#pragma once

#include "combat/props/PropBase.h"
#include "engine/audio/AudioClip.h"
#include "web/records/SharedRules.h"

/// A canister that blows up when the room says that it has taken enough.
class ExplosiveGas : public PropBase
{
public:
    // What the base says.
    std::string_view PropId() const override { return "explosive_gas"; }
    std::string Value() const override;
    void BeDestroyed() override;

    DESCRIBE_AFTER(PropBase, ExplosiveGas, m_Radius, m_Fragments, m_ExplosionEffect, m_ExplosionSound)

private:
    float m_Radius = SharedRules::GAS_RADIUS;
    std::string m_Fragments; ///< a pool, as below
    std::string m_ExplosionEffect;
    Asset<AudioClip> m_ExplosionSound;
};
