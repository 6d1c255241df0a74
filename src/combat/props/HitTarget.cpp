/*
 * Raises and lowers a training target, and shows each damage as flying text. Health, colliders,
 * animator flags and label change together in Activate.
 */
#include "combat/props/HitTarget.h"

#include "combat/effects/Effects.h"
#include "combat/effects/FlyingText.h"
#include "core/pools/ObjectPoolManager.h"
#include "engine/animation/Animator.h"
#include "engine/physics/Collider.h"
#include "engine/scene/ComponentClass.h"
#include "hud/labels/PlayerLabelUIViewController.h"
#include "web/cache/GameDataManager.h"

void HitTarget::Activate(bool activation)
{
    // Set before the label is updated below, so that the label can read the new health.
    Health = activation ? GameDataManager::Props.At(PropId())->Health : 0;
    for (const auto& collider : Object().GetAll<Collider>())
        collider->SetEnabled(activation);
    Effects::Show(activation ? m_OpenEffect : m_CloseEffect, Object().Position(), Object().Rotation());
    // Clears what ReceiveDamage has set, so an old hit doesn't carry over.
    m_Animator->Set("TargetHit", false);
    m_Animator->Set("TargetSetup", activation);
    m_Animator->Set("TargetDestroy", !activation);
    if (const auto labels = PlayerLabelUIViewController::Instance())
        labels->UpdatePropLabel(Id);
}

void HitTarget::ReceiveDamage(int32_t damage)
{
    PropBase::ReceiveDamage(damage);
    // Widened first because the lowest int32_t has no positive counterpart in 32 bits; a damage of
    // -5 shows as 5.
    if (const auto text = ObjectPoolManager::Instance()->Spawn<FlyingText>("FlyingText"))
        text->Setup(Format("{0}", std::abs(int64_t{damage})), m_HealthBarAnchor->Position());
    m_Animator->Set("TargetHit", true);
}

COMPONENT(HitTarget)
