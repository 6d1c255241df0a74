/*
 * Shows one message at a time and passes the answer to the callback of the pressed button.
 * ShowMessage replaces the texts, both callbacks and the condition for withdrawal before it opens
 * the view. A button hands its callback to Close, whereas OnUpdate drops both callbacks and closes
 * without an answer once the condition from CloseOnce holds.
 */
#include "ui/modals/PopupModalUIViewController.h"

#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "ui/modals/ScreenFaderUIViewController.h"

void PopupModalUIViewController::ShowMessage(std::string bodyText, Action onOk, Action onCancel, PopupStyle style,
                                             const std::string& okText, const std::string& cancelText)
{
    SetButtonTexts(okText, cancelText);
    m_OnOkAction = std::move(onOk);
    m_OnCancelAction = std::move(onCancel);
    // The last message's condition must not close this one. CloseOnce therefore has to be called
    // after ShowMessage, or its condition is lost here.
    m_IsPointless = {};
    m_BodyText->SetText(std::move(bodyText));
    m_CancelButton->SetActive(style == PopupStyle::OkCancel);
    Open();
    m_BodyText->Object().GetAbove<ScrollView>()->SetPosition({0, 1});
}

void PopupModalUIViewController::SetButtonTexts(const std::string& okText, const std::string& cancelText)
{
    const auto set = [](const Ref<SceneObject>& button, const std::string& text, std::string_view usualKey) {
        // An empty text selects the usual wording, which is how OnCloseFinish resets both buttons
        // by passing two empty texts.
        button->GetBelow<Label>(Which::All)->SetText(text.empty() ? LocalisationManager::Get(usualKey) : text);
    };
    set(m_OkButton, okText, "global.ok");
    set(m_CancelButton, cancelText, "global.cancel");
}

void PopupModalUIViewController::OnUpdate()
{
    BaseUIViewController::OnUpdate();
    if (!IsViewEnabled() || !m_IsPointless || !m_IsPointless())
        return;
    m_OnOkAction = m_OnCancelAction = {}; // its buttons can be pressed until it is gone
    Close();
}

void PopupModalUIViewController::OnOpenFinish()
{
    BaseUIViewController::OnOpenFinish();
    ScreenFaderUIViewController::Instance()->FadeToClear(0); // the player must see the message to go on
}

void PopupModalUIViewController::OnCloseFinish()
{
    BaseUIViewController::OnCloseFinish();
    SetButtonTexts({}, {});
}

void PopupModalUIViewController::OnOkPressed()
{
    Close(std::exchange(m_OnOkAction, {})); // a second press has nothing left to call
}

void PopupModalUIViewController::OnCancelPressed()
{
    Close(std::exchange(m_OnCancelAction, {}));
}

COMPONENT(PopupModalUIViewController)
