#pragma once

#include "core/util/MonoSingleton.h"
#include "engine/model/Material.h"

class BulletHoles;
struct Hit;

/// What flies from a place that is hit.
enum class ImpactEffect
{
    Wood,
    Stone,
    Blood,
    Metal
};
ENUMERATION(ImpactEffect, Wood, Stone, Blood, Metal)

/// Shows where bullets and blades strike: a burst of what is there, and the last marks on walls and floors.
class BulletImpact : public MonoSingleton<BulletImpact>
{
public:
    /// Shows a hit as what was struck asks for; only what never moves gets a hole.
    void AddImpact(const Hit& hit, bool showEffect = true);

    /// Shows an effect and no hole. What flies has the colour of what was struck, unless it glows.
    void AddImpact(const glm::vec3& point, const glm::vec3& normal, ImpactEffect effect, const Rgb& colour = {}) const;

    /// Blackens the floor below an explosion.
    void AddScorch(const glm::vec3& point);

    /// What flies from a hit.
    static ImpactEffect EffectOf(const Hit& hit);

    /// Takes all marks away, as their map is gone.
    void ClearHoles();

    DESCRIBE_AFTER(MonoSingleton, BulletImpact, m_Effects, m_Holes, m_Scorches)

private:
    std::map<ImpactEffect, std::string> m_Effects; ///< their pools
    Ref<BulletHoles> m_Holes;
    Ref<BulletHoles> m_Scorches;
};
