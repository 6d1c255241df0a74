#include "hud/pause/SceneButtonUIViewController.h"

#include "avatar/input/GamepadManager.h"
#include "avatar/players/LocalAvatar.h"
#include "combat/shooters/BaseShooter.h"
#include "core/flow/GameManager.h"
#include "core/reports/StatsManager.h"
#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "engine/ui/EventSystem.h"
#include "hud/states/HUDStateController.h"
#include "match/flow/MultiplayerGameState.h"
#include "match/flow/RoomWatch.h"
#include "menus/settings/SettingsOverlayUIViewController.h"
#include "net/protocol/CustomProperties.h"
#include "net/rooms/BaseGameRoom.h"
#include "social/party/PartyManager.h"
#include "ui/modals/PopupModalUIViewController.h"
#include "ui/views/UIViewManager.h"
#include "web/cache/GameDataManager.h"
#include "web/records/SharedRules.h"

static bool IsFirstTraining()
{
    return GameManager::IsTraining() && GameDataManager::Player->SessionCount == 1;
}

/// Whether he looks through a scope, which hides the button, though its key still pauses.
static bool IsScoping()
{
    const auto game = GameManager::GameState();
    const auto me = game ? game->MyAvatar : nullptr;
    return me && !me->IsDead && me->WeaponShooter && me->WeaponShooter->Scoping();
}

void SceneButtonUIViewController::OnUpdate()
{
    BaseUIViewController::OnUpdate();
    if (!IsShown() && !IsScoping())
        return;
    const bool isDown = GamepadManager::Instance()->IsPressed(GamepadButtonMapping::Pause);
    if (!std::exchange(m_ButtonPressed, isDown) && isDown)
        m_PausePanel->IsActiveSelf() ? OnResumeButtonPress() : OnPauseButtonPress();
}

void SceneButtonUIViewController::OnFocus(bool hasFocus)
{
    BaseUIViewController::OnFocus(hasFocus);
    if (m_Customizing || !GameManager::IsGameStateInitialized() || GameManager::IsMenu())
        return;
    if (!hasFocus)
        OnPauseButtonPress();
    else if (!GameManager::GameState()->OnPlayerPaused)
        m_PausePanel->SetActive(false); // he is back before there is a fight to pause
}

void SceneButtonUIViewController::OnOpenStart()
{
    m_SkipButton->SetActive(IsFirstTraining());
    m_BackButton->SetActive(GameManager::IsTraining() && !IsFirstTraining());
}

void SceneButtonUIViewController::OnCustomHUDToggle(const CustomHUDToggleEvent& event)
{
    m_Customizing = event.Enabled;
    m_Customizing ? Close() : Open();
}

void SceneButtonUIViewController::OnWeaponScope(const WeaponScopeEvent& event)
{
    if (event.Enabled)
        Close();
    else if (const auto me = GameManager::GameState()->MyAvatar; me && !me->IsDead)
        Open();
}

void SceneButtonUIViewController::OnMatchStart(const MatchStartEvent&)
{
    if (IsShown() && m_PausePanel->IsActiveSelf())
        Pause();
}

// One who comes back to life would play on behind the panel, or behind the settings.
void SceneButtonUIViewController::OnPlayerRespawn(const PlayerRespawnEvent& event)
{
    if (m_PausePanel->IsActiveSelf() && GameManager::GameState()->IsMe(event.PhotonNumber))
        Pause();
}

void SceneButtonUIViewController::Pause()
{
    if (const auto game = GameManager::GameState(); !game->IsPausedPlayerState() && game->OnPlayerPaused)
        game->OnPlayerPaused();
}

void SceneButtonUIViewController::OnPauseButtonPress()
{
    Pause();
    if (!IsViewEnabled() && GameManager::GameState()->IsPausedPlayerState())
        Open(true); // behind a scope, there would be no way to play on
    m_PausePanel->SetActive(true);
    EventSystem::Select(m_PausePanel->GetBelow<Button>());
}

void SceneButtonUIViewController::OnResumeButtonPress()
{
    m_PausePanel->SetActive(false);
    if (const auto game = GameManager::GameState(); game->IsPausedPlayerState() && game->OnPlayerUnpaused)
        game->OnPlayerUnpaused();
    HUDStateController::Instance()->ResumeState();
}

void SceneButtonUIViewController::OnSettingsButtonPress()
{
    HUDStateController::Instance()->SetOverrideState(HUDState::Pause);
    SettingsOverlayUIViewController::Instance()->Open();
}

void SceneButtonUIViewController::OnHUDCustomisePress()
{
    m_PausePanel->SetActive(false);
    HUDStateController::Instance()->SetOverrideState(HUDState::HUDCustomization);
}

void SceneButtonUIViewController::OnQuitButtonPress()
{
    if (RoomWatch::OffersToLeave())
        return MultiplayerGameState::Current()->GiveUpConnection();
    const auto game = GameManager::GameState();
    const auto room = MultiplayerGameState::CurrentRoom();
    const auto isDecided = [match = MultiplayerGameState::Current()] { return !match || match->IsDecided; };
    if (!room || isDecided() || game->IsLoadingMatchState() || game->IsFinishedMatchState() ||
        GameManager::IsTraining())
        return OnQuitGame();

    const auto type = room->CustomProperties.Get(CustomRoomProperties::RoomType, RoomType::SinglePlayer);
    const bool costsMedals = SharedRules::IsPublic(type, room->IsVisible);
    const auto quit = [costsMedals] {
        if (RoomWatch::OffersToLeave()) // the link has fallen silent over the question
            return MultiplayerGameState::Current()->GiveUpConnection();
        auto& gained = GameDataManager::GainedMedals; // in an earlier match, if it isn't counted in yet
        if (costsMedals)
            gained = std::max(gained + SharedRules::QUITTERS_MEDALS, -GameDataManager::Profile()->Medals);
        OnQuitGame();
    };
    const auto freeKey = PartyManager::HasParty() ? "hud.abandon_party_message" : "hud.leave_message";
    const auto message = LocalisationManager::Get(costsMedals ? "hud.abandon_message" : freeKey);
    PopupModalUIViewController::Instance()->ShowMessage(message, quit, {}, PopupStyle::OkCancel);
    PopupModalUIViewController::Instance()->CloseOnce(isDecided);
}

void SceneButtonUIViewController::OnBackButtonPress()
{
    Close();
    OnQuitGame();
}

void SceneButtonUIViewController::OnQuitGame()
{
    if (IsFirstTraining())
        StatsManager::Instance.Design.FTUE.Skipped();
    GameManager::Instance()->ReturnToMainMenu();
    UIViewManager::ResetHistory();
}

COMPONENT(SceneButtonUIViewController)
