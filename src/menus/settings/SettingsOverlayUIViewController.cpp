#include "menus/settings/SettingsOverlayUIViewController.h"

#include "avatar/input/GamepadManager.h"
#include "core/flow/GameManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Toggle.h"
#include "hud/states/HUDStateController.h"
#include "menus/dock/DockNavUIViewController.h"
#include "menus/dock/MainMenuUIVIewController.h"
#include "menus/play/PlayPageUIViewController.h"
#include "menus/settings/GraphicSettingsUIItem.h"
#include "menus/settings/LanguageUIViewController.h"

void SettingsOverlayUIViewController::OnOpenStart()
{
    BaseUIViewController::OnOpenStart();
    m_GamepadToggle->Object().SetActive(GamepadManager::HasGamepadConnected());
}

void SettingsOverlayUIViewController::OnOpenFinish()
{
    BaseUIViewController::OnOpenFinish();
    if (m_GamepadToggle->IsOn() && !GamepadManager::HasGamepadConnected())
        m_InitialToggle->SetOn(true);
    if (GamepadManager::HasGamepadConnected() && EventSystem::SendsNavigation)
    {
        EventSystem::FirstSelected = m_InitialToggle; // the only button that is always there leads back
        EventSystem::Select(m_InitialToggle);
    }
}

void SettingsOverlayUIViewController::OnCloseStart()
{
    BaseUIViewController::OnCloseStart();
    if (const auto languages = LanguageUIViewController::Instance(); languages->IsViewEnabled())
        languages->Close();
}

void SettingsOverlayUIViewController::OnCloseButtonPress()
{
    const auto menu = MainMenuUIVIewController::Instance();
    const auto hud = HUDStateController::Instance();
    if (hud && !GameManager::IsMenu() && !(menu && menu->IsShown()))
        hud->ResumeState();
    Close();
}

void SettingsOverlayUIViewController::LocalizationChanged()
{
    m_GraphicsSettings->LocalizationChanged();
    if (const auto page = PlayPageUIViewController::Instance())
        page->Reset();
    if (const auto dock = DockNavUIViewController::Instance(); dock && dock->IsViewEnabled())
        dock->LocalizationChanged();
}

COMPONENT(SettingsOverlayUIViewController)
