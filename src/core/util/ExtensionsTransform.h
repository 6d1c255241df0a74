#pragma once

#include "engine/scene/SceneObject.h"

enum class LeftRight
{
    None,
    Left,
    Right
};

enum class FrontBack
{
    None,
    Front,
    Back
};

/// Where objects lie as seen from others, and work on whole trees of them.
namespace ExtensionsTransform
{
/// The side of the source on which the target lies; none when it is straight ahead, behind or at the same place.
LeftRight GetLeftRight(const Transform& source, const Transform& target);

/// Whether the target, moved by an offset, lies before or behind the source; neither when it is right beside it.
FrontBack GetFrontBack(const Transform& source, const Transform& target, const glm::vec3& offset = {});

/// Moves an object below another one, or to the root, with the local placement that it had.
void Reparent(SceneObject& object, Ref<SceneObject> parent);

/// Tags an object and all below it.
void SetTagRecursively(SceneObject& root, const std::string& tag);

/// The first object of a name below the parent, or empty; what is below a child comes before the next child.
Ref<SceneObject> GetChild(const SceneObject& parent, std::string_view name);

/// The names of all objects above this one, from the root down and each after a `/`.
std::string GetPath(const SceneObject& object);
}
