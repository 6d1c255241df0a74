/*
 * Runs one step of the physics for the bodies that aren't kinematic. Obstacles are placed first,
 * then the bodies hand over their state and the joints are tied, and only then does Bullet step.
 * Afterwards each body takes its state back and compares what it touches with what it touched
 * before. New contacts are gathered and told at the very end, when all bodies are up to date and
 * listeners can no longer disturb the loops.
 */
#include "engine/physics/Simulation.h"

#include "engine/base/Log.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/scene/Time.h"

static constexpr float TOUCH = 0.02f; ///< metres between two that touch

void Simulation::Step()
{
    std::vector<RigidBody*> moving;
    // A body that finds no shape in Begin is left out, and tries again at the next step.
    for (auto* body : Bodies)
        if (!body->IsKinematic() && (body->m_Simulated || body->Begin()))
            moving.push_back(body);
    if (moving.empty())
        return;

    auto& world = PhysicsWorld::Get();
    for (auto* collider : world.Loose())
        if (!collider->IsTrigger)
            for (const auto& shape : collider->Place())
                shape->Enlist();
    for (auto* body : moving)
        body->Push();
    for (auto* joint : Joints)
        joint->Tie();
    // With 0 substeps, Bullet takes a single step of just this length and keeps no remainder.
    world.Dynamics().stepSimulation(Time::PHYSICS_STEP, 0);

    std::vector<std::pair<Ref<RigidBody>, Hit>> news;
    for (auto* body : moving)
    {
        body->Pull();
        const auto before = std::exchange(body->m_Touched, {});
        for (const auto& contact : ContactsOf(*body))
        {
            body->m_Touched.push_back(contact.Struck);
            if (std::ranges::find(before, contact.Struck) == before.end())
                news.emplace_back(body, contact);
        }
    }
    for (const auto& entry : news)
        if (const auto body = entry.first; body && body->m_Simulated && entry.second.Struck) // listeners change all
            Guard(body.Get(), [&] { body->OnCollisionEnter(entry.second); });
}

std::vector<Hit> Simulation::ContactsOf(const RigidBody& body)
{
    std::vector<Hit> contacts;
    auto& dispatcher = *PhysicsWorld::Get().Dynamics().getDispatcher();
    // Without a listener the search is skipped and nothing is remembered as touched, so one that
    // is added later also hears of contacts that already exist.
    for (int i = 0; !body.OnCollisionEnter.IsEmpty() && i < dispatcher.getNumManifolds(); ++i)
    {
        const auto& pair = *dispatcher.getManifoldByIndexInternal(i);
        const bool isFirst = pair.getBody0() == body.m_Simulated.get();
        if ((!isFirst && pair.getBody1() != body.m_Simulated.get()) ||
            !dispatcher.needsResponse(pair.getBody0(), pair.getBody1()))
            continue;
        const auto& other = isFirst ? *pair.getBody1() : *pair.getBody0();
        const Ref<Collider> struck = static_cast<Collider*>(other.getUserPointer());
        for (int j = 0; j < pair.getNumContacts(); ++j)
        {
            const auto& point = pair.getContactPoint(j);
            const bool isForeseen = point.getLifeTime() == 0; // it only brakes a fast body; the true one follows
            const bool touches = !isForeseen && (point.getDistance() <= TOUCH || point.getAppliedImpulse() > 0);
            if (!touches || std::ranges::find(contacts, struck, &Hit::Struck) != contacts.end())
                continue;
            // Bullet's normal points from B to A. It is turned round when the body is B, so that
            // it points from the struck collider to the body.
            contacts.push_back({struck, FromBullet(isFirst ? point.getPositionWorldOnB() : point.getPositionWorldOnA()),
                                FromBullet(isFirst ? point.m_normalWorldOnB : -point.m_normalWorldOnB)});
        }
    }
    return contacts;
}
