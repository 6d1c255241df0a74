#pragma once

#include "engine/scene/SceneObject.h"

/// Makes objects swell and shrink, each within a range and at a speed of its own.
class PingPongScale : public Component
{
public:
    DESCRIBE_AFTER(Component, PingPongScale, m_Targets, m_MinimumScale, m_MinimumScaleVariability, m_MaximumScale,
                   m_MaximumScaleVariability, m_SpeedScale, m_SpeedScaleVariability)

private:
    struct TargetSetup
    {
        Ref<SceneObject> Target;
        float MinimumScale;
        float LengthScale; ///< from there to the largest
        float SpeedScale;
    };

    void OnCreate() override;
    void OnUpdate() override;

    std::vector<Ref<SceneObject>> m_Targets;
    float m_MinimumScale = 0.5f;
    float m_MinimumScaleVariability = 0.25f; ///< the width of the range around it from which each target draws
    float m_MaximumScale = 1.5f;
    float m_MaximumScaleVariability = 0.25f;
    float m_SpeedScale = 1;
    float m_SpeedScaleVariability = 0;
    std::vector<TargetSetup> m_TargetSetups;
};
