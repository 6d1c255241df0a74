/*
 * Runs a waiting dialog whose extras last for one opening. Open first runs the base opening, where
 * OnOpenStart resets the text, the controls, the cancel button and the tasks, and only then fills
 * in its own. ShowControls and SetBlackBackground therefore have to follow Open, and OnCloseStart
 * takes the tint back.
 */
#include "ui/modals/ProgressModalUIViewController.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

static constexpr Colour BLACK{0, 0, 0};

void ProgressModalUIViewController::Open(std::string text, float cancelButtonTime, std::function<void()> onCancel)
{
    UIView::Open();
    m_BodyText->SetText(std::move(text));
    m_OnCancel = std::move(onCancel);
    if (cancelButtonTime > 0)
        StartTask(OfferToCancel(cancelButtonTime));
}

void ProgressModalUIViewController::ShowControls()
{
    m_Controls->SetActive(true);
}

void ProgressModalUIViewController::SetBlackBackground(bool isEnabled)
{
    // Ignored once closing has begun, so a late call can't undo the colour that OnCloseStart
    // restored.
    if (IsViewEnabled())
        m_Background->SetTint(isEnabled ? BLACK : m_BackgroundColor);
}

void ProgressModalUIViewController::OnCreate()
{
    BaseUIViewController::OnCreate();
    // Read before SetBlackBackground can tint it, since this is the only record of the usual
    // colour.
    m_BackgroundColor = m_Background->Tint();
}

void ProgressModalUIViewController::OnOpenStart()
{
    BaseUIViewController::OnOpenStart();
    StopAllTasks();
    m_Controls->SetActive(false);
    m_CancelButton->SetActive(false);
    m_BodyText->SetText("");
}

void ProgressModalUIViewController::OnOpenFinish()
{
    BaseUIViewController::OnOpenFinish();
    Object().Get<Canvas>()->SetOpaque(true);
}

void ProgressModalUIViewController::OnCloseStart()
{
    BaseUIViewController::OnCloseStart();
    Object().Get<Canvas>()->SetOpaque(false);
    StopAllTasks();
    m_Background->SetTint(m_BackgroundColor);
}

Task ProgressModalUIViewController::OfferToCancel(float seconds)
{
    co_await Seconds(seconds);
    m_CancelButton->SetActive(true);
}

void ProgressModalUIViewController::OnCloseButton()
{
    Close(); // first, since the action may open it again
    // Emptied before the call, so a second press while the view closes runs nothing, and the
    // action can store a new one through Open.
    if (const auto onCancel = std::exchange(m_OnCancel, {}))
        onCancel();
}

COMPONENT(ProgressModalUIViewController)
