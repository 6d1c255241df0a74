#pragma once

#include "engine/base/Event.h"
#include "engine/scene/SceneObject.h"
#include "web/records/Kits.h"

/// Shows the local player where his kit will go. There is one for each way in which kits leave the hand.
class AimingSimulation : public Component
{
public:
    /// Where their objects lie, each named after its KitEmissionType and "Simulation".
    static constexpr std::string_view BaseGameObjectPath = "/Resources/QuickItems/";

    /// Raised with whether the button that deploys the kit is to be shown.
    static inline Event<bool> OnDeployOffered;

    bool IsTargetValid = false;
    glm::vec3 TargetPosition{0};
    glm::quat TargetRotation{1, 0, 0, 0};

    /// Whether a kit is being aimed.
    bool IsAiming() const { return m_IsAiming; }

    /// Whether the kits that it aims are thrown.
    virtual bool IsThrow() const { return false; }

    /// Begins to show where a kit will go, which leaves the hand at these offsets from the view.
    virtual void StartAiming(const Models::Kit& kit, const glm::vec3& positionOffset, const glm::vec3& rotationOffset);

    /// Takes the target for the kit that is about to leave the hand: he may look elsewhere by then.
    void Settle() { m_IsSettled = true; }

    /// Shows nothing any more.
    virtual void StopAiming();

    DESCRIBE_AFTER(Component, AimingSimulation)

protected:
    static constexpr float GAP_METRES = 0.01f; ///< between a surface and what is shown on it

    bool m_IsAiming = false;
    bool m_IsSettled = false;
    bool m_AttachesToWalls = false;
};
