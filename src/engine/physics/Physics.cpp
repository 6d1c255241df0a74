#include "engine/physics/Physics.h"

#include "engine/physics/PhysicsWorld.h"
#include "engine/physics/Simulation.h"
#include "engine/physics/TriggerWatch.h"

#include <glm/gtx/quaternion.hpp>

static constexpr float LONGEST_REACH = 10'000; ///< metres

/// Sorts hits from near to far, and keeps the first of each collider.
static std::vector<Hit> Sorted(std::vector<Hit> hits)
{
    std::ranges::stable_sort(hits, {}, &Hit::Distance);
    std::vector<Hit> firsts;
    for (const auto& hit : hits)
        if (std::ranges::find(firsts, hit.Struck, &Hit::Struck) == firsts.end())
            firsts.push_back(hit);
    return firsts;
}

/// The way of a ray; without a direction its end is no number, so that nothing lies on it.
static PhysicsWorld::Way WayOf(const glm::vec3& origin, const glm::vec3& along, float reach, int mask,
                               TriggerVolumes triggers)
{
    return {origin, origin + along * std::min(reach, LONGEST_REACH), 0, mask, triggers == TriggerVolumes::Met};
}

std::optional<Hit> Physics::Raycast(const glm::vec3& origin, const glm::vec3& direction, float reach, int mask,
                                    TriggerVolumes triggers)
{
    const auto along = normalize(direction);
    std::optional<Hit> nearest;
    for (const auto* shape : PhysicsWorld::Get().Near(WayOf(origin, along, reach, mask, triggers)))
        if (const auto hit = shape->Enter(origin, along, nearest ? nearest->Distance : reach))
            nearest = hit;
    return nearest;
}

std::vector<Hit> Physics::RaycastAll(const glm::vec3& origin, const glm::vec3& direction, float reach, int mask,
                                     TriggerVolumes triggers)
{
    const auto along = normalize(direction);
    std::vector<Hit> hits;
    for (const auto* shape : PhysicsWorld::Get().Near(WayOf(origin, along, reach, mask, triggers)))
        if (const auto hit = shape->Enter(origin, along, reach))
            hits.push_back(*hit);
    return Sorted(std::move(hits));
}

std::optional<Hit> Physics::Linecast(const glm::vec3& from, const glm::vec3& to, int mask, TriggerVolumes triggers)
{
    return Raycast(from, to - from, distance(from, to), mask, triggers);
}

std::vector<Hit> Physics::CapsuleCastAll(const glm::vec3& first, const glm::vec3& second, float radius,
                                         const glm::vec3& direction, float reach, int mask)
{
    PlacedShape::Probe probe{(first + second) / 2.0f, std::max(radius, 0.0f), distance(first, second)};
    if (probe.Length > 0)
        probe.Rotation = rotation(glm::vec3(0, 1, 0), (second - first) / probe.Length);
    const auto motion = normalize(direction) * std::clamp(reach, 0.0f, LONGEST_REACH);
    std::vector<Hit> hits;
    for (const auto* shape :
         PhysicsWorld::Get().Near({probe.Centre, probe.Centre + motion, probe.Radius + probe.Length / 2, mask}))
    {
        const auto start = shape->Nearest(probe);
        if (const auto contact = start.Distance <= 0 ? start : shape->Sweep(probe, motion, 0))
            hits.push_back(shape->HitAt(contact->Point, contact->Normal, contact->Fraction * length(motion)));
    }
    return Sorted(std::move(hits));
}

std::vector<Ref<Collider>> Physics::OverlapSphere(const glm::vec3& centre, float radius, int mask)
{
    std::vector<Hit> hits;
    for (const auto* shape : PhysicsWorld::Get().Near({centre, centre, radius, mask}))
        if (const auto contact = shape->Nearest({centre, std::max(radius, 0.0f)}); contact.Distance <= 0)
            hits.push_back(shape->HitAt(contact.Point, contact.Normal, contact.Distance));
    std::vector<Ref<Collider>> colliders;
    for (const auto& hit : Sorted(std::move(hits)))
        colliders.push_back(hit.Struck);
    return colliders;
}

bool Physics::CheckSphere(const glm::vec3& centre, float radius, int mask)
{
    return !OverlapSphere(centre, radius, mask).empty();
}

glm::vec3 Physics::Gravity()
{
    return FromBullet(PhysicsWorld::Get().Dynamics().getGravity());
}

void Physics::Step()
{
    Simulation::Step();
    TriggerWatch::Step();
}
