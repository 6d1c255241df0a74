#include "hud/customiser/HUDCustomiserUIViewController.h"

#include "avatar/input/WidgetIgnoresTouch.h"
#include "core/flow/GameManager.h"
#include "core/settings/PlayerPrefsUtil.h"
#include "core/settings/Settings.h"
#include "engine/input/Input.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "hud/customiser/PositionCustomizerUIItem.h"
#include "hud/states/HUDStateController.h"
#include "web/cache/GameDataManager.h"

void HUDCustomiserUIViewController::SetSelectedHUDItem(Ref<PositionCustomizerUIItem> item)
{
    if (const auto former = std::exchange(m_SelectedItem, item))
        former->OnDeselected();
    if (item)
        item->OnSelected();
}

void HUDCustomiserUIViewController::OnSave()
{
    CloseState();
    const auto game = GameManager::GameState();
    if (game->IsPausedPlayerState() && game->OnPlayerUnpaused)
        game->OnPlayerUnpaused();
    HUDStateController::Instance()->ResumeState();
}

void HUDCustomiserUIViewController::OnReset()
{
    for (const auto& item : m_CustomisableHUDs)
        item->Reset();
}

void HUDCustomiserUIViewController::CloseState()
{
    if (!std::exchange(m_IsCustomising, false))
        return;
    SetSelectedHUDItem(nullptr);
    for (const auto& item : m_CustomisableHUDs)
        item->SetActive(false);
    for (const auto& widget : m_TouchIgnoringWidgets)
        widget->SetEnabled(true);
    UIEventManager::CustomHUDToggleEvent({false});
    PlayerPrefsUtil::SetInt(GameDataManager::HUD_VERSION_KEY, Settings::Global()->HUDVersion);
    PlayerPrefsUtil::Save();
    GameDataManager::UpdateHUDVersion();
}

void HUDCustomiserUIViewController::OnUpdate()
{
    BaseUIViewController::OnUpdate();
    const auto touches = Input::Touches();
    if (!m_SelectedItem || touches.size() < 2)
        return;
    const auto& first = touches[0];
    const auto& second = touches[1];
    if (first.Phase != TouchPhase::Moved && second.Phase != TouchPhase::Moved)
        return;
    const float before = glm::distance(first.Position - first.Delta, second.Position - second.Delta);
    m_SelectedItem->OnScale((glm::distance(first.Position, second.Position) - before) * Time::Delta);
}

void HUDCustomiserUIViewController::OnOpenFinish()
{
    m_IsCustomising = true;
    UIEventManager::CustomHUDToggleEvent({true}); // the views show all that they have
    const auto& hud = HUDStateController::Instance()->Object();
    m_CustomisableHUDs = hud.GetAllBelow<PositionCustomizerUIItem>();
    for (const auto& item : m_CustomisableHUDs)
        item->SetActive(true);
    m_TouchIgnoringWidgets = hud.GetAllBelow<WidgetIgnoresTouch>();
    for (const auto& widget : m_TouchIgnoringWidgets)
        widget->SetEnabled(false);
}

void HUDCustomiserUIViewController::StayPaused() const
{
    const auto game = GameManager::GameState();
    if (IsShown() && !game->IsPausedPlayerState() && game->OnPlayerPaused)
        game->OnPlayerPaused();
}

COMPONENT(HUDCustomiserUIViewController)
