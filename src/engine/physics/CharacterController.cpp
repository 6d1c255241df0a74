#include "engine/physics/CharacterController.h"

#include "engine/physics/PhysicsWorld.h"
#include "engine/physics/Walk.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"

static constexpr float LONGEST_MOVE = 1000; ///< metres

CollisionFlags CharacterController::Move(const glm::vec3& displacement)
{
    const PlacedShape::Probe capsule{Object().Position() + Centre, Radius, std::max(Height - 2 * Radius, 0.0f)};
    if (!(length(displacement) < LONGEST_MOVE) || !IsNumber(capsule.Centre) || !(Radius > 0))
        return m_Flags;

    auto& world = PhysicsWorld::Get();
    const float reach = Radius + SkinWidth + StepOffset + length(displacement);
    const glm::vec3 end(0, capsule.Length / 2, 0);
    std::vector<const PlacedShape*> solids;
    for (const auto* shape : world.Near({.From = capsule.Centre - end,
                             .To = capsule.Centre + end,
                             .Radius = reach,
                             .Mask = world.Meetings(Object().Layer),
                             .HasGroups = false}))
        if (&shape->Owner != this)
            solids.push_back(shape);

    Walk walk(*this, capsule, std::move(solids));
    m_Flags = walk.Move(displacement);
    if (walk.Centre() != capsule.Centre && IsNumber(walk.Centre()))
        Object().SetPosition(walk.Centre() - Centre);
    return m_Flags;
}

COMPONENT(CharacterController)
