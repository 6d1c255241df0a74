#include "avatar/camera/GameCamera.h"
#include "core/flow/GameManager.h"
#include "core/reports/StatsManager.h"
#include "core/states/MenuGameState.h"
#include "core/text/LocalisationManager.h"
#include "diagnostics/DebugGameState.h"
#include "engine/base/Json.h"
#include "match/flow/MultiplayerGameState.h"
#include "net/client/GameServerManager.h"
#include "net/protocol/CustomProperties.h"
#include "social/party/PartyManager.h"
#include "ui/modals/PopupModalUIViewController.h"
#include "ui/modals/ProgressModalUIViewController.h"
#include "ui/modals/ScreenFaderUIViewController.h"
#include "ui/views/UIViewManager.h"
#include "web/cache/GameDataManager.h"
#include "web/records/RecordKeys.h"

static constexpr auto MAIN_MENU_SCENE = "UIMainMenu";

// In seconds.
static constexpr float MENU_FADE = 0.5f;
static constexpr float MENU_FADE_DELAY = 0.1f;
static constexpr float LOADING_FADE = 0.25f;

static const Realtime::Properties TRAINING_ROOM{{CustomRoomProperties::RoomType, RoomType::SinglePlayer},
                                                {CustomRoomProperties::MapId, std::string("training_ground")},
                                                {CustomRoomProperties::GameMode, GameMode::Training}};

void GameManager::LoadMainMenu(UITag tag, bool fadeToBlack)
{
    SetHUDEnabled(false);
    Initialize<MenuGameState>();
    GameCamera::Instance()->SetCameraState(CameraStateType::Manual);

    // A map that is on its way arrives first, or the menu would be refused and the player left in the dark.
    m_MenuWish = {tag, fadeToBlack};
    const auto load = [this] {
        if (m_MenuWish) // else it was the menu itself
            LoadLevel(MAIN_MENU_SCENE, [this] { OnMainMenuLoaded(); });
    };
    InvokeWhenReady(load, [this] { return !IsLoadingLevel(); });
}

void GameManager::OnMainMenuLoaded()
{
    const auto [tag, fadeToBlack] = std::exchange(m_MenuWish, {}).value();
    m_IsReturningToMenu = false;
    UIViewManager::CloseAll();
    UIViewManager::ResetHistory();
    UIViewManager::Push();
    UIViewManager::CloseAll(); // what the others have opened as they closed
    if (tag == UITag::None)
        UIViewManager::OpenGroup(UIGroup::MainMenu);
    else
        UIViewManager::OpenTag(tag);
    UnloadSplash();

    const auto fader = ScreenFaderUIViewController::Instance();
    if (fadeToBlack && fader->IsDarkening()) // the end of the match may have begun to fade anew
        fader->FadeToClear(MENU_FADE, MENU_FADE_DELAY);
}

/// The place in the menus from which the player went into the present match.
static UITag FindOrigin()
{
    if (GameManager::IsTraining())
    {
        const auto& player = GameServerManager::FindClient()->LocalPlayer;
        return player.CustomProperties.contains(CustomPlayerProperties::TryWeapon) ? UITag::Weapons : UITag::None;
    }
    if (PartyManager::HasParty())
        return UITag::Party;
    const bool isMission = GameManager::IsMultiplayer() && GameManager::GameState()->IsSinglePlayer();
    return isMission ? UITag::MissionsList : UITag::None;
}

void GameManager::ReturnToMainMenu()
{
    if (std::exchange(m_IsReturningToMenu, true))
        return;
    GameDataManager::IsLeaderboardDirty = true;
    ScreenFaderUIViewController::Instance()->FadeToBlackAndInvoke([this, tag = FindOrigin()] { LoadMainMenu(tag); },
                                                                  MENU_FADE, MENU_FADE_DELAY);
}

void GameManager::ShowLoading(const Action& onShown)
{
    if (std::exchange(m_IsFadingToLoading, true) && !onShown)
        return;
    const auto fader = ScreenFaderUIViewController::Instance();
    const auto show = [=, this] {
        m_IsFadingToLoading = false;
        const auto waiting = ProgressModalUIViewController::Instance();
        waiting->Open(LocalisationManager::Get("global.loading"));
        waiting->ShowControls();
        fader->FadeToClear(LOADING_FADE);
        if (onShown)
            onShown();
    };
    fader->FadeToBlackAndInvoke(show, LOADING_FADE);
}

/// Tells the player why he isn't in the training ground, and leads him back.
template <Enumeration Cause> static void ShowTrainingFailure(Cause cause)
{
    PopupModalUIViewController::Instance()->ShowMessage(
        LocalisationManager::Get("matchmaking.training_failed_x", cause),
        [] { GameManager::Instance()->LoadMainMenu(); });
}

static void OnTrainingRoomEntered(const Realtime::Room&)
{
    StatsManager::Instance.Design.FTUE.BeginLoadingTraining();
    GameManager::GameStateAs<MultiplayerGameState>()->LoadMatch();
}

/// Enters a training room that is there, or else makes one.
static void FindTrainingRoom()
{
    const RoomCallbacks creating{.OnRoomEntered = OnTrainingRoomEntered,
                                 .OnRoomEnterFailed = ShowTrainingFailure<RoomEnterFailureCause>,
                                 .OnDisconnect = ShowTrainingFailure<Realtime::DisconnectCause>};
    auto joining = creating;
    joining.OnRoomEnterFailed = [creating](RoomEnterFailureCause) {
        GameServerManager::Instance()->CreateRoom(TRAINING_ROOM, {}, {}, true, creating, false);
    };
    GameServerManager::Instance()->JoinRandomRoom(TRAINING_ROOM, {}, joining);
}

void GameManager::LoadTrainingGround(const std::shared_ptr<const Models::Loadout>& loadout,
                                     SpawnPointType spawnPointType)
{
    ShowLoading();
    if (!IsMultiplayer())
        Initialize<MultiplayerGameState>();

    const auto tried = loadout ? Realtime::Value(WriteWebJson(*loadout, RECORD_KEYS)) : Realtime::Value();
    GameServerManager::Instance()->SetCustomPropertiesOfActor(
        {{CustomPlayerProperties::TryWeapon, tried}, {CustomPlayerProperties::SpawnPointType, spawnPointType}},
        {.OnSuccess = FindTrainingRoom,
         .OnFailure = [] { ShowTrainingFailure(RoomEnterFailureCause::Generic); },
         .OnDisconnect = ShowTrainingFailure<Realtime::DisconnectCause>});
}

void GameManager::LoadDebugGame(const std::string& sceneName)
{
    const auto play = [] {
        ProgressModalUIViewController::Instance()->Close();
        GameState()->Respawn();
    };
    ShowLoading([=, this] { LoadLevel(sceneName, play, true); }); // or a small scene closes the view before it opens
    Initialize<DebugGameState>();
}
