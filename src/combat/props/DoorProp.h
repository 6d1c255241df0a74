#pragma once

#include "combat/bullets/IDamageable.h"
#include "engine/scene/Component.h"

class DoorTrigger;

/// A part of a door that can be hit.
class DoorProp : public Component, public IDamageable
{
public:
    /// Names the door that its hits count for.
    void SetDoorTrigger(Ref<DoorTrigger> door) { m_DoorTrigger = door; }

    void OnHit() override;

    DESCRIBE_AFTER(Component, DoorProp)

private:
    void OnCreate() override;

    Ref<DoorTrigger> m_DoorTrigger;
};
