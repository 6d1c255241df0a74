#pragma once

#include "engine/physics/Colliders.h"

/// Where a move has met something.
struct CollisionFlags
{
    bool Sides = false;
    bool Above = false;
    bool Below = false; ///< the capsule stands
};

/// An upright capsule that walks: along walls, up steps and slopes, and down to the ground. Colliders whose layers meet
/// its own stop it, and trigger volumes notice it. Setting its object's position is a teleport.
class CharacterController : public CapsuleCollider
{
public:
    float StepOffset = 0.35f; ///< the highest edge that it climbs, and how far it follows the ground; below the radius
    float SlopeLimit = 55;    ///< degrees; what is steeper is a wall, down which it slides
    float SkinWidth = 0.02f;  ///< the distance that it keeps from everything

    CharacterController() { IsVisitor = true; }

    /// Leaves any solid that it's in, and moves as far as it can. A move that points down keeps it on the ground.
    CollisionFlags Move(const glm::vec3& displacement);

    /// Whether the last move ended standing.
    bool IsGrounded() const { return m_Flags.Below; }

    DESCRIBE_AFTER(CapsuleCollider, CharacterController, StepOffset, SlopeLimit, SkinWidth)

private:
    CollisionFlags m_Flags;
};
