#pragma once

#include "engine/scene/Component.h"

/// Where a screen puts the model of a crate for its camera to see.
class CrateStand : public Component
{
public:
    /// Shows a type of crates in place of the last one. One without a model costs a warning.
    void SetCrate(const std::string& crateType);

    /// Lets the lid fly open.
    void OpenLid();

    /// Takes the model away.
    void Clear();

    DESCRIBE_AFTER(Component, CrateStand)

private:
    Ref<SceneObject> m_CrateIcon;
};
