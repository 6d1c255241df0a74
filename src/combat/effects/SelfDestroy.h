#pragma once

#include "engine/scene/Component.h"

/// Gives its object back to its pool some time after it was enabled.
class SelfDestroy : public Component
{
public:
    /// Sets the seconds for which the object lasts from its next use on.
    void SetDelay(float seconds) { m_DestroyInSeconds = seconds; }

    DESCRIBE_AFTER(Component, SelfDestroy, m_DestroyInSeconds)

private:
    void OnEnable() override;
    void OnDisable() override { StopAllTasks(); }

    float m_DestroyInSeconds = 1;
};
