#pragma once

#include "engine/scene/Component.h"

#include <string>

class Image;
class Label;
class Slider;

/// Shows how far something has come, as a text and a bar.
class ProgressUIItem : public Component
{
public:
    /// Shows the progress out of a maximum; 0 stands for none.
    void SetProgress(int progress, int maxProgress);

    DESCRIBE_AFTER(Component, ProgressUIItem, m_ProgressText, m_ProgressBar, m_ProgressImage, m_ProgressMaxIndicator,
                   m_ProgressTextTemplate)

private:
    Ref<Label> m_ProgressText;
    Ref<Slider> m_ProgressBar;               ///< this one and those below may be missing
    Ref<Image> m_ProgressImage;              ///< filled as far as the progress goes
    Ref<SceneObject> m_ProgressMaxIndicator; ///< shown when the maximum is reached
    std::string m_ProgressTextTemplate = "{0} / {1}";
};
