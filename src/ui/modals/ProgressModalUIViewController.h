#pragma once

#include "engine/render/Colour.h"
#include "ui/views/BaseUIViewController.h"

class Image;
class Label;

/// Covers the screen while the player has to wait, until it is closed.
class ProgressModalUIViewController : public BaseUIViewController<ProgressModalUIViewController>
{
public:
#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Woverloaded-virtual"
    /// Says what the player waits for. After so many seconds he is offered to cancel it; with 0 he never is.
    /// (It hides the Open that all views have, which would take a literal for a bool.)
    void Open(std::string text, float cancelButtonTime = 0, std::function<void()> onCancel = {});
#pragma GCC diagnostic pop

    /// Tells the player below that what he can do with his hands in a match, for as long as the view is open.
    void ShowControls();

    /// Makes the background opaque and black, or what it usually is, for as long as the view is open.
    void SetBlackBackground(bool isEnabled);

    bool IsRemembered() const override { return false; }

    DESCRIBE_AFTER(BaseUIViewController, ProgressModalUIViewController, m_BodyText, m_Controls, m_CancelButton,
                   m_Background, OnCloseButton)

private:
    bool NestedView() const override { return false; }
    void OnCreate() override;
    void OnOpenStart() override;
    void OnOpenFinish() override;
    void OnCloseStart() override;

    Task OfferToCancel(float seconds);
    void OnCloseButton();

    Ref<Label> m_BodyText;
    Ref<SceneObject> m_Controls;
    Ref<SceneObject> m_CancelButton;
    Ref<Image> m_Background;
    Colour m_BackgroundColor; ///< the usual one
    std::function<void()> m_OnCancel;
};
