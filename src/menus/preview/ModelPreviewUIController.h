#pragma once

#include "engine/ui/TouchTarget.h"

class ModelPreviewRigController;
class ModelPreviewTogglerUIItem;

/// Lets fingers on its area spin, tilt, zoom and pan the model on a rig. A tap changes between the usual view and the
/// close one, each of which has its own controller.
class ModelPreviewUIController : public TouchTarget
{
public:
    /// Goes back to the usual view at rest, and gives the model back.
    void Reset();

    /// Forgets what fingers have done, or only how they have zoomed.
    void ResetValues();
    void ResetZoom() { m_CurrentZoom = m_MinZoom; }

    /// The limits that scene data gives.
    float MinZoom() const { return m_MinZoom; }
    float MaxZoom() const { return m_MaxZoom; }
    float MinPan() const { return m_MinPan; }

    /// Turn, lean and scale the model on by a step. What goes beyond the limits of the zoom springs back later.
    void SpinObject(float angle);
    void TiltObject(float step);
    void ZoomObject(float step);

    /// Set how far the model is shifted, and where it stands.
    void PanObject(float x, float y);
    void MoveObject(const glm::vec3& position);

    /// Changes to the other view, if there is one.
    void Toggle();

    DESCRIBE_AFTER(TouchTarget, ModelPreviewUIController, m_ModelRig, m_ConstantSpinSpeed, m_AllowZoom, m_MinZoom,
                   m_MaxZoom, m_ZoomSensitivity, m_MinPan, m_MaxPan, m_MaxTorque, m_AllowPan, m_PanSensitivity,
                   m_AllowTilt, m_MinTilt, m_MaxTilt, m_PreviewToggler)

private:
    void OnCreate() override;
    void OnUpdate() override;
    void OnPress(const Touch& touch) override;
    void OnRelease(const Touch& touch) override;
    void OnDrag(const Touch& touch) override;
    bool TakesDrag(glm::vec2) const override { return true; }

    /// The gestures; the first two are true when the fingers made them.
    bool DetectPan();
    bool DetectPinch();
    void DetectRotation();

    /// Lets what fingers have set going come to rest.
    void Settle();

    Ref<ModelPreviewRigController> m_ModelRig;
    float m_ConstantSpinSpeed = 0; ///< at rest
    bool m_AllowZoom = false;
    float m_MinZoom = 1;
    float m_MaxZoom = 2;
    float m_ZoomSensitivity = 1;
    float m_MinPan = 0; ///< the height at the least zoom
    float m_MaxPan = 0; ///< and at the most
    float m_MaxTorque = 1;
    bool m_AllowPan = false;
    float m_PanSensitivity = 1;
    bool m_AllowTilt = false;
    float m_MinTilt = 0;
    float m_MaxTilt = 0;
    Ref<ModelPreviewTogglerUIItem> m_PreviewToggler; ///< may be missing

    float m_CurrentZoom = 1;
    float m_CurrentTilt = 0;
    glm::vec2 m_CurrentRotationSpeed{0}; ///< of spin and tilt
    glm::vec2 m_CurrentPan{0};
    glm::vec2 m_ExtraPan{0}; ///< springs back, as the next one does
    float m_ExtraZoom = 0;
    bool m_Clicked = false;
    bool m_Dragging = false;
    bool m_InertiaOn = false;
    float m_InertiaTime = 0; ///< seconds since the fingers let go
};
