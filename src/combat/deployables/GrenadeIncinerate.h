#pragma once

#include "combat/deployables/BaseThrowable.h"
#include "engine/scene/SceneObject.h"

/// A bottle that sets the ground on fire where it lands, or below the wall that it hits, for as long as it is armed.
class GrenadeIncinerate : public BaseThrowable
{
public:
    // What the base says.
    void Activate() override;
    void Dispose() override;

    DESCRIBE_AFTER(BaseThrowable, GrenadeIncinerate, m_Bottle, m_Flames)

private:
    void Settle(const Hit& contact) override;
    void SetBurning(bool isBurning) const;

    Ref<SceneObject> m_Bottle;
    Ref<SceneObject> m_Flames;
};
