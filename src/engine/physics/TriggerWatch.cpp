/*
 * Finds which visitors overlap which trigger volumes, and tells the volumes what has changed since
 * the last call. The list of visits is kept from call to call: what is only in the old one has
 * left, what is only in the new one has entered. A visitor that overlaps during two calls and then
 * goes causes enter and stay, then stay, then exit.
 */
#include "engine/physics/TriggerWatch.h"

#include "engine/base/Log.h"
#include "engine/physics/PhysicsWorld.h"

void TriggerWatch::Step()
{
    static std::vector<Visit> s_Visits;
    const auto visits = FindVisits();
    const auto before = std::exchange(s_Visits, visits);
    const auto has = [](const std::vector<Visit>& all, const Visit& one) { return std::ranges::count(all, one) > 0; };
    const auto raise = [](const Visit& visit, Event<Ref<Collider>> Collider::*event) {
        if (visit.Volume && visit.Visitor) // an earlier listener may have ended either
            Guard(visit.Volume.Get(), [&] { (*visit.Volume.*event)(visit.Visitor); });
    };
    // When either side has ceased to exist, raise does nothing, so no exit is told for it.
    for (const auto& visit : before)
        if (!has(visits, visit))
            raise(visit, &Collider::OnTriggerExit);
    for (const auto& visit : visits)
    {
        if (!has(before, visit))
            raise(visit, &Collider::OnTriggerEnter);
        raise(visit, &Collider::OnTriggerStay);
    }
}

std::vector<TriggerWatch::Visit> TriggerWatch::FindVisits()
{
    const auto& colliders = PhysicsWorld::Get().Loose();
    std::vector<std::pair<Collider*, Bounds>> visitors;
    for (auto* collider : colliders)
        if (collider->IsVisitor && collider->IsDetected())
            visitors.emplace_back(collider, collider->WorldBounds());

    std::vector<Visit> visits;
    for (auto* volume : colliders)
    {
        if (!volume->IsTrigger || visitors.empty())
            continue;
        const auto room = volume->WorldBounds();
        // The cheap test of the boxes spares most pairs the search for nearest points. A volume
        // can itself be a visitor, but not its own.
        for (const auto& [visitor, box] : visitors)
            if (visitor != volume && room.Meets(box) && Overlap(*volume, *visitor))
                visits.push_back({volume, visitor});
    }
    return visits;
}

bool TriggerWatch::Overlap(const Collider& first, const Collider& second)
{
    // The shapes are taken where they were last placed. Mere touching, at a distance of 0, counts
    // as overlap.
    for (const auto& one : first.m_Shapes)
        for (const auto& other : second.m_Shapes)
            if (one->Nearest(*other).Distance <= 0)
                return true;
    return false;
}
