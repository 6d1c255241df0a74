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

static constexpr float SCALE_PER_NOTCH = 0.1f; ///< of the mouse's wheel

/// By how many pixels the first two fingers have parted in this frame.
static float Spread()
{
    const auto touches = Input::Touches();
    if (touches.size() < 2)
        return 0;
    const auto& first = touches[0];
    const auto& second = touches[1];
    if (first.Phase != TouchPhase::Moved && second.Phase != TouchPhase::Moved)
        return 0;
    const float before = glm::distance(first.Position - first.Delta, second.Position - second.Delta);
    return glm::distance(first.Position, second.Position) - before;
}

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
    if (!m_SelectedItem)
        return;
    if (const float delta = Spread() * Time::Delta + Input::WheelTurn() * SCALE_PER_NOTCH; delta != 0)
        m_SelectedItem->OnScale(delta);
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
