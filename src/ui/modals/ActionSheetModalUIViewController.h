#pragma once

#include "engine/scene/Template.h"
#include "ui/views/BaseUIViewController.h"

class Label;

/// Lets the player choose what to do with something.
class ActionSheetModalUIViewController : public BaseUIViewController<ActionSheetModalUIViewController>
{
public:
    struct ActionData
    {
        std::string ActionName;
        std::function<void()> OnAction; ///< closes the sheet, if that is to happen
    };

    /// Shows a button for each action and one to cancel, which closes the sheet.
    void ShowSheet(std::string bodyText, std::function<void()> onCancel, const std::vector<ActionData>& actions);

    DESCRIBE_AFTER(BaseUIViewController, ActionSheetModalUIViewController, m_BodyText, m_ActionTemplate,
                   m_CancelTemplate, m_ContentArea, OnCancelPressed)

private:
    bool NestedView() const override { return false; }

    void AddButton(const Asset<Template>& source, std::string name, std::function<void()> onAction) const;
    void OnCancelPressed();

    Ref<Label> m_BodyText;
    Asset<Template> m_ActionTemplate;
    Asset<Template> m_CancelTemplate;
    Ref<SceneObject> m_ContentArea; ///< holds the buttons
    std::function<void()> m_OnCancelAction;
};
