#pragma once

#include "engine/physics/CharacterController.h"
#include "engine/physics/PlacedShape.h"

/// One move of a walking capsule among the solids within its reach. Its round end rides over a low edge as over a
/// slope.
class Walk
{
public:
    /// Begins where the capsule stands, with what its last move met.
    Walk(const CharacterController& walker, const PlacedShape::Probe& capsule, std::vector<const PlacedShape*> solids);

    /// Leaves the solids that the capsule is in, and moves it as far as it can.
    CollisionFlags Move(const glm::vec3& displacement);

    /// Where the capsule's centre is now.
    glm::vec3 Centre() const { return m_Capsule.Centre; }

private:
    using Contact = PlacedShape::Contact;

    void LeaveSolids();
    void Stride(const glm::vec3& way);

    /// Goes straight on, up to the first solid in the way.
    std::optional<Contact> Advance(const glm::vec3& motion);

    /// Goes a level way. Ground that rises tilts it and keeps its length; a wall takes away what points into it.
    void Cross(const glm::vec3& wish);

    /// Goes down, and along what is too steep; true when it comes to stand.
    bool Fall(float depth);

    /// Whether a contact is on a gentle slope, or on the edge of one that isn't too high above the capsule's tip.
    bool IsGround(const Contact& contact) const;
    bool IsGentle(const glm::vec3& normal) const;

    const CharacterController& m_Walker;
    PlacedShape::Probe m_Capsule;
    std::vector<const PlacedShape*> m_Solids;
    CollisionFlags m_Flags;
};
