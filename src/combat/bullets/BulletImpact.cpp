#include "combat/bullets/BulletImpact.h"

#include "combat/bullets/Targets.h"
#include "combat/effects/Effects.h"
#include "core/util/LayerUtil.h"
#include "core/util/Spatial.h"
#include "engine/physics/Physics.h"
#include "engine/scene/ComponentClass.h"
#include "engine/world/BulletHoles.h"
#include "engine/world/Particles.h"

static constexpr int BODIES = LayerUtil::CreateLayerMask({Layers::LocalPlayer, Layers::RemotePlayer, Layers::Ragdoll});
static constexpr float SCORCH_REACH = 2; ///< in metres, from one above the explosion
static constexpr int SCORCH_LAYERS = 3;  ///< each turned by chance, so that it thins out unevenly
static constexpr float PALER = 0.2f;     ///< by which share of white a fresh break is paler than its surface

void BulletImpact::AddImpact(const Hit& hit, bool showEffect)
{
    if (hit.Struck->Object().IsStatic && hit.IsSeen)
        m_Holes->Add(hit.Point, hit.Normal);
    if (showEffect)
        AddImpact(hit.Point, hit.Normal, EffectOf(hit), hit.Colour);
}

void BulletImpact::AddImpact(const glm::vec3& point, const glm::vec3& normal, ImpactEffect effect,
                             const Rgb& colour) const
{
    const auto shown = Effects::Show(m_Effects.at(effect), point, Spatial::LookRotation(normal));
    if (!shown)
        return;
    const auto fresh = mix(sqrt(colour.Light), glm::vec3(1), PALER);
    for (const auto& particles : shown->GetAllBelow<Particles>())
        if (particles->Light == 0)
            particles->Tint = {fresh.r, fresh.g, fresh.b};
}

void BulletImpact::AddScorch(const glm::vec3& point)
{
    const auto floor = Physics::Raycast(point + Spatial::UP, -Spatial::UP, SCORCH_REACH, Targets::WALLS);
    for (int layer = 0; floor && layer < SCORCH_LAYERS; ++layer)
        m_Scorches->Add(floor->Point, floor->Normal);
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
    m_Scorches->Clear();
}

COMPONENT(BulletImpact)
