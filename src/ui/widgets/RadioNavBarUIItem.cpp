/*
 * Tints a set of buttons so that one stands out. Clicks and SetHighlightAtIndex both end in
 * OnButtonPress, which colours every button anew, so the chosen one isn't stored anywhere.
 */
#include "ui/widgets/RadioNavBarUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

void RadioNavBarUIItem::OnCreate()
{
    Component::OnCreate();
    for (const auto& button : m_Buttons)
        button->Click.Add(this, [this, button] { OnButtonPress(button); });
}

void RadioNavBarUIItem::SetHighlightAtIndex(int index)
{
    // An index outside the list, also a negative one, throws here.
    OnButtonPress(m_Buttons.at(index));
}

void RadioNavBarUIItem::OnButtonPress(const Ref<Button>& pressedButton) const
{
    for (const auto& button : m_Buttons)
    {
        const auto& object = button->Object();
        // In text mode each button needs a label below it, otherwise an image on its own object.
        const Ref<Graphic> coloured =
            m_IsTextMode ? Ref<Graphic>(object.GetBelow<Label>(Which::All)) : Ref<Graphic>(object.Get<Image>());
        coloured->SetTint(button == pressedButton ? m_HighlightColor : m_RegularColor);
    }
}

COMPONENT(RadioNavBarUIItem)
