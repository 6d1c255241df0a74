#pragma once

#include "engine/scene/Component.h"

#include <string>

class Label;

/// Shows a text or, while that is empty, what the player could enter there.
class InputPromptLabelUIItem : public Component
{
public:
    const std::string& Value() const;
    void SetValue(std::string value);

    /// What stands in for an empty text.
    const std::string& PromptText() const;
    void SetPromptText(std::string text);

    DESCRIBE_AFTER(Component, InputPromptLabelUIItem, m_PromptText, m_UserText)

private:
    Ref<Label> m_PromptText;
    Ref<Label> m_UserText;
};
