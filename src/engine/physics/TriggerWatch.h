#pragma once

#include "engine/physics/Collider.h"

/// Tells the trigger volumes who comes, stays and leaves.
class TriggerWatch
{
public:
    /// Looks who is where, and raises the volumes' events: first for those who have left.
    static void Step();

private:
    struct Visit
    {
        Ref<Collider> Volume;
        Ref<Collider> Visitor;

        bool operator==(const Visit&) const = default;
    };

    static std::vector<Visit> FindVisits();
    static bool Overlap(const Collider& first, const Collider& second);
};
