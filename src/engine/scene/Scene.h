#pragma once

#include "engine/scene/SceneObject.h"

/// The objects that were loaded together. Those of a scene that doesn't run are inactive.
struct Scene
{
    /// Adds an object, with all below it, at the end of the roots.
    void Attach(std::unique_ptr<SceneObject> root);

    /// The object at a path of names from a root, active or not.
    Ref<SceneObject> Find(std::string_view path) const;

    /// Lets the objects run.
    void Run();

    /// Ends all objects, and gives them away to be freed.
    std::vector<std::unique_ptr<SceneObject>> End();

    std::vector<std::unique_ptr<SceneObject>> Roots;
    bool IsRunning = false;
};
