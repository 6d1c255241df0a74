#pragma once

#include "combat/shooters/BaseShooter.h"

/// Bare hands: each blow lands on all who have stood close in front of the local player for a moment. They hurt the
/// infected, and other players only in an elimination match.
class FistsShooter : public BaseShooter
{
public:
    DESCRIBE_AFTER(BaseShooter, FistsShooter)

private:
    struct Target
    {
        Ref<BaseAvatar> Avatar;
        double CollisionTime; ///< when it came into reach
    };

    void OnUpdate() override;
    void Fire() override;
    void Clear() override { m_Targets.clear(); }

    bool IsInReach(const BaseAvatar& avatar) const;

    std::vector<Target> m_Targets;
};
