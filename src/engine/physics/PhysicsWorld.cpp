#include "engine/physics/PhysicsWorld.h"

#include "engine/physics/ColliderGroup.h"
#include "engine/physics/PhysicsSettings.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/Resources.h"
#include "engine/scene/SceneObject.h"

#include <glm/gtx/component_wise.hpp>

/// Whether a sphere reaches into a way.
static bool Reaches(const glm::vec3& centre, float radius, const PhysicsWorld::Way& way)
{
    const auto line = way.To - way.From;
    const auto offset = centre - way.From;
    const auto miss = offset - line * std::clamp(dot(offset, line) / (dot(line, line) + 1e-12f), 0.0f, 1.0f);
    return dot(miss, miss) <= (radius + way.Radius) * (radius + way.Radius);
}

PhysicsWorld& PhysicsWorld::Get()
{
    static auto* s_World = new PhysicsWorld;
    return *s_World;
}

PhysicsWorld::PhysicsWorld()
{
    const auto shipped = Resources::Load<PhysicsSettings>("PhysicsSettings");
    const auto settings = shipped ? *shipped : PhysicsSettings();
    for (const auto& [layer, others] : settings.Meetings)
        for (const int other : others)
        {
            m_Meetings.at(layer) |= 1 << (other & LAST_LAYER);
            m_Meetings.at(other) |= 1 << layer;
        }
    m_Dynamics.setGravity(ToBullet(settings.Gravity));
    m_Dynamics.setForceUpdateAllAabbs(false);
}

void PhysicsWorld::Add(Collider& collider)
{
    if (collider.m_IsFixed)
    {
        for (const auto& shape : collider.m_Shapes)
            shape->Enlist();
        if (collider.m_Shapes.size() > static_cast<std::size_t>(m_Dynamics.getNumCollisionObjects() / 2))
            m_Broadphase.optimize(); // a map has come
    }
    else if (!collider.m_Group)
        m_Loose.push_back(&collider);
    else if (const auto group = std::ranges::find(m_Groups, collider.m_Group, &Group::Sphere); group != m_Groups.end())
        group->Members.push_back(&collider);
    else
        m_Groups.push_back({collider.m_Group, {&collider}});
}

void PhysicsWorld::Remove(Collider& collider)
{
    for (const auto& shape : collider.m_Shapes)
        shape->Delist();
    std::erase(m_Loose, &collider);
    const auto group = std::ranges::find(m_Groups, collider.m_Group, &Group::Sphere);
    if (group != m_Groups.end() && std::erase(group->Members, &collider) && group->Members.empty())
        m_Groups.erase(group);
}

std::span<const PlacedShape* const> PhysicsWorld::Near(const Way& way)
{
    m_Found.clear();
    if (!IsNumber(way.From) || !IsNumber(way.To) || !std::isfinite(way.Radius))
        return {};
    FindFixed(way);
    FindAmong(m_Loose, way);
    for (const auto& [sphere, members] : m_Groups)
    {
        if (!way.HasGroups || !sphere)
            continue;
        const auto& object = sphere->Object();
        if (Reaches(object.PointToWorld(sphere->Centre), sphere->Radius * std::abs(object.Scale().y), way))
            FindAmong(members, way);
    }
    return m_Found;
}

bool PhysicsWorld::IsInMask(const Collider& collider, int mask)
{
    return (mask >> (collider.Object().Layer & LAST_LAYER) & 1) != 0;
}

bool PhysicsWorld::IsAsked(const Collider& collider, const Way& way)
{
    return IsInMask(collider, way.Mask) && (way.HasTriggers || !collider.IsTrigger) && collider.IsDetected();
}

void PhysicsWorld::FindFixed(const Way& way)
{
    struct Finder : btBroadphaseRayCallback
    {
        std::vector<const PlacedShape*>& Found;
        const Way& Asked;

        Finder(std::vector<const PlacedShape*>& found, const Way& way) : Found(found), Asked(way) {}

        bool process(const btBroadphaseProxy* proxy) override
        {
            const auto& object = *static_cast<const btCollisionObject*>(proxy->m_clientObject);
            const auto* shape = static_cast<const PlacedShape*>(object.getCollisionShape()->getUserPointer());
            if (shape && shape->Owner.m_IsFixed && IsAsked(shape->Owner, Asked))
                Found.push_back(shape);
            return true;
        }
    } finder(m_Found, way);

    const auto line = way.To - way.From;
    for (int axis = 0; axis < 3; ++axis)
    {
        finder.m_rayDirectionInverse[axis] = std::isnormal(line[axis]) ? 1 / line[axis] : BT_LARGE_FLOAT;
        finder.m_signs[axis] = finder.m_rayDirectionInverse[axis] < 0;
    }
    finder.m_lambda_max = 1;
    const auto extent = ToBullet(glm::vec3(way.Radius));
    m_Broadphase.rayTest(ToBullet(way.From), ToBullet(way.To), finder, -extent, extent);
}

void PhysicsWorld::FindAmong(const std::vector<Collider*>& colliders, const Way& way)
{
    for (auto* collider : colliders)
    {
        if (!IsAsked(*collider, way))
            continue;
        const auto& object = collider->Object();
        const float growth = collider->m_Scale ? compMax(abs(object.Scale() / *collider->m_Scale)) : 0;
        if (collider->m_Scale && !Reaches(object.Position(), collider->m_Reach * growth, way))
            continue;
        for (const auto& shape : collider->Place())
            m_Found.push_back(shape.get());
    }
}

bool PhysicsWorld::MayTouch(const btCollisionObject& first, const btCollisionObject& second)
{
    const auto solidOf = [](const btCollisionObject& object) -> const Collider* {
        const auto* collider = static_cast<const Collider*>(object.getUserPointer());
        if (!collider || !collider->IsRunning() || collider->IsTrigger || !collider->IsDetected())
            return nullptr;
        const bool isSimulated = collider->m_Body && collider->m_Body->IsRunning() && !collider->m_Body->IsKinematic();
        return isSimulated && object.isStaticObject() ? nullptr : collider; // then its body stands for it
    };
    const auto* one = solidOf(first);
    const auto* other = solidOf(second);
    return one && other && IsInMask(*one, Get().Meetings(other->Object().Layer));
}

bool PhysicsWorld::Dispatcher::needsCollision(const btCollisionObject* first, const btCollisionObject* second)
{
    return btCollisionDispatcher::needsCollision(first, second) && MayTouch(*first, *second);
}

bool PhysicsWorld::Dispatcher::needsResponse(const btCollisionObject* first, const btCollisionObject* second)
{
    return btCollisionDispatcher::needsResponse(first, second) && MayTouch(*first, *second);
}
