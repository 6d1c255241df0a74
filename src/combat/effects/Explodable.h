#pragma once

#include "combat/effects/LooseParts.h"

/// The fragments of something that is blown apart: a body, or a canister of gas.
class Explodable : public LooseParts
{
public:
    /// Lays each fragment where a figure has the bone of its name.
    void TakePose(SceneObject& figure) const;

    /// Throws the fragments along a force and away from each other, unless they fly already.
    void Explode(const glm::vec3& force, const std::string& skinId, float outwardMultiplier);

    DESCRIBE_AFTER(LooseParts, Explodable, m_TorqueForceFactor, m_NoGravityForSecs, m_FallOffScreenAfterSecs,
                   m_DisableAfterSecs, m_SelfDetonate, m_DetonateForce)

private:
    void OnEnable() override;
    void OnDisable() override;

    void Throw(const Part& fragment, const glm::vec3& direction, float outwardMultiplier) const;
    Task Fall();

    float m_TorqueForceFactor = 2;
    float m_NoGravityForSecs = 0.5f;
    float m_FallOffScreenAfterSecs = 5;
    float m_DisableAfterSecs = 3;
    bool m_SelfDetonate = false; ///< it explodes as soon as it is shown, with this force
    glm::vec3 m_DetonateForce{0};

    bool m_IsExploding = false;
};
