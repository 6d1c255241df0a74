#pragma once

#include "combat/shooters/BaseShooter.h"

class Collider;
class RecycableTrail;

/// A blade: each swing draws a trail, and strikes all within a sector in front of the avatar, each avatar once. The
/// weapon on its object puts the blade into the hand.
class MeleeShooter : public BaseShooter
{
public:
    void Equip() override;

    DESCRIBE_AFTER(BaseShooter, MeleeShooter, m_HitSectorRotationOffset, m_Edge, m_WeaponTrail, m_HitEffect)

private:
    /// What was chosen of a thing that is struck.
    struct HitData
    {
        Ref<SceneObject> Whole; ///< the avatar of a limb, else the collider's object
        Ref<Collider> Struck;
    };

    void OnUpdate() override;
    void Fire() override;
    void Clear() override;

    /// Those of the colliders that lie within the sector and can be hurt.
    std::vector<HitData> FilterDamageable(const std::vector<Ref<Collider>>& colliders) const;
    void HitDamageable(const HitData& target) const;

    /// Where the way from the avatar's body to a thing first meets anything else that can be hit.
    glm::vec3 ImpactPointOn(const SceneObject& whole) const;

    float m_HitSectorRotationOffset = 0; ///< in degrees, from the view about the up axis
    Ref<SceneObject> m_Edge;             ///< the place on the blade that draws the trail
    std::string m_WeaponTrail;           ///< a pool, as below; empty for none
    std::string m_HitEffect;
    Lease<RecycableTrail> m_Trail;
};
