#pragma once

#include "core/util/MonoSingleton.h"

#include <glm/vec3.hpp>
#include <map>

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

/// Shows where bullets and blades strike: a burst of what is there, and the last holes in the walls.
class BulletImpact : public MonoSingleton<BulletImpact>
{
public:
    /// Shows a hit as what was struck asks for; only what never moves gets a hole.
    void AddImpact(const Hit& hit, bool showEffect = true);

    /// Shows an effect and no hole.
    void AddImpact(const glm::vec3& point, const glm::vec3& normal, ImpactEffect effect) const;

    /// What flies from a hit.
    static ImpactEffect EffectOf(const Hit& hit);

    /// Takes all holes away, as their map is gone.
    void ClearHoles();

    DESCRIBE_AFTER(MonoSingleton, BulletImpact, m_Effects, m_Holes)

private:
    std::map<ImpactEffect, std::string> m_Effects; ///< their pools
    Ref<BulletHoles> m_Holes;
};
