#pragma once

#include "combat/shooters/BaseShooter.h"

class PropBase;
class Transform;

/// The attack of a player who is infected: he leaps at the nearest victim in front of him, and strikes a moment later
/// if that is close, in front and in sight then. Without a player to leap at, a practice target will do.
class InfectedSurvivorShooter : public BaseShooter
{
public:
    DESCRIBE_AFTER(BaseShooter, InfectedSurvivorShooter, m_HitSounds, m_MissSound, m_HitDistance, m_HitTiming)

private:
    void Fire() override;
    void Clear() override;

    void TryDashAttack();
    Task Hit(Ref<BaseAvatar> victim, Ref<PropBase> prop);

    /// The nearest ones that can be attacked, or none.
    Ref<BaseAvatar> FindVictim() const;
    Ref<PropBase> FindHitTarget() const;

    /// Whether one can be attacked that counts as so far away.
    bool IsTargetValid(const BaseAvatar& target, float distance) const;
    bool IsHitTargetValid(const PropBase& prop, float distance) const;

    /// Whether a place lies in the cone in front of the player, which narrows with the distance.
    bool IsInCone(const glm::vec3& place, float distance) const;
    float DistanceTo(const Transform& place) const;

    std::vector<Asset<AudioClip>> m_HitSounds;
    Asset<AudioClip> m_MissSound;
    float m_HitDistance = 0; ///< from feet to feet, in metres
    float m_HitTiming = 0;   ///< seconds from the leap to the blow
};
