#pragma once

#include "combat/kits/AimingSimulation.h"

#include <array>

class LineRenderer;

/// Shows the arc that a thrown kit will take, and marks where it first meets the map.
class ThrowingSimulation : public AimingSimulation
{
public:
    // What the base says.
    bool IsThrow() const override { return true; }
    void StartAiming(const Models::Kit& kit, const glm::vec3& positionOffset, const glm::vec3& rotationOffset) override;

    DESCRIBE_AFTER(AimingSimulation, ThrowingSimulation, m_ImpactPoint, m_Arc, m_Frontal)

private:
    void OnLateUpdate() override;

    /// Finds where the throw begins, and gives its direction.
    glm::vec3 Aim();

    /// Moves the points towards the arc of a throw, the near ones at once; gives how many lie before its end.
    std::size_t Follow(const glm::vec3& velocity);

    Ref<SceneObject> m_ImpactPoint;
    Ref<LineRenderer> m_Arc;
    float m_Frontal = 0; ///< metres ahead of the hand at which the throw begins

    glm::vec3 m_ThrowPositionOffset{0};
    glm::vec3 m_ThrowRotationOffset{0};
    float m_ThrowForce = 1;
    double m_AimingStart = 0;
    std::array<glm::vec3, 20> m_Segments;
};
