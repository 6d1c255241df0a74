#pragma once

#include "engine/base/Describe.h"

#include <glm/vec3.hpp>
#include <string>

class SceneObject;

/// What data may say of an object itself.
struct ObjectSettings
{
    std::string Tag;
    int Layer = 0;
    bool Static = false;
    bool Active = true;
    glm::vec3 Position{0};
    glm::vec3 Rotation{0};
    glm::vec3 Scale{1};

    /// The settings that an object has.
    static ObjectSettings Of(const SceneObject& object);

    /// Gives the settings to an object.
    void ApplyTo(SceneObject& object) const;

    DESCRIBE(ObjectSettings, Tag, Layer, Static, Active, Position, Rotation, Scale)
};
