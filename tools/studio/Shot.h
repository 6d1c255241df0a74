#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/world/Camera.h"

/// Where the camera stands for a picture, as the `Shots` of a map's file tell it.
struct Shot
{
    /// Makes a camera there, on an object of its own.
    Ref<Camera> PlaceCamera() const
    {
        const auto camera = SceneObject::Create("Eye")->Add<Camera>();
        camera->Object().LocalPosition = At;
        camera->Object().SetLocalAngles(Turn);
        camera->FieldOfView = View;
        return camera;
    }

    glm::vec3 At{0};
    glm::vec3 Turn{0};
    float View = 60; ///< in degrees

    DESCRIBE(Shot, At, Turn, View)
};
