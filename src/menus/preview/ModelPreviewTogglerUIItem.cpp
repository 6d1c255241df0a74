#include "menus/preview/ModelPreviewTogglerUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "menus/preview/ModelPreviewRigController.h"
#include "menus/preview/ModelPreviewUIController.h"

void ModelPreviewTogglerUIItem::OnToggle(bool isOn)
{
    m_MasterControl->Object().SetActive(!isOn);
    m_SlaveControl->Object().SetActive(isOn);
    if (std::exchange(s_Zoomed, isOn) != isOn)
        isOn ? ZoomInAnimation() : ZoomOutAnimation();
}

void ModelPreviewTogglerUIItem::ZoomInAnimation() const
{
    m_SlaveControl->ResetValues();
    m_ModelRig->ZoomIn(m_MasterControl->MinZoom(), m_MasterControl->MaxZoom(), m_SlaveControl->MinPan());
}

void ModelPreviewTogglerUIItem::ZoomOutAnimation() const
{
    m_ModelRig->ZoomOut(m_MasterControl->MinZoom());
}

COMPONENT(ModelPreviewTogglerUIItem)
