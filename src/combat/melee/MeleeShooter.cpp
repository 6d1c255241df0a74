#include "combat/melee/MeleeShooter.h"

#include "avatar/body/CharacterLimb.h"
#include "avatar/players/BaseAvatar.h"
#include "combat/animation/MeleeAnimBehaviour.h"
#include "combat/bullets/BulletImpact.h"
#include "combat/bullets/Targets.h"
#include "combat/effects/Effects.h"
#include "combat/effects/RecycableTrail.h"
#include "core/util/Spatial.h"
#include "engine/base/Random.h"
#include "engine/physics/Physics.h"
#include "engine/scene/ComponentClass.h"

static constexpr float SPREAD_TO_THE_SIDES = 90; ///< the spread of a sector that reaches that far

void MeleeShooter::Equip()
{
    BaseShooter::Equip();
    if (m_IsEquipped)
        MeleeAnimBehaviour::SetHitSpeedOf(m_BaseAvatar->Object(), FireInterval());
}

void MeleeShooter::OnUpdate()
{
    BaseShooter::OnUpdate();
    if (!IsCoolingDown())
        Clear();
}

void MeleeShooter::Fire()
{
    BaseShooter::Fire();
    Clear();
    m_Trail = RecycableTrail::Follow(m_WeaponTrail, m_Edge);
    const auto inReach = Physics::OverlapSphere(Object().Position(), m_Properties.Range, Targets::ALL);
    for (const auto& target : FilterDamageable(inReach))
        if (target.Whole && target.Struck) // an earlier hit may have ended it
            HitDamageable(target);
}

void MeleeShooter::Clear()
{
    if (const auto trail = std::exchange(m_Trail, {}))
        trail->FreeTrail();
}

std::vector<MeleeShooter::HitData> MeleeShooter::FilterDamageable(const std::vector<Ref<Collider>>& colliders) const
{
    // On the level, or who looks down at somebody near would miss him.
    const auto middle = Spatial::AngleAxis(m_HitSectorRotationOffset, Spatial::UP) * m_BaseAvatar->Feet->Forward();
    std::vector<HitData> targets;
    for (const auto& collider : colliders)
    {
        auto& object = collider->Object();
        const auto direction = Spatial::Normalized(Spatial::Flat(object.Position() - m_BaseAvatar->Feet->Position()));
        if (!object.Get<IDamageable>() ||
            m_Properties.Spread <= (1 - glm::dot(middle, direction)) * SPREAD_TO_THE_SIDES)
            continue;
        const auto limb = object.Get<CharacterLimb>();
        const auto avatar = limb ? limb->Avatar : nullptr;
        const Ref<SceneObject> whole = avatar ? &avatar->Object() : &object;
        const bool isSpared = avatar && (avatar == m_BaseAvatar || Targets::AreTeamMates(*m_BaseAvatar, *avatar));
        if (!isSpared && std::ranges::find(targets, whole, &HitData::Whole) == targets.end() &&
            (avatar ? Targets::CanTouch(*m_BaseAvatar, *avatar) : Targets::CanTouch(*m_BaseAvatar, *collider)))
            targets.push_back({whole, collider});
    }
    return targets;
}

void MeleeShooter::HitDamageable(const HitData& target) const
{
    const Hit hit{target.Struck, ImpactPointOn(*target.Whole), Random::InUnitSphere(), 0, target.Struck->Surface};
    BulletImpact::Instance()->AddImpact(hit.Point, hit.Normal, BulletImpact::EffectOf(hit));
    if (!m_IsSimulated)
        target.Struck->Object().Get<IDamageable>()->OnHit();
    Effects::Show(m_HitEffect, hit.Point);
}

glm::vec3 MeleeShooter::ImpactPointOn(const SceneObject& whole) const
{
    const auto direction = whole.Position() - m_BaseAvatar->Feet->Position();
    for (const auto& hit :
         Physics::RaycastAll(m_BaseAvatar->Body->Position(), direction, m_Properties.Range, Targets::ALL))
        if (hit.Struck->Object().GetAbove<BaseAvatar>() != m_BaseAvatar)
            return hit.Point;
    return whole.Position();
}

COMPONENT(MeleeShooter)
