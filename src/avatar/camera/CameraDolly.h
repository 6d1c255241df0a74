#pragma once

#include "engine/base/Enumeration.h"
#include "engine/scene/SceneObject.h"

/// What a camera on a dolly shows.
enum class DollyLocation
{
    Origin,
    CharacterCentered,
    CharacterCenteredUp,
    CharacterLeft,
    Weapons,
    Kits
};
ENUMERATION(DollyLocation, Origin, CharacterCentered, CharacterCenteredUp, CharacterLeft, Weapons, Kits)

/// Marks a place for a camera, with how it gets there and the light that goes with it.
class CameraDolly : public Component
{
public:
    DollyLocation Location{};
    float MoveSpeed = 0;
    float RotateSpeed = 0;
    float CameraFOV = 0;
    float DynamicLightIntensity = 0;
    float DynamicLightRange = 0;

    /// Where the camera stands and looks, and where the light is.
    glm::vec3 Position() const { return Object().Position(); }
    glm::quat Rotation() const { return Object().Rotation(); }
    glm::vec3 DynamicLightPosition() const { return m_DynamicLightPosition->Position(); }

    DESCRIBE_AFTER(Component, CameraDolly, Location, MoveSpeed, RotateSpeed, CameraFOV, DynamicLightIntensity,
                   DynamicLightRange, m_DynamicLightPosition)

private:
    Ref<SceneObject> m_DynamicLightPosition;
};
