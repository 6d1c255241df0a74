#include "engine/physics/Collider.h"

#include "engine/physics/ColliderGroup.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/SceneObject.h"

static constexpr float SCALE_TOLERANCE = 0.001f;

Collider::Collider() = default;
Collider::~Collider() = default;

Bounds Collider::WorldBounds()
{
    Bounds bounds;
    for (const auto& shape : Place())
        bounds.Add(shape->Box());
    return bounds;
}

void Collider::Reshape()
{
    const bool hadJoined = m_HasJoined;
    Leave();
    m_Shapes.clear();
    m_Scale.reset();
    if (hadJoined)
        Join();
}

void Collider::OnEnable()
{
    Component::OnEnable();
    Join();
}

void Collider::OnDisable()
{
    Component::OnDisable();
    Leave();
}

std::span<const std::unique_ptr<PlacedShape>> Collider::Place()
{
    if (m_IsFixed)
        return m_Shapes;
    const auto scale = Object().Scale();
    const auto position = Object().Position();
    const auto rotation = Object().Rotation();
    if (!IsNumber(position) || !std::isnormal(scale.x * scale.y * scale.z * length(rotation)))
        return {};
    if (!m_Scale || distance(scale, *m_Scale) > SCALE_TOLERANCE)
    {
        m_Scale = scale;
        m_Shapes.clear();
        m_Reach = 0;
        for (auto& shape : MakeShapes(scale))
        {
            m_Shapes.push_back(std::make_unique<PlacedShape>(*this, std::move(shape)));
            m_Reach = std::max(m_Reach, m_Shapes.back()->Reach());
        }
    }
    for (const auto& shape : m_Shapes)
        shape->Place(position, rotation);
    return m_Shapes;
}

bool Collider::IsDetected() const
{
    return !m_Body || m_Body->DetectsCollisions;
}

void Collider::Join()
{
    m_Group = Object().GetAbove<ColliderGroup>();
    m_Body = Object().Get<RigidBody>();
    m_IsFixed = !Place().empty() && Object().IsStatic && !m_Body && !IsTrigger;
    m_HasJoined = true;
    PhysicsWorld::Get().Add(*this);
}

void Collider::Leave()
{
    if (std::exchange(m_HasJoined, false))
        PhysicsWorld::Get().Remove(*this);
    m_IsFixed = false;
}
