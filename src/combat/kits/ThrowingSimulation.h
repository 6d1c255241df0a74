#pragma once

#include "combat/kits/AimingSimulation.h"

#include <array>
#include <map>

class LineRenderer;
struct Hit;

/// Shows the arc that a thrown kit will take, and marks where it first meets the map.
class ThrowingSimulation : public AimingSimulation
{
public:
    // What the base says.
    bool IsThrow() const override { return true; }
    void StartAiming(const Models::Kit& kit, const glm::vec3& positionOffset, const glm::vec3& rotationOffset) override;

    DESCRIBE_AFTER(AimingSimulation, ThrowingSimulation, m_ImpactPoint, m_Arc, m_Frontal, m_HalfWidths)

private:
    void OnLateUpdate() override;

    /// Finds where the throw begins, and gives its direction.
    glm::vec3 Aim();

    /// Moves the points towards the arc of a throw, the near ones at once; gives how many lie before its end.
    std::size_t Follow(const glm::vec3& velocity);

    /// What the kit first meets on a piece of its way: the ground with its middle, and all else with its side.
    std::optional<Hit> Meet(const glm::vec3& from, const glm::vec3& to) const;

    Ref<SceneObject> m_ImpactPoint;
    Ref<LineRenderer> m_Arc;
    float m_Frontal = 0;                       ///< metres ahead of the hand at which the throw begins
    std::map<std::string, float> m_HalfWidths; ///< metres from the middle of each thrown kit to its side

    glm::vec3 m_ThrowPositionOffset{0};
    glm::vec3 m_ThrowRotationOffset{0};
    float m_ThrowForce = 1;
    float m_HalfWidth = 0;
    double m_AimingStart = 0;
    std::array<glm::vec3, 20> m_Segments;
};
