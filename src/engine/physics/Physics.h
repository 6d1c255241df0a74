#pragma once

#include "engine/physics/Collider.h"
#include "engine/physics/Hit.h"

/// Whether a query meets trigger volumes.
enum class TriggerVolumes
{
    Ignored,
    Met
};

/// What the colliders of all scenes tell when they are asked, each as it stands at that moment. A mask has a bit for
/// each layer that counts. A direction need not be of length 1; with none, or with a NaN anywhere, nothing is met.
class Physics
{
public:
    static constexpr int ALL_LAYERS = -1;

    /// The nearest collider along a ray; one that the ray begins in doesn't count.
    static std::optional<Hit> Raycast(const glm::vec3& origin, const glm::vec3& direction, float reach,
                                      int mask = ALL_LAYERS, TriggerVolumes triggers = TriggerVolumes::Ignored);

    /// All colliders along a ray, each once, the nearest first.
    static std::vector<Hit> RaycastAll(const glm::vec3& origin, const glm::vec3& direction, float reach,
                                       int mask = ALL_LAYERS, TriggerVolumes triggers = TriggerVolumes::Ignored);

    /// The first collider on the way between two points.
    static std::optional<Hit> Linecast(const glm::vec3& from, const glm::vec3& to, int mask = ALL_LAYERS,
                                       TriggerVolumes triggers = TriggerVolumes::Ignored);

    /// All colliders that a capsule around the line between two points meets on its way, each once, the nearest first.
    static std::vector<Hit> CapsuleCastAll(const glm::vec3& first, const glm::vec3& second, float radius,
                                           const glm::vec3& direction, float reach, int mask = ALL_LAYERS);

    /// The colliders that reach into a sphere, the nearest to its centre first.
    static std::vector<Ref<Collider>> OverlapSphere(const glm::vec3& centre, float radius, int mask = ALL_LAYERS);

    /// Whether any collider reaches into a sphere.
    static bool CheckSphere(const glm::vec3& centre, float radius, int mask = ALL_LAYERS);

    /// What pulls the rigid bodies.
    static glm::vec3 Gravity();

    /// Moves the rigid bodies on by one step, then tells of new contacts and of who is in which trigger volume.
    static void Step();
};
