/*
 * Turns a set of jointed limbs into a falling body. OnCreate gathers the limbs, and Simulate poses
 * them, hands them over to physics and pushes the one that was struck. It then starts Fall, a task
 * that takes the body through hanging, dropping, lying and sinking.
 */
#include "avatar/body/Ragdoll.h"

#include "avatar/body/CharacterLimb.h"
#include "avatar/body/RagdollLimb.h"
#include "core/flow/GameManager.h"
#include "core/settings/Settings.h"
#include "core/util/Spatial.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"

static bool IsInGame()
{
    // Without a game state this is false, which also ends the lying time in Fall.
    const auto game = GameManager::GameState();
    return game && game->IsInGame();
}

void Ragdoll::OnCreate()
{
    LooseParts::OnCreate();
    m_RagdollLimbs = Object().GetAllBelow<RagdollLimb>(Which::All);
    for (const auto& limb : m_RagdollLimbs)
    {
        if (limb->LimbBodyPart == BodyPart::Head)
            Head = &limb->Object();
        if (limb->LimbBodyPart == BodyPart::Body)
            Body = &limb->Object();
    }
    // Comes last, since it reads the limbs and the head found above. It only logs, so an
    // incomplete ragdoll stays in use.
    Validate();
}

void Ragdoll::Validate() const
{
    const auto complain = [this](std::string_view problem) {
        Log::Error(Format("{0}, ensure your ragdoll is setup correctly. ({1})", problem, Object().Name));
    };
    if (m_Parts.empty())
        complain("No ragdoll colliders were found");
    if (m_RagdollLimbs.empty())
        complain("No ragdoll limbs were found");
    if (!Head)
        complain("Head bone was not found");
    if (m_Parts.size() != m_RagdollLimbs.size())
        Log::Error("Ragdoll limbs don't match the number of saved original rotations");
}

void Ragdoll::Simulate(const MecanimController::LimbMap* pose, BodyPart impactBodyPart, const glm::vec3& force,
                       const std::string& skinId, float removeAfterSecs)
{
    Wear(skinId);
    const BodyPart struck = impactBodyPart == BodyPart::Nuts ? BodyPart::Body : impactBodyPart; // one limb here
    for (const auto& limb : m_RagdollLimbs)
    {
        // The pose is taken while the limb has not yet been released below, so physics starts from
        // the copied place.
        if (pose)
            TakePose(*limb, *pose);
        limb->LimbRigidBody()->SetKinematic(false);
        if (limb->LimbBodyPart == struck)
            Push(*limb->LimbRigidBody(), force);
    }
    StartTask(Fall(removeAfterSecs));
}

void Ragdoll::TakePose(const RagdollLimb& limb, const MecanimController::LimbMap& pose)
{
    const auto living = pose.find(limb.LimbBodyPart);
    // A limb that the figure lacks keeps its own place; the others are still posed.
    if (living == pose.end())
        return Log::Error(
            Format("Couldn't find the limb {0} in the avatar you're trying to simulate.", limb.LimbBodyPart));
    limb.Object().SetPosition(living->second->Object().Position());
    limb.Object().SetRotation(living->second->Object().Rotation());
}

void Ragdoll::Push(RigidBody& body, const glm::vec3& force)
{
    const CharacterSettings& settings = *Settings::Character();
    // The upward part doesn't depend on the hit, so even a zero force lifts the limb by
    // ForceUpwards.
    const glm::vec3 push = force * settings.ForceMultiplier + Spatial::UP * settings.ForceUpwards;
    settings.ForceMode == ForceMode::Impulse ? body.AddImpulse(push) : body.AddForce(push);
}

Task Ragdoll::Fall(float removeAfterSecs)
{
    co_await Seconds(Settings::Character()->HangTime);
    Drop();
    // Lies until the time is up or the game ends, whichever is first. With 0 seconds the loop is
    // skipped and the body sinks right after the drop.
    for (float lain = 0; lain < removeAfterSecs && IsInGame(); lain += Time::Delta)
        co_await EndOfFrame();
    co_await Sink(Settings::Character()->DestroyAfterRemovedSecs);
}

COMPONENT(Ragdoll)
