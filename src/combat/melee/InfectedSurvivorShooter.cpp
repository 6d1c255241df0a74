#include "combat/melee/InfectedSurvivorShooter.h"

#include "avatar/body/CharacterLimb.h"
#include "avatar/motor/CharacterMotor.h"
#include "avatar/players/LocalAvatar.h"
#include "avatar/state/LocalCharacterState.h"
#include "combat/bullets/Targets.h"
#include "combat/props/PropManager.h"
#include "combat/weapons/InfectedWeapon.h"
#include "core/flow/GameManager.h"
#include "core/settings/Settings.h"
#include "core/sound/AudioManager.h"
#include "core/util/MathUtil.h"
#include "core/util/Spatial.h"
#include "engine/scene/ComponentClass.h"

static constexpr float NEAREST_CONE_COSINE = 0.5f;
static constexpr float FARTHEST_CONE_COSINE = 0.8f;
static constexpr float ARMS_LENGTH_METRES = 0.8f;

void InfectedSurvivorShooter::Fire()
{
    BaseShooter::Fire();
    if (!m_IsSimulated && m_BaseAvatar->IsMe && !CharacterMotor::Instance()->IsForceActive())
        TryDashAttack();
}

void InfectedSurvivorShooter::Clear()
{
    StopAllTasks();
    if (const auto claws = m_BaseWeapon.As<InfectedWeapon>())
        claws->ClearTrails();
}

void InfectedSurvivorShooter::TryDashAttack()
{
    const auto victim = FindVictim();
    const auto prop = victim ? Ref<PropBase>() : FindHitTarget();
    if (victim || prop)
    {
        StartTask(Hit(victim, prop));
        m_BaseAvatar->Fire();
        AudioManager::Instance()->PlayRandomSFX(m_HitSounds, m_AudioSource);
    }
    else
        AudioManager::Instance()->PlaySFX(m_MissSound, m_AudioSource);

    const auto& feet = *m_BaseAvatar->Feet;
    const auto direction = Spatial::Flat(victim ? victim->Feet->Position() - feet.Position() : feet.Forward());
    const auto& settings = *Settings::Character();
    float force = settings.DashForce;
    if (victim) // players don't stop each other, and a leap past him would miss
        force = std::min(force, std::max(glm::length(direction) - ARMS_LENGTH_METRES, 0.0f) * settings.DashMass *
                                    settings.DashFalloff);
    CharacterMotor::Instance()->ApplyForce(direction, force, settings.DashMass, settings.DashFalloff);
    if (const auto state = m_BaseAvatar.As<LocalAvatar>()->LocalCharacterState())
        state->SyncPositionAndRotation(PlayerStates::Sprint);
}

Task InfectedSurvivorShooter::Hit(Ref<BaseAvatar> victim, Ref<PropBase> prop)
{
    co_await Seconds(m_HitTiming);
    if (m_BaseAvatar->IsDead)
        co_return;
    if (victim && DistanceTo(*victim->Feet) <= m_HitDistance && IsTargetValid(*victim, m_HitDistance))
        if (const auto body = victim->GetLimb(BodyPart::Body))
            body->OnHit();
    if (prop && DistanceTo(prop->Object()) <= m_HitDistance && IsHitTargetValid(*prop, m_HitDistance))
        prop->OnHit();
}

Ref<BaseAvatar> InfectedSurvivorShooter::FindVictim() const
{
    Ref<BaseAvatar> nearest;
    for (const auto& [number, avatar] : GameManager::GameState()->Avatars)
    {
        if (!avatar)
            continue;
        const float distance = DistanceTo(*avatar->Feet);
        if ((!nearest || distance < DistanceTo(*nearest->Feet)) && IsTargetValid(*avatar, distance))
            nearest = avatar;
    }
    return nearest;
}

Ref<PropBase> InfectedSurvivorShooter::FindHitTarget() const
{
    Ref<PropBase> nearest;
    for (const auto& prop : GameManager::GameState()->PropManager().GetPropsType("hit_target"))
    {
        const float distance = DistanceTo(prop->Object());
        if ((!nearest || distance < DistanceTo(nearest->Object())) && IsHitTargetValid(*prop, distance))
            nearest = prop;
    }
    return nearest;
}

bool InfectedSurvivorShooter::IsTargetValid(const BaseAvatar& target, float distance) const
{
    const bool isOwnKind = GameManager::IsMultiplayer() && target.Team() == TeamID::Infected;
    if (isOwnKind || target.IsMe || target.IsDead || !target.IsVisible)
        return false;
    return Targets::IsFightOn() && IsInCone(target.Feet->Position(), distance) &&
           Targets::CanTouch(*m_BaseAvatar, target);
}

bool InfectedSurvivorShooter::IsHitTargetValid(const PropBase& prop, float distance) const
{
    return Targets::IsFightOn() && prop.Health > 0 && IsInCone(prop.Object().Position(), distance);
}

bool InfectedSurvivorShooter::IsInCone(const glm::vec3& place, float distance) const
{
    const auto& feet = *m_BaseAvatar->Feet;
    const float reach = m_Properties.ScannerMaxDistance;
    const auto direction = Spatial::Normalized(Spatial::Flat(place - feet.Position()));
    return distance <= reach && glm::dot(direction, Spatial::Flat(feet.Forward())) >=
                                    MathUtil::Remap(distance, 0, reach, NEAREST_CONE_COSINE, FARTHEST_CONE_COSINE);
}

float InfectedSurvivorShooter::DistanceTo(const Transform& place) const
{
    return glm::distance(m_BaseAvatar->Feet->Position(), place.Position());
}

COMPONENT(InfectedSurvivorShooter)
