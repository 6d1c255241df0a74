#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/world/Gradient.h"

class LineRenderer;

/// Draws a line from a muzzle to a point, fades it, and then destroys its object.
class MoveTrailrendererObject : public Component
{
public:
    /// Shows the line, and begins to fade it.
    void MoveTrail(const glm::vec3& destination, const glm::vec3& muzzlePosition);

    DESCRIBE_AFTER(Component, MoveTrailrendererObject, m_LineRenderer, m_Duration)

private:
    void OnCreate() override;
    void OnUpdate() override;

    Ref<LineRenderer> m_LineRenderer;
    float m_Duration = 0.1f;

    Gradient m_Colours; ///< of the line before it fades
    bool m_Move = false;
    double m_TimeToArrive = 0;
    float m_Alpha = 1;
};
