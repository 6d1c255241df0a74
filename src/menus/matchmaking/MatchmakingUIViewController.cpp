#include "menus/matchmaking/MatchmakingUIViewController.h"

#include "core/flow/GameManager.h"
#include "core/text/GUIUtil.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"
#include "match/flow/MultiplayerGameState.h"
#include "match/states/ModeRules.h"
#include "menus/common/RoomEntry.h"
#include "menus/common/WhileAlive.h"
#include "menus/matchmaking/MatchmakingCancelStatusUIItem.h"
#include "menus/matchmaking/MatchmakingCountdownUIItem.h"
#include "menus/matchmaking/MatchmakingPreviewUIItem.h"
#include "menus/matchmaking/MatchmakingRoomStatusUIItem.h"
#include "menus/matchmaking/MatchmakingSearchStatusUIItem.h"
#include "menus/preview/PlayerAvatarViewController.h"
#include "net/client/GameServerManager.h"
#include "net/protocol/CustomProperties.h"
#include "social/party/PartyManager.h"
#include "ui/modals/ScreenFaderUIViewController.h"
#include "ui/views/UIViewManager.h"
#include "web/cache/GameDataManager.h"

static constexpr float CANCEL_FADE = 0.5f; // seconds

// Opening and closing.

void MatchmakingUIViewController::Open(bool skipAnimation)
{
    if (IsViewEnabled())
        return;

    UIViewManager::Push();
    UIViewManager::CloseAll();
    BaseUIViewController::Open(skipAnimation);
}

void MatchmakingUIViewController::ResetUI()
{
    m_MatchmakingSearchStatusUIItem->SetNone();
    m_MatchmakingRoomStatusUIItem->SetNone();
    m_Countdown->Stop();
    m_Preview->UpdateMapBanner(SearchMap);
    m_Preview->UpdateGameModeDescription(SearchGameMode);
}

void MatchmakingUIViewController::OnOpenStart()
{
    BaseUIViewController::OnOpenStart();
    ResetUI();
    m_MatchmakingCancelStatusUIItem->SetIsCancellable(true);

    const auto& region = GameServerManager::FindClient()->Region;
    m_RegionLabel->SetText(GUIUtil::FormatRegion(region));
}

void MatchmakingUIViewController::OnOpenFinish()
{
    BaseUIViewController::OnOpenFinish();
    if (const auto avatar = PlayerAvatarViewController::Instance())
        avatar->UnloadPlayerAvatar();
    StartTask(StartMatchmaking());
}

void MatchmakingUIViewController::OnCloseStart()
{
    BaseUIViewController::OnCloseStart();
    ExpectedUsers.reset();
    SearchMap.clear();
    SearchHost.clear();
    SearchRoom.clear();
    RoomSearch = true;

    StopAllTasks();
    m_Countdown->Stop();
    GameServerManager::Instance()->RoomChanged.Remove(this, &Self::OnRoomChanged);
    PartyManager::Instance()->ClearPartyStartingFlag();
}

void MatchmakingUIViewController::OnDestroy()
{
    BaseUIViewController::OnDestroy();
    if (const auto parties = PartyManager::Instance()) // the map has come in place of the menus
        parties->ClearPartyStartingFlag();
}

// The way into a room.

Realtime::Properties
MatchmakingUIViewController::GetCustomRoomProperties(RoomType type, const std::optional<std::string>& hostName) const
{
    Realtime::Properties properties{{CustomRoomProperties::RoomType, type},
                                    {CustomRoomProperties::League, MatchmakingSearch::LeagueIndex()}};
    if (hostName)
        properties[CustomRoomProperties::HostPlayerName] = *hostName;
    if (SearchGameMode != GameMode::None)
        properties[CustomRoomProperties::GameMode] = SearchGameMode;
    if (!SearchMap.empty())
        properties[CustomRoomProperties::MapId] = SearchMap;
    return properties;
}

RoomCallbacks MatchmakingUIViewController::Callbacks(RoomHandler onRoomEntered)
{
    return {.OnRoomEntered = WhileAlive(this, onRoomEntered),
            .OnRoomEnterFailed = WhileAlive(this, &Self::OnRoomEnterFailed),
            .OnGameStarted = WhileAlive(this, &Self::OnGameStarted),
            .OnDisconnect = WhileAlive(this, &Self::OnDisconnected)};
}

Task MatchmakingUIViewController::StartMatchmaking()
{
    const auto manager = GameServerManager::Instance();
    while (manager->GameClient()->State() == Realtime::ClientState::Disconnecting)
        co_await NextFrame();
    if (m_Cancelling)
        co_return;

    manager->RoomChanged.Add(this, &Self::OnRoomChanged);
    RoomEntry::BeginMultiplayerState();
    m_Search = MatchmakingSearch();

    if (ExpectedUsers)
        co_return CreateRoom(RoomType::Party, Callbacks(&Self::OnPartyRoomEntered), !PublicRoom);
    if (RoomSearch)
        co_return Matchmake();

    m_MatchmakingSearchStatusUIItem->SetJoiningRoom();
    if (SearchHost.empty())
        manager->JoinRoom(SearchRoom, Callbacks(&Self::OnMatchmakeRoomEntered));
    else
        manager->FindFriend(SearchHost, Callbacks(&Self::OnPartyRoomEntered), !PublicRoom);
}

void MatchmakingUIViewController::Matchmake()
{
    auto callbacks = Callbacks(&Self::OnMatchmakeRoomEntered);
    callbacks.OnRoomEnterFailed = WhileAlive(this, &Self::OnMatchmakeRoomEnterFailed);

    m_MatchmakingSearchStatusUIItem->SetSearchCriteria(m_Search.Criteria());
    GameServerManager::Instance()->Matchmake(GetCustomRoomProperties(RoomType::Matchmaking), m_Search.Criteria(), {},
                                             callbacks);
}

Realtime::Properties MatchmakingUIViewController::BeginRoom(RoomType type)
{
    m_MatchmakingSearchStatusUIItem->SetCreatingRoom();
    return MatchmakingSearch::WithGameMode(GetCustomRoomProperties(type, GameDataManager::PlayerName()));
}

void MatchmakingUIViewController::CreateRoom(RoomType type, const RoomCallbacks& callbacks, bool isStartLimited)
{
    GameServerManager::Instance()->CreateRoom(BeginRoom(type), GameServerManager::MatchmakingLobby(),
                                              ExpectedUsers.value_or(std::vector<std::string>()), PublicRoom, callbacks,
                                              isStartLimited);
}

void MatchmakingUIViewController::OnMatchmakeRoomEnterFailed(RoomEnterFailureCause cause)
{
    if (cause == RoomEnterFailureCause::AlreadyLoggedIn)
        return OnRoomEnterFailed(cause);

    const auto client = GameServerManager::FindClient();
    if (m_Search.Retry(client->PlayersInRoomsCount() + client->PlayersOnMasterCount()))
        Matchmake();
    else
        EnterMeetingRoom();
}

void MatchmakingUIViewController::EnterMeetingRoom()
{
    auto callbacks = Callbacks(&Self::OnMatchmakeRoomEntered);
    callbacks.OnRoomEnterFailed = WhileAlive(this, &Self::OnMeetingRoomEnterFailed);
    GameServerManager::Instance()->JoinOrCreateRoom(MatchmakingSearch::MeetingRoom(SearchGameMode, SearchMap),
                                                    BeginRoom(RoomType::Matchmaking), callbacks,
                                                    GameServerManager::MatchmakingLobby(), PublicRoom, false);
}

void MatchmakingUIViewController::OnMeetingRoomEnterFailed(RoomEnterFailureCause cause)
{
    if (cause != RoomEnterFailureCause::None)
        return OnRoomEnterFailed(cause);
    // Its match is decided, or it is full.
    CreateRoom(RoomType::Matchmaking, Callbacks(&Self::OnMatchmakeRoomEntered), false);
}

// The wait in the room.

void MatchmakingUIViewController::OnPartyRoomEntered(const Realtime::Room& room)
{
    m_MatchmakingSearchStatusUIItem->SetNone();
    m_MatchmakingRoomStatusUIItem->SetReady();
    OnRoomChanged(room);
}

void MatchmakingUIViewController::OnMatchmakeRoomEntered(const Realtime::Room& room)
{
    m_MatchmakingSearchStatusUIItem->SetNone();
    if (!m_Countdown->IsCounting()) // it may have come together with the way in
        m_MatchmakingRoomStatusUIItem->SetWaitingForMorePlayers();
    OnRoomChanged(room);
}

void MatchmakingUIViewController::OnRoomChanged(const Realtime::Room& room)
{
    SearchGameMode = room.CustomProperties.Get(CustomRoomProperties::GameMode, SearchGameMode);
    m_Preview->UpdateGameModeDescription(SearchGameMode);
    m_Preview->UpdateMapBanner(room.CustomProperties.Get<std::string>(CustomRoomProperties::MapId));
    m_MatchmakingRoomStatusUIItem->UpdatePlayers(room.Players);
    m_MatchmakingCancelStatusUIItem->SetIsCancellable(room.IsOpen);
}

void MatchmakingUIViewController::OnMatchmakingTimerUpdateEvent(const GameStartCountdownEvent& event)
{
    m_MatchmakingCancelStatusUIItem->SetIsCancellable(true);
    if (event.CountdownSec > 0)
    {
        m_Countdown->StartCountdown(static_cast<int>(event.CountdownSec));
        return m_MatchmakingRoomStatusUIItem->SetReady();
    }

    m_Countdown->Stop();
    const auto room = GameServerManager::FindClient()->CurrentRoom();
    if (ModeRules::Of(SearchGameMode).Rivals == Rivals::OtherTeam && room && room->Players.size() > 1)
        m_MatchmakingRoomStatusUIItem->SetWaitingForEvenPlayers();
    else
        m_MatchmakingRoomStatusUIItem->SetWaitingForMorePlayers();
}

void MatchmakingUIViewController::OnGameStarted()
{
    m_MatchmakingCancelStatusUIItem->SetIsCancellable(false);
    m_Countdown->Stop();
    MultiplayerGameState::Current()->LoadMatch();
}

// The way back.

void MatchmakingUIViewController::OnRoomEnterFailed(RoomEnterFailureCause cause)
{
    RoomEntry::ShowFailure(EnumName(cause), WhileAlive(this, &Self::OnCancelButtonPressed));
}

void MatchmakingUIViewController::OnDisconnected(Realtime::DisconnectCause cause)
{
    if (GameManager::IsRecentlyUnpaused())
        return OnCancelButtonPressed();

    RoomEntry::ShowFailure(EnumName(cause), WhileAlive(this, &Self::OnCancelButtonPressed));
}

void MatchmakingUIViewController::OnCancelButtonPressed()
{
    if (m_Cancelling || !IsShown())
        return;

    GameServerManager::Instance()->Disconnect();
    m_Cancelling = true;
    ScreenFaderUIViewController::Instance()->FadeToBlackAndInvoke(WhileAlive(this, &Self::OnCancel), CANCEL_FADE);
}

void MatchmakingUIViewController::OnCancel()
{
    m_Cancelling = false;
    ScreenFaderUIViewController::Instance()->FadeToClear(CANCEL_FADE, CANCEL_FADE);

    Close({}, true);
    RoomEntry::EndMultiplayerState();
    UIViewManager::Pop();
    if (const auto avatar = PlayerAvatarViewController::Instance())
        avatar->UpdatePlayerAvatar();
}

COMPONENT(MatchmakingUIViewController)
