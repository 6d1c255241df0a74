#pragma once

#include "engine/physics/Joint.h"

/// Moves the rigid bodies. While none is let go, a step costs nothing.
class Simulation
{
public:
    /// Those that run.
    static inline std::vector<RigidBody*> Bodies;
    static inline std::vector<Joint*> Joints;

    /// One step of the physics, after which the bodies tell of their new contacts.
    static void Step();

private:
    /// What a body touches now, each collider once.
    static std::vector<Hit> ContactsOf(const RigidBody& body);
};
