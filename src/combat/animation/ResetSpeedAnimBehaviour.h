#pragma once

#include "engine/animation/StateBehaviour.h"

/// Sets the animator's speed when its state begins, when it ends, or both.
class ResetSpeedAnimBehaviour : public StateBehaviour
{
public:
    void OnEnter(Animator& animator) override;
    void OnExit(Animator& animator) override;

    DESCRIBE_AFTER(StateBehaviour, ResetSpeedAnimBehaviour, m_Speed, m_OnStateEnter, m_OnStateExit)

private:
    float m_Speed = 1;
    bool m_OnStateEnter = true;
    bool m_OnStateExit = false;
};
