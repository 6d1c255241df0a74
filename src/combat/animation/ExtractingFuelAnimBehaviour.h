#pragma once

#include "engine/animation/StateBehaviour.h"
#include "engine/base/Ref.h"

/// Stretches a fuel container's state over the time that extracting takes, and holds it while the container is jammed.
class ExtractingFuelAnimBehaviour : public StateBehaviour
{
public:
    /// Sets the seconds that the state is to last when it next begins.
    void SetExtractionLength(float seconds) { m_ExtractionLength = seconds; }

    /// Holds the animator or lets it go on; nothing before the state has begun once.
    void SetJammed(bool isJammed);

    bool IsJammed = false;

    void OnEnter(Animator& animator) override;

    DESCRIBE_AFTER(StateBehaviour, ExtractingFuelAnimBehaviour)

private:
    Ref<Animator> m_Animator;
    float m_ExtractionLength = 0;
    float m_Speed = 1;
};
