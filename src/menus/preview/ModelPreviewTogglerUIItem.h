#pragma once

#include "engine/scene/Component.h"

class ModelPreviewRigController;
class ModelPreviewUIController;

/// Changes between the usual view of a model and the close one.
class ModelPreviewTogglerUIItem : public Component
{
public:
    /// Changes to the other view.
    void Toggle() { OnToggle(!s_Zoomed); }

    /// Changes to the close view, or to the usual one.
    void OnToggle(bool isOn);
    void SetToggle(bool isOn) { OnToggle(isOn); }

    DESCRIBE_AFTER(Component, ModelPreviewTogglerUIItem, m_MasterControl, m_SlaveControl, m_ModelRig, Toggle, SetToggle)

private:
    void ZoomInAnimation() const;
    void ZoomOutAnimation() const;

    static inline bool s_Zoomed = false; ///< one for all, as the screens share their rig

    Ref<ModelPreviewUIController> m_MasterControl; ///< of the usual view
    Ref<ModelPreviewUIController> m_SlaveControl;  ///< of the close one
    Ref<ModelPreviewRigController> m_ModelRig;
};
