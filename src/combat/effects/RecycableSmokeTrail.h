#pragma once

#include "engine/scene/Component.h"

class SmokeTrail;

/// The smoke of a muzzle, which outlives the weapon and goes back to its pool when it has faded.
class RecycableSmokeTrail : public Component
{
public:
    /// Lets all its ribbons smoke.
    void StartSmoke();

    /// Leaves the muzzle and fades.
    void FreeSmoke();

    DESCRIBE_AFTER(Component, RecycableSmokeTrail)

private:
    void OnCreate() override;

    std::vector<Ref<SmokeTrail>> m_Renderers;
};
