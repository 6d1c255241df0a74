#pragma once

#include "engine/render/Colour.h"
#include "engine/scene/Component.h"

class Button;

/// Buttons of which the one that was pressed last stands out by its colour.
class RadioNavBarUIItem : public Component
{
public:
    /// Lets a button stand out, as pressing it does.
    void SetHighlightAtIndex(int index);

    DESCRIBE_AFTER(Component, RadioNavBarUIItem, m_Buttons, m_HighlightColor, m_RegularColor, m_IsTextMode)

private:
    void OnCreate() override;
    void OnButtonPress(const Ref<Button>& pressedButton) const;

    std::vector<Ref<Button>> m_Buttons;
    Colour m_HighlightColor{0, 0, 1, 1};
    Colour m_RegularColor{1, 1, 1, 1};
    bool m_IsTextMode = false; ///< colours the labels of the buttons instead of their images
};
