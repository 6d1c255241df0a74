#pragma once

#include "engine/scene/SceneObject.h"

#include <deque>

class LineRenderer;

/// A ribbon of smoke that drifts away from its object, drawn by the object's line.
class SmokeTrail : public Component
{
public:
    /// The seconds for which each point lives, and so those that the ribbon takes to fade.
    float LifeTime() const { return m_MaxNumberOfPoints * m_UpdateFrequency; }

    /// Begins a new ribbon, or lets the present one drift off.
    void SetEmit(bool isEmitting);

    DESCRIBE_AFTER(Component, SmokeTrail, m_MaxNumberOfPoints, m_UpdateFrequency, m_ConstantForce, m_EmitRadius)

private:
    struct TrailPoint
    {
        float LifeTime; ///< seconds left
        glm::vec3 Point;
        glm::vec3 Direction; ///< in metres a second
    };

    void OnCreate() override;
    void OnUpdate() override;

    void AddNewPoint();

    /// Lets seconds pass for all points, and gives those that still live to the line.
    void UpdateTrail(float seconds);

    int32_t m_MaxNumberOfPoints = 10;
    float m_UpdateFrequency = 0.1f; ///< seconds from one point to the next
    glm::vec3 m_ConstantForce{0};   ///< how the points drift, in metres a second
    float m_EmitRadius = 0;

    Ref<LineRenderer> m_LineRenderer;
    std::deque<TrailPoint> m_Trail; ///< the newest first
    bool m_Emit = true;
    float m_TimeSinceUpdate = 0;
};
