#include "combat/bullets/BulletImpact.h"

#include "combat/effects/Effects.h"
#include "core/util/LayerUtil.h"
#include "core/util/Spatial.h"
#include "engine/physics/Physics.h"
#include "engine/scene/ComponentClass.h"
#include "engine/world/BulletHoles.h"

static constexpr int BODIES = LayerUtil::CreateLayerMask({Layers::LocalPlayer, Layers::RemotePlayer, Layers::Ragdoll});

void BulletImpact::AddImpact(const Hit& hit, bool showEffect)
{
    if (hit.Struck->Object().IsStatic)
        m_Holes->Add(hit.Point, hit.Normal);
    if (showEffect)
        AddImpact(hit.Point, hit.Normal, EffectOf(hit));
}

void BulletImpact::AddImpact(const glm::vec3& point, const glm::vec3& normal, ImpactEffect effect) const
{
    Effects::Show(m_Effects.at(effect), point, Spatial::LookRotation(normal));
}

ImpactEffect BulletImpact::EffectOf(const Hit& hit)
{
    if (LayerUtil::IsLayerInMask(BODIES, hit.Struck->Object().Layer))
        return ImpactEffect::Blood;
    if (hit.Surface == MaterialSurface::Wood)
        return ImpactEffect::Wood;
    return hit.Surface == MaterialSurface::Stone ? ImpactEffect::Stone : ImpactEffect::Metal;
}

void BulletImpact::ClearHoles()
{
    m_Holes->Clear();
}

COMPONENT(BulletImpact)
