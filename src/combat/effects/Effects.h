#pragma once

#include "engine/scene/SceneObject.h"

/// What a match shows for a moment, from pools to which it goes back by itself.
namespace Effects
{
/// Shows the effect of a pool among the match's objects; nothing for an empty name.
Ref<SceneObject> Show(std::string_view pool, const glm::vec3& position, const glm::quat& rotation = {1, 0, 0, 0});

/// Takes an effect from what has carried it, and leaves it active where it is.
void LetGo(SceneObject& effect);

/// Gives an effect back to its pool after some seconds.
Task RecycleAfter(Ref<SceneObject> effect, float seconds);
}
