/*
 * Switches between two labels so that one is shown at a time, and reads both texts back from the
 * labels instead of keeping copies.
 */
#include "ui/widgets/InputPromptLabelUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"

const std::string& InputPromptLabelUIItem::Value() const
{
    return m_UserText->Text();
}

void InputPromptLabelUIItem::SetValue(std::string value)
{
    // Both tests for emptiness must come before the text is moved away below.
    m_PromptText->Object().SetActive(value.empty());
    m_UserText->Object().SetActive(!value.empty());
    m_UserText->SetText(std::move(value));
}

const std::string& InputPromptLabelUIItem::PromptText() const
{
    return m_PromptText->Text();
}

void InputPromptLabelUIItem::SetPromptText(std::string text)
{
    m_PromptText->SetText(std::move(text));
}

COMPONENT(InputPromptLabelUIItem)
