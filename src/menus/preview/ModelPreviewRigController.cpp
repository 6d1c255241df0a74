/*
 * Shows a pooled model on a rig of nested transforms and moves it for viewing. Spin, tilt, pan and
 * zoom each have a transform of their own, so that one can change without disturbing the others'
 * values. The animations return a Task that the caller has to run, save ResetRotation, which
 * starts its own. They write the same transforms as the direct methods, so whichever writes last
 * in a frame wins.
 */
#include "menus/preview/ModelPreviewRigController.h"

#include "core/pools/ObjectPoolManager.h"
#include "core/util/Over.h"
#include "core/util/Spatial.h"
#include "engine/scene/ComponentClass.h"
#include "menus/preview/SkinDecorator.h"

void ModelPreviewRigController::LoadModel(const std::string& poolName, const std::string& skinId)
{
    // The same model is kept and just gets its skin; a missing one is spawned again even if the
    // name matches, as after a failed spawn.
    if (poolName != m_CurrentDisplayModelName || !m_CurrentDisplayModel)
    {
        // Has to come before the name is set, because it clears it.
        Dispose();
        m_CurrentDisplayModelName = poolName;
        m_CurrentDisplayModel =
            ObjectPoolManager::Instance()->Spawn(poolName, {}, Spatial::NO_ROTATION, m_ModelContainer);
        if (!m_CurrentDisplayModel)
            return;

        // A pooled object may still carry the placement of its last use.
        m_CurrentDisplayModel->LocalPosition = {};
        m_CurrentDisplayModel->LocalRotation = Spatial::NO_ROTATION;
        m_CurrentDisplayModel->LocalScale = glm::vec3(1);
    }

    if (const auto decorator = m_CurrentDisplayModel->Get<SkinDecorator>())
        decorator->SetSkin(skinId, true);
}

void ModelPreviewRigController::Dispose()
{
    m_CurrentDisplayModelName.clear();
    // Empties the field first, so a second call finds nothing and can't return the model twice.
    const auto model = std::exchange(m_CurrentDisplayModel, {});
    if (!model)
        return;

    // A model with a decorator is handed to that alone; recycling it here as well would be a
    // second release.
    if (const auto decorator = model->Get<SkinDecorator>())
        decorator->Dispose();
    else
        ObjectPoolManager::Instance()->Recycle(model);
}

glm::vec3 ModelPreviewRigController::BasePoint() const
{
    return m_BasePoint->Position() + m_BaseOffset;
}

glm::vec3 ModelPreviewRigController::InspectionPoint() const
{
    return m_InspectionPoint->Position() + m_InspectionOffset;
}

void ModelPreviewRigController::Reset(float minZoom)
{
    m_Base->SetPosition(BasePoint());
    m_XAxis->LocalRotation = Spatial::NO_ROTATION;
    m_YAxis->LocalRotation = Spatial::NO_ROTATION;
    m_Pan->LocalPosition = {};
    ZoomObject(minZoom);
}

void ModelPreviewRigController::SpinObject(float angle)
{
    // Limited before it is scaled: with a limit of 10 and a sensitivity of 0.5, an angle of 30
    // turns by 5. Calls add up, unlike those of TiltObject.
    m_YAxis->Rotate(Spatial::UP, std::clamp(angle, -m_MaxRotationSpeed, m_MaxRotationSpeed) * m_RotationSensitivity);
}

void ModelPreviewRigController::TiltObject(float tilt)
{
    // Starts from no rotation, so the tilt is absolute; the axis is converted after this, as the
    // conversion depends on the rotation.
    m_XAxis->LocalRotation = Spatial::NO_ROTATION;
    m_XAxis->Rotate(m_XAxis->DirectionFromWorld(Spatial::RIGHT), tilt * m_RotationSensitivity);
}

void ModelPreviewRigController::ZoomObject(float zoom)
{
    m_Zoom->LocalScale = glm::vec3(zoom);
}

void ModelPreviewRigController::PanObject(float y)
{
    m_Pan->LocalPosition.y = y;
}

void ModelPreviewRigController::PanObject(float x, float y)
{
    m_Pan->LocalPosition.x = x;
    PanObject(y);
}

void ModelPreviewRigController::MoveObject(const glm::vec3& position)
{
    m_Base->LocalPosition = position;
}

Task ModelPreviewRigController::StartMoveToBase()
{
    return Over(m_OpenCloseTime, [this](float share) {
        // Both ends are read at each step, so the path follows points that move meanwhile.
        m_Base->SetPosition(glm::mix(m_OffScreenPoint->Position(), BasePoint(), share));
    });
}

Task ModelPreviewRigController::StartMoveOffScreen()
{
    return Over(m_OpenCloseTime, [this](float share) {
        m_Base->SetPosition(glm::mix(BasePoint(), m_OffScreenPoint->Position(), share));
    });
}

Task ModelPreviewRigController::StartZoomIn(float minZoom, float maxZoom, float pan)
{
    // The spin is copied at the start, because each step overwrites the rotation it would
    // otherwise blend from.
    return Over(m_ZoomInOutTime, [=, this, spin = m_YAxis->LocalRotation](float share) {
        ZoomObject(std::lerp(minZoom, maxZoom, share));
        m_Base->SetPosition(glm::mix(BasePoint(), InspectionPoint(), share));
        m_YAxis->LocalRotation = Spatial::Lerp(spin, Spatial::NO_ROTATION, share);
        PanObject(pan * share);
    });
}

Task ModelPreviewRigController::StartZoomOut(float minZoom)
{
    // Starts from the zoom and pan as they are now, which the player may have changed since
    // zooming in.
    const float zoom = m_Zoom->LocalScale.x;
    const float pan = m_Pan->LocalPosition.y;
    return Over(m_ZoomInOutTime, [=, this, tilt = m_XAxis->LocalRotation](float share) {
        ZoomObject(std::lerp(zoom, minZoom, share));
        m_Base->SetPosition(glm::mix(InspectionPoint(), BasePoint(), share));
        m_XAxis->LocalRotation = Spatial::Lerp(tilt, Spatial::NO_ROTATION, share);
        // A pan of 4 is down to 3 at a share of 0.25, and to 0 at the end.
        PanObject(pan * (1 - share));
    });
}

void ModelPreviewRigController::ResetRotation(float seconds)
{
    StartTask(Over(seconds, [this, spin = m_YAxis->LocalRotation](float share) {
        m_YAxis->LocalRotation = Spatial::Lerp(spin, Spatial::NO_ROTATION, share);
    }));
}

COMPONENT(ModelPreviewRigController)
