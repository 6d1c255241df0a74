#pragma once

#include "engine/scene/Component.h"

#include <functional>
#include <glm/vec3.hpp>

class Camera;

/// Swings to and fro that die away.
struct Shake
{
    int Count = 1;             ///< of the swings
    float Distance = 0.1f;     ///< of the first swing, in metres; it turns by ten degrees for each metre
    float Speed = 50;          ///< a swing takes a whole turn of so many radians a second
    float Decay = 0.2f;        ///< the share of its distance that each swing loses against the last one
    glm::vec3 Displacement{1}; ///< multiplies the distance along each axis
    glm::vec3 Rotation{1};     ///< multiplies the turn about each axis
    std::function<void()> OnDone;
};

/// Shakes cameras in game time: while a shake lasts, it sets their local positions and rotations.
class CameraShake : public Component
{
public:
    /// Starts a shake, which adds to those that run.
    void Start(Shake shake);

    /// Ends all shakes where they are, and tells nobody.
    void CancelAll() { m_Running.clear(); }

    std::vector<Ref<Camera>> Cameras;

    DESCRIBE_AFTER(Component, CameraShake, Cameras)

private:
    struct Running
    {
        Shake Plan;
        glm::vec3 Sides;  ///< to which it swings first along each axis
        float Swings = 0; ///< done so far
    };

    void OnUpdate() override;

    std::vector<Running> m_Running;
};
