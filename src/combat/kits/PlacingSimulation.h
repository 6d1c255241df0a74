#pragma once

#include "combat/kits/AimingSimulation.h"
#include "engine/render/Colour.h"

class ModelRenderer;

/// Shows a ghost of the kit where the local player looks, in a colour that tells whether it can stand there.
class PlacingSimulation : public AimingSimulation
{
public:
    // What the base says.
    void StartAiming(const Models::Kit& kit, const glm::vec3& positionOffset, const glm::vec3& rotationOffset) override;
    void StopAiming() override;

    DESCRIBE_AFTER(AimingSimulation, PlacingSimulation, m_ValidPlacementColor, m_InvalidPlacementColor)

private:
    void OnUpdate() override;

    void Aim();
    void ShowGhost() const;
    void RecycleGhost();

    Colour m_ValidPlacementColor;
    Colour m_InvalidPlacementColor;

    Lease<SceneObject> m_PreviewObject;
    Ref<ModelRenderer> m_PreviewRenderer;
};
