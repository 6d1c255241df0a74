#pragma once

#include "engine/scene/Component.h"

/// Shows one object at a time for some seconds, such as a hint beside the scores.
class LabelDisplayUIItem : public Component
{
public:
    bool ShowLabel = false; ///< whether the time runs

    /// Shows an object in the place of the one before.
    void StartShowLabel(Ref<SceneObject> label, float seconds);

    /// Hides the object before its time.
    void CloseShownLabel() const;

    DESCRIBE_AFTER(Component, LabelDisplayUIItem)

private:
    void OnUpdate() override;

    Ref<SceneObject> m_Label;
    float m_SecondsLeft = 0;
};
