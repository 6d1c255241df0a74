#pragma once

#include "combat/bullets/IDamageable.h"
#include "engine/scene/Component.h"

/// Asks the room for one of the infected when it is hit, once a second at most.
class SpawnerProp : public Component, public IDamageable
{
public:
    void OnHit() override;

    DESCRIBE_AFTER(Component, SpawnerProp, m_CharacterId, m_IsSuper)

private:
    void OnCreate() override;

    std::string m_CharacterId;
    bool m_IsSuper = false;
    double m_LastTriggerTime = 0;
};
