/*
 * Builds its buttons anew each time a sheet is shown: ShowSheet destroys the old ones, makes one
 * for each action in the order given, and puts the cancel button last. An action's button runs
 * just its callback, which must close the sheet itself if it should go, while cancelling closes
 * the sheet before the caller's callback runs.
 */
#include "ui/modals/ActionSheetModalUIViewController.h"

#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "ui/modals/ActionButtonUIItem.h"

void ActionSheetModalUIViewController::ShowSheet(std::string bodyText, std::function<void()> onCancel,
                                                 const std::vector<ActionData>& actions)
{
    for (const auto& button : m_ContentArea->GetAllBelow<ActionButtonUIItem>(Which::All))
        button->Object().Destroy();
    m_BodyText->SetText(std::move(bodyText));
    m_OnCancelAction = std::move(onCancel);
    for (const auto& [name, onAction] : actions)
        AddButton(m_ActionTemplate, name, onAction);
    AddButton(m_CancelTemplate, LocalisationManager::Get("global.cancel"), [this] { OnCancelPressed(); });
    Open();
    m_ContentArea->GetAbove<ScrollView>()->SetPosition({0, 1});
}

void ActionSheetModalUIViewController::AddButton(const Asset<Template>& source, std::string name,
                                                 std::function<void()> onAction) const
{
    source->Instantiate(m_ContentArea)->Get<ActionButtonUIItem>()->Setup(std::move(name), std::move(onAction));
}

void ActionSheetModalUIViewController::OnCancelPressed()
{
    Close(); // first, since the action may show another sheet
    // Emptied before the call, so that a sheet shown by the callback keeps the cancel action it
    // has just stored.
    if (const auto onCancel = std::exchange(m_OnCancelAction, {}))
        onCancel();
}

COMPONENT(ActionSheetModalUIViewController)
