#pragma once

#include "engine/physics/PlacedShape.h"

/// Knows all colliders that run, and finds those near a way. Fixed ones lie in Bullet's tree; the others are few, and
/// are looked at where they stand when somebody asks.
class PhysicsWorld
{
public:
    /// All within a radius of the line between two points.
    struct Way
    {
        glm::vec3 From;
        glm::vec3 To;
        float Radius = 0;
        int Mask = -1;
        bool HasTriggers = false;
        bool HasGroups = true;
    };

    /// The only one, which outlasts all objects.
    static PhysicsWorld& Get();

    /// Takes a collider that begins to run, and lets go of one that ends to.
    void Add(Collider& collider);
    void Remove(Collider& collider);

    /// The shapes that may lie on a way, each at its present place; the list lasts until the next call.
    std::span<const PlacedShape* const> Near(const Way& way);

    /// The colliders that are neither fixed nor in a group.
    const std::vector<Collider*>& Loose() const { return m_Loose; }

    /// The world in which the rigid bodies move.
    btDiscreteDynamicsWorld& Dynamics() { return m_Dynamics; }

    /// The mask of the layers that a layer meets.
    int Meetings(int layer) const { return m_Meetings[layer & LAST_LAYER]; }

private:
    static constexpr int LAST_LAYER = 31;

    /// Lets only those touch whose colliders allow it at present.
    struct Dispatcher : btCollisionDispatcher
    {
        using btCollisionDispatcher::btCollisionDispatcher;
        bool needsCollision(const btCollisionObject* first, const btCollisionObject* second) override;
        bool needsResponse(const btCollisionObject* first, const btCollisionObject* second) override;
    };

    struct Group
    {
        Ref<ColliderGroup> Sphere;
        std::vector<Collider*> Members;
    };

    PhysicsWorld();

    static bool IsInMask(const Collider& collider, int mask);
    static bool IsAsked(const Collider& collider, const Way& way);
    static bool MayTouch(const btCollisionObject& first, const btCollisionObject& second);

    void FindFixed(const Way& way);
    void FindAmong(const std::vector<Collider*>& colliders, const Way& way);

    std::array<int, LAST_LAYER + 1> m_Meetings{};
    std::vector<Collider*> m_Loose;
    std::vector<Group> m_Groups;
    std::vector<const PlacedShape*> m_Found;

    btDefaultCollisionConfiguration m_Configuration;
    Dispatcher m_Dispatcher{&m_Configuration};
    btDbvtBroadphase m_Broadphase;
    btSequentialImpulseConstraintSolver m_Solver;
    btDiscreteDynamicsWorld m_Dynamics{&m_Dispatcher, &m_Broadphase, &m_Solver, &m_Configuration};
};
