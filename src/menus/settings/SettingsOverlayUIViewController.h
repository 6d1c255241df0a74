#pragma once

#include "ui/views/BaseUIViewController.h"

class GraphicSettingsUIItem;
class Toggle;

/// The settings, a tab for each subject, over the menus or over a match.
class SettingsOverlayUIViewController : public BaseUIViewController<SettingsOverlayUIViewController>
{
public:
    /// Closes it, and lets a match go on that was paused for it.
    void OnCloseButtonPress();

    /// Shows in the player's new language the texts that have values in them.
    void LocalizationChanged();

    DESCRIBE_AFTER(BaseUIViewController, SettingsOverlayUIViewController, m_InitialToggle, m_GamepadToggle,
                   m_GraphicsSettings, OnCloseButtonPress)

private:
    bool SubscribeEvents() const override { return true; }
    void OnOpenStart() override;
    void OnOpenFinish() override;
    void OnCloseStart() override;
    void OnMatchEnd(const MatchEndEvent&) override { Close(); }

    Ref<Toggle> m_InitialToggle;
    Ref<Toggle> m_GamepadToggle; ///< the tab that is there only with a gamepad
    Ref<GraphicSettingsUIItem> m_GraphicsSettings;
};
