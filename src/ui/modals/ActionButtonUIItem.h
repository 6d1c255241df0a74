#pragma once

#include "engine/scene/Component.h"

#include <functional>

class Label;

/// One button of an action sheet.
class ActionButtonUIItem : public Component
{
public:
    /// Gives the button its text and what it does.
    void Setup(std::string buttonLabel, std::function<void()> onAction);

    DESCRIBE_AFTER(Component, ActionButtonUIItem, m_ButtonLabel, OnButtonClicked)

private:
    void OnButtonClicked();

    Ref<Label> m_ButtonLabel;
    std::function<void()> m_OnAction;
};
