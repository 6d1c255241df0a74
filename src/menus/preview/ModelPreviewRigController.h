#pragma once

#include "engine/scene/Component.h"

#include <glm/glm.hpp>

/// Carries a model from a pool, and moves, turns and scales it for the player to look at.
class ModelPreviewRigController : public Component
{
public:
    /// The model, or empty.
    const Ref<SceneObject>& CurrentDisplayModel() const { return m_CurrentDisplayModel; }

    /// Shift the usual place of the model, and that for a close look.
    void SetBaseOffset(const glm::vec3& offset) { m_BaseOffset = offset; }
    void SetInspectionOffset(const glm::vec3& offset) { m_InspectionOffset = offset; }

    /// Shows the model from a pool in a skin; an empty id stands for its own look.
    void LoadModel(const std::string& poolName, const std::string& skinId);

    /// Gives the model back.
    void Dispose();

    /// Puts the model at its usual place, upright, facing the front and at this scale.
    void Reset(float minZoom);

    /// Turns the model on by a step.
    void SpinObject(float angle);

    /// Set how far the model leans, how large it is, how far it is shifted, and where it stands.
    void TiltObject(float tilt);
    void ZoomObject(float zoom);
    void PanObject(float y);
    void PanObject(float x, float y);
    void MoveObject(const glm::vec3& position);

    /// Bring the model onto the screen and off it.
    Task StartMoveToBase();
    Task StartMoveOffScreen();

    /// Bring the model close, and back to its usual place.
    Task StartZoomIn(float minZoom, float maxZoom, float pan);
    Task StartZoomOut(float minZoom);

    /// The same as tasks of the rig itself.
    void ZoomIn(float minZoom, float maxZoom, float pan) { StartTask(StartZoomIn(minZoom, maxZoom, pan)); }
    void ZoomOut(float minZoom) { StartTask(StartZoomOut(minZoom)); }

    /// Turns the model to the front within so many seconds.
    void ResetRotation(float seconds);

    DESCRIBE_AFTER(Component, ModelPreviewRigController, m_ModelContainer, m_Base, m_YAxis, m_XAxis, m_Zoom, m_Pan,
                   m_RotationSensitivity, m_MaxRotationSpeed, m_BasePoint, m_InspectionPoint, m_OffScreenPoint,
                   m_OpenCloseTime, m_ZoomInOutTime)

private:
    glm::vec3 BasePoint() const;
    glm::vec3 InspectionPoint() const;

    Ref<SceneObject> m_ModelContainer;
    Ref<SceneObject> m_Base;  ///< goes from point to point
    Ref<SceneObject> m_YAxis; ///< spins
    Ref<SceneObject> m_XAxis; ///< tilts
    Ref<SceneObject> m_Zoom;
    Ref<SceneObject> m_Pan;
    float m_RotationSensitivity = 1; ///< degrees for each unit of spin or tilt
    float m_MaxRotationSpeed = 1;    ///< the largest step of spin
    Ref<SceneObject> m_BasePoint;
    Ref<SceneObject> m_InspectionPoint;
    Ref<SceneObject> m_OffScreenPoint;
    float m_OpenCloseTime = 0; ///< in seconds
    float m_ZoomInOutTime = 0; ///< in seconds

    glm::vec3 m_BaseOffset{0};
    glm::vec3 m_InspectionOffset{0};
    Ref<SceneObject> m_CurrentDisplayModel;
    std::string m_CurrentDisplayModelName; ///< of its pool
};
