#pragma once

#include "ui/views/BaseUIViewController.h"

class Label;

/// The buttons below a message.
enum class PopupStyle
{
    Ok,
    OkCancel
};

/// Shows a message and learns the player's answer. It stays when all other views are closed.
class PopupModalUIViewController : public BaseUIViewController<PopupModalUIViewController>
{
public:
    using Action = std::function<void()>;

    /// Shows a message in place of the last one. The action of the button that the player presses runs once the message
    /// is gone. Buttons without a text of their own say OK and Cancel.
    void ShowMessage(std::string bodyText, Action onOk = {}, Action onCancel = {}, PopupStyle style = PopupStyle::Ok,
                     const std::string& okText = {}, const std::string& cancelText = {});

    /// Takes the present message back, without an answer, once it has lost its object.
    void CloseOnce(std::function<bool()> isPointless) { m_IsPointless = std::move(isPointless); }

    UIGroup Group() const override { return UIGroup::Ignore; }

    DESCRIBE_AFTER(BaseUIViewController, PopupModalUIViewController, m_BodyText, m_OkButton, m_CancelButton,
                   OnOkPressed, OnCancelPressed)

private:
    bool NestedView() const override { return false; }
    void OnUpdate() override;
    void OnOpenFinish() override;
    void OnCloseFinish() override;

    void SetButtonTexts(const std::string& okText, const std::string& cancelText);
    void OnOkPressed();
    void OnCancelPressed();

    Ref<Label> m_BodyText;
    Ref<SceneObject> m_OkButton; ///< each button has a label below it
    Ref<SceneObject> m_CancelButton;
    Action m_OnOkAction;
    Action m_OnCancelAction;
    std::function<bool()> m_IsPointless;
};
