/*
 * Sets a button's label and keeps the callback that a click runs; with an empty callback the click
 * does nothing.
 */
#include "ui/modals/ActionButtonUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"

void ActionButtonUIItem::Setup(std::string buttonLabel, std::function<void()> onAction)
{
    m_ButtonLabel->SetText(std::move(buttonLabel));
    m_OnAction = std::move(onAction);
}

void ActionButtonUIItem::OnButtonClicked()
{
    if (m_OnAction)
        m_OnAction();
}

COMPONENT(ActionButtonUIItem)
