#include "match/states/LoadingMatchState.h"

#include "avatar/camera/GameCamera.h"
#include "avatar/players/BaseAvatar.h"
#include "combat/objectives/FuelContainer.h"
#include "core/flow/GameManager.h"
#include "core/settings/Settings.h"
#include "match/flow/MultiplayerGameState.h"
#include "net/client/GameServerManager.h"
#include "net/protocol/CustomProperties.h"
#include "ui/modals/ProgressModalUIViewController.h"
#include "ui/modals/ScreenFaderUIViewController.h"
#include "web/cache/GameDataManager.h"

static constexpr float SCREEN_FADE_SEC = 0.25f;

void LoadingMatchState::OnEnter()
{
    BaseMatchState::OnEnter();
    m_GameState.WatchConnection(true);
    FuelContainer::JAMMED = false; // or that of the last match would cost a star

    const auto mapId = m_GameState.ActiveRoom()->CustomProperties.Get<std::string>(CustomRoomProperties::MapId);
    const auto map = GameDataManager::Maps.Find(mapId);
    if (!map)
    {
        Log::Error(Format("The room's map \"{0}\" isn't known", mapId));
        return GiveUp(m_GameState);
    }
    if (!ProgressModalUIViewController::Instance()->IsViewEnabled())
        GameManager::Instance()->ShowLoading();
    GameManager::Instance()->StartTask(LoadMap(&m_GameState, map->SceneName.value_or("")));
}

Task LoadingMatchState::LoadMap(Ref<MultiplayerGameState> match, std::string sceneName)
{
    const auto game = GameManager::Instance();
    while (game->IsLoadingLevel())
        co_await EndOfFrame();
    if (!match)
        co_return;

    const auto isLoaded = std::make_shared<bool>();
    game->LoadLevel(
        sceneName, [isLoaded] { *isLoaded = true; }, true);
    while (game->IsLoadingLevel())
        co_await EndOfFrame();
    if (match)
        *isLoaded ? AwaitStart(match) : GiveUp(*match);
}

void LoadingMatchState::AwaitStart(const Ref<MultiplayerGameState>& match)
{
    if (!GameServerManager::IsConnectedAndReady())
        return;
    // The connection ends its own tasks when it breaks, and when the match is left.
    GameServerManager::Instance()->StartTask(
        GameManager::StartInvokeWhenReady([match] { Join(*match); }, [match] { return match->GameStarted; },
                                          [match] { GiveUp(*match); }, 0, Settings::Global()->ClientPhotonTimeout));
}

void LoadingMatchState::Join(MultiplayerGameState& match)
{
    if (!GameServerManager::FindClient()->LocalPlayer.CustomProperties.contains(CustomPlayerProperties::TryWeapon))
        GameManager::UnloadSplash();
    match.ResetMap();
    match.ActiveRoom()->SendJoinGame();
    GameCamera::Instance()->SetCameraState(CameraStateType::Manual);
    GameCamera::Instance()->SetPosition({}, {1, 0, 0, 0});
}

void LoadingMatchState::GiveUp(MultiplayerGameState& match)
{
    GameServerManager::Instance()->Disconnect();
    match.OnDisconnected({});
}

void LoadingMatchState::OnExit()
{
    BaseMatchState::OnExit();
    m_GameState.OnPlayerPaused = m_GameState.OnPlayerUnpaused = {};
    m_GameState.WatchConnection(false);
    RecordRecentPlayers();

    const auto fader = ScreenFaderUIViewController::Instance();
    const auto uncover = [fader, match = Ref(&m_GameState)] {
        ProgressModalUIViewController::Instance()->Close({}, true);
        if (!match || !match->IsFinishedMatchState()) // which stages its scene in the dark
            fader->FadeToClear(SCREEN_FADE_SEC);
    };
    fader->FadeToBlackAndInvoke(uncover, SCREEN_FADE_SEC);
}

void LoadingMatchState::RecordRecentPlayers() const
{
    GameDataManager::PlayerNames players;
    for (const auto& [number, avatar] : m_GameState.Avatars)
        players[avatar->CharacterState->PlayerId] = avatar->CharacterState->PlayerName;
    if (!players.empty())
        GameDataManager::AddToRecentPlayers(players);
}
