#pragma once

#include "engine/scene/Component.h"

#include <glm/glm.hpp>

class ModelPreviewRigController;
class ModelPreviewUIController;

/// Brings the model of an item onto the stage for its screen, and takes it away again. It stands beside the screen's
/// own component, so that it goes on while that closes.
class ItemPreviewUIItem : public Component
{
public:
    /// Lets the model of a prefab come in.
    void Enter(const std::string& prefab, const std::string& skinId = {});

    /// Changes the model or its skin where it stands.
    void Load(const std::string& prefab, const std::string& skinId);

    /// Lets it go out.
    void Leave();

    /// Gives it back, unless another screen has taken the stage meanwhile.
    void Reset();

    DESCRIBE_AFTER(Component, ItemPreviewUIItem, m_ModelRig, m_ModelController, m_BaseOffset, m_InspectionOffset,
                   m_Pool)

private:
    static inline Ref<ItemPreviewUIItem> s_OnStage;

    Ref<ModelPreviewRigController> m_ModelRig;
    Ref<ModelPreviewUIController> m_ModelController;
    glm::vec3 m_BaseOffset{0};
    glm::vec3 m_InspectionOffset{0};
    std::string m_Pool = "{0}UI"; ///< of the models, with the prefab in it
};
