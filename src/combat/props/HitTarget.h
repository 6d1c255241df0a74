#pragma once

#include "combat/props/PropBase.h"

class Animator;

/// A target of the training ground, which the room raises and lowers. Each hit leaps out of it as a number.
class HitTarget : public PropBase
{
public:
    /// Where its label hangs.
    const Ref<SceneObject>& HealthBarAnchor() const { return m_HealthBarAnchor; }

    /// Raises it with full health, or lowers it.
    void Activate(bool activation);

    // What the base says.
    std::string_view PropId() const override { return "hit_target"; }
    void ReceiveDamage(int32_t damage) override;

    DESCRIBE_AFTER(PropBase, HitTarget, m_HealthBarAnchor, m_Animator, m_OpenEffect, m_CloseEffect)

private:
    Ref<SceneObject> m_HealthBarAnchor;
    Ref<Animator> m_Animator;
    std::string m_OpenEffect; ///< a pool; empty for none
    std::string m_CloseEffect;
};
