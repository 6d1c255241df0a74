#pragma once

#include "engine/scene/SceneObject.h"

/// The trail of a blade or a claw, which outlives the blow and goes back to its pool when it has faded.
class RecycableTrail : public Component
{
public:
    /// Takes a trail from a pool and lets it follow an object.
    static Ref<RecycableTrail> Follow(std::string_view pool, const Ref<SceneObject>& carrier);

    /// Stays where it was drawn, and fades.
    void FreeTrail();

    DESCRIBE_AFTER(Component, RecycableTrail)
};
