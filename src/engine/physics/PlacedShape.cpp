#include "engine/physics/PlacedShape.h"

#include "engine/physics/PhysicsWorld.h"

#include <BulletCollision/NarrowPhaseCollision/btGjkEpaPenetrationDepthSolver.h>
#include <BulletCollision/NarrowPhaseCollision/btGjkPairDetector.h>
#include <BulletCollision/NarrowPhaseCollision/btPointCollector.h>

static constexpr int MOST_SWEEPS = 8;

static std::unique_ptr<btConvexShape> MakeConvex(const ColliderShape& shape)
{
    if (!shape.Hull)
        return std::make_unique<btCapsuleShape>(shape.Radius, shape.Length);
    auto hull = std::make_unique<btConvexHullShape>();
    for (const auto& corner : shape.Hull->Corners)
        hull->addPoint(ToBullet(corner), false);
    hull->setMargin(0); // it would make the solid larger than it looks
    hull->recalcLocalAabb();
    return hull;
}

/// How many lengths of its direction a ray goes until it's within a radius of the origin; negative when it never is.
static float Approach(const glm::vec3& origin, const glm::vec3& direction, float radius)
{
    const float speed = dot(direction, direction);
    if (speed == 0)
        return -1;
    const float closest = -dot(origin, direction) / speed;
    const auto miss = origin + direction * closest;
    const float depth = radius * radius - dot(miss, miss);
    return depth < 0 ? -1 : closest - std::sqrt(depth / speed);
}

static std::optional<Solid::Entry> EnterCapsule(const ColliderShape& shape, const glm::vec3& origin,
                                                const glm::vec3& direction, float reach)
{
    const glm::vec3 end(0, shape.Length / 2, 0);
    const auto offAxis = [&](const glm::vec3& point) { return point - clamp(point, -end, end); };
    if (length(offAxis(origin)) <= shape.Radius)
        return std::nullopt;
    const glm::vec3 level(1, 0, 1);
    const float side = Approach(origin * level, direction * level, shape.Radius);
    std::optional<Solid::Entry> entry;
    for (const float way :
         {std::abs(origin.y + direction.y * side) <= end.y ? side : -1, Approach(origin - end, direction, shape.Radius),
          Approach(origin + end, direction, shape.Radius)})
        if (way >= 0 && way <= (entry ? entry->Distance : reach))
            entry = {way, offAxis(origin + direction * way) / shape.Radius};
    return entry;
}

PlacedShape::PlacedShape(Collider& owner, ColliderShape shape)
    : Owner(owner)
    , Shape(std::move(shape))
    , m_Convex(MakeConvex(Shape))
{
    m_Object.setCollisionShape(m_Convex.get());
    m_Convex->setUserPointer(this);
    m_Object.setUserPointer(&owner);
    m_Object.setFriction(1);
    m_Object.setRestitution(1); // the two are multiplied, so the body's own count
    m_Object.setActivationState(ISLAND_SLEEPING);
}

PlacedShape::~PlacedShape()
{
    Delist();
}

void PlacedShape::Place(const glm::vec3& position, const glm::quat& rotation)
{
    m_Position = position + rotation * Shape.Centre;
    m_Rotation = rotation;
    m_Object.setWorldTransform(ToBullet(m_Position, rotation));
}

void PlacedShape::Enlist()
{
    auto& world = PhysicsWorld::Get().Dynamics();
    if (m_Object.getBroadphaseHandle())
        return world.updateSingleAabb(&m_Object);
    world.addCollisionObject(&m_Object, btBroadphaseProxy::StaticFilter, ~btBroadphaseProxy::StaticFilter);
}

void PlacedShape::Delist()
{
    if (m_Object.getBroadphaseHandle())
        PhysicsWorld::Get().Dynamics().removeCollisionObject(&m_Object);
}

float PlacedShape::Reach() const
{
    if (Shape.Hull)
        return length(max(abs(Shape.Hull->Box.Low), abs(Shape.Hull->Box.High)));
    return length(Shape.Centre) + Shape.Length / 2 + Shape.Radius;
}

Bounds PlacedShape::Box() const
{
    btVector3 low, high;
    m_Convex->getAabb(m_Object.getWorldTransform(), low, high);
    return {FromBullet(low), FromBullet(high)};
}

// Bullet's own rays pass through large floors now and then, and their normals are degrees off.
std::optional<Hit> PlacedShape::Enter(const glm::vec3& origin, const glm::vec3& direction, float reach) const
{
    const auto inwards = conjugate(m_Rotation);
    const auto from = inwards * (origin - m_Position);
    const auto along = inwards * direction;
    const auto entry = Shape.Hull ? Shape.Hull->Enter(from, along, reach) : EnterCapsule(Shape, from, along, reach);
    if (!entry)
        return std::nullopt;
    return HitAt(origin + direction * entry->Distance, m_Rotation * entry->Normal, entry->Distance);
}

PlacedShape::Contact PlacedShape::Nearest(const Probe& probe) const
{
    return Nearest(btCapsuleShape(probe.Radius, probe.Length), ToBullet(probe.Centre, probe.Rotation));
}

PlacedShape::Contact PlacedShape::Nearest(const PlacedShape& other) const
{
    return Nearest(*other.m_Convex, other.m_Object.getWorldTransform());
}

PlacedShape::Contact PlacedShape::Nearest(const btConvexShape& shape, const btTransform& place) const
{
    btVoronoiSimplexSolver simplex;
    btGjkEpaPenetrationDepthSolver depth;
    btGjkPairDetector::ClosestPointInput places;
    places.m_transformA = place;
    places.m_transformB = m_Object.getWorldTransform();
    btPointCollector found;
    btGjkPairDetector(&shape, m_Convex.get(), &simplex, &depth).getClosestPoints(places, found, nullptr);
    if (!found.m_hasResult)
        return {};
    return {FromBullet(found.m_pointInWorld), FromBullet(found.m_normalOnBInWorld), found.m_distance};
}

// A convex shape lies wholly behind the plane at its nearest point, so the way up to that plane is always free.
std::optional<PlacedShape::Contact> PlacedShape::Sweep(Probe probe, const glm::vec3& motion, float distance) const
{
    const auto start = probe.Centre;
    float fraction = 0;
    for (int turn = 0;; ++turn)
    {
        probe.Centre = start + motion * fraction;
        auto contact = Nearest(probe);
        const float gap = std::max(contact.Distance - distance, 0.0f);
        const float approach = -dot(motion, contact.Normal);
        if (approach * (1 - fraction) <= gap + SLACK) // which also lets it pass the seams of floors and walls
            return std::nullopt;
        contact.Fraction = fraction;
        if (gap <= SLACK || turn == MOST_SWEEPS)
            return contact;
        fraction += gap / approach;
    }
}

Hit PlacedShape::HitAt(const glm::vec3& point, const glm::vec3& normal, float distance) const
{
    return {&Owner, point, normal, distance, Owner.Surface ? Owner.Surface : Shape.Surface, Shape.Colour, Shape.IsSeen};
}
