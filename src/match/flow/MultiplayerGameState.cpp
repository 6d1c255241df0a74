#include "match/flow/MultiplayerGameState.h"

#include "avatar/motor/CharacterMotor.h"
#include "avatar/players/LocalAvatar.h"
#include "avatar/state/LocalCharacterState.h"
#include "core/flow/GameManager.h"
#include "core/pools/ObjectPoolManager.h"
#include "core/text/LocalisationManager.h"
#include "net/client/GameServerManager.h"
#include "net/protocol/CustomProperties.h"
#include "profile/gains/MissedGains.h"
#include "profile/summary/MatchSummary.h"
#include "ui/modals/PopupModalUIViewController.h"
#include "ui/modals/ProgressModalUIViewController.h"
#include "web/cache/GameDataManager.h"

static constexpr auto LEAVING_EFFECT = "TeleporterTrigger";

MultiplayerGameState::MultiplayerGameState() : PlayedGameState(GameStateType::Multiplayer) {}

Ref<MultiplayerGameState> MultiplayerGameState::Current()
{
    return GameManager::IsMultiplayer() ? GameManager::GameState().As<MultiplayerGameState>() : nullptr;
}

Ref<BaseGameRoom> MultiplayerGameState::CurrentRoom()
{
    const auto match = Current();
    return match ? match->ActiveRoom() : nullptr;
}

uint32_t MultiplayerGameState::RoomTime() const
{
    const auto client = GameServerManager::FindClient();
    return m_ActiveRoom && client ? client->ServerTime() - m_ActiveRoom->CreationTime : 0;
}

GameMode MultiplayerGameState::GameMode() const
{
    return m_ActiveRoom ? m_ActiveRoom->CustomProperties.Get<::GameMode>(CustomRoomProperties::GameMode)
                        : ::GameMode::None;
}

bool MultiplayerGameState::IsSinglePlayer() const
{
    return m_ActiveRoom &&
           m_ActiveRoom->CustomProperties.Get<RoomType>(CustomRoomProperties::RoomType) == RoomType::SinglePlayer;
}

void MultiplayerGameState::OnGameStarted()
{
    GameStarted = true;
    GameServerManager::Instance()->OnGameStarted();
}

void MultiplayerGameState::Update()
{
    if (!IsInGame())
        return;
    if (CharacterMotor::Instance()->IsEnabled() && MyAvatar && !MyAvatar->IsDead)
        MyAvatar->LocalCharacterState()->SyncPositionAndRotation();
    RemoteCharacterStateManager.Update(RoomTime());
    PlayedGameState::Update();
}

void MultiplayerGameState::LateUpdate()
{
    if (!IsInGame())
        return;
    if (!m_PlayerHits.empty())
        ActiveRoom()->SendHitPlayer(std::exchange(m_PlayerHits, {}));
    if (!m_KitHits.empty())
        ActiveRoom()->SendKitHits(std::exchange(m_KitHits, {}));
    if (!m_PropHits.empty())
        ActiveRoom()->SendPropHits(std::exchange(m_PropHits, {}));
}

void MultiplayerGameState::Suicide(PlayerDeathType playerDeathType, int32_t propId)
{
    ActiveRoom()->SendPlayerSuicide(playerDeathType, propId);
}

void MultiplayerGameState::Respawn()
{
    ActiveRoom()->SendPlayerRespawn();
}

void MultiplayerGameState::OnAvatarLeaving(BaseAvatar& avatar)
{
    const auto number = avatar.PhotonNumber();
    RemoteCharacterStateManager.RemoveRemoteCharacterState(number);
    if (!IsInGame() || IsLoadingMatchState() || !avatar.CanBeWatched())
        return;
    if (GameMode() == ::GameMode::Training)
        ObjectPoolManager::Instance()->Spawn(LEAVING_EFFECT, avatar.CharacterState->Position, {1, 0, 0, 0},
                                             TempGameObjects());
    else
        avatar.PlayerDied({PlayerDeathType::Disconnected, number, number});
}

void MultiplayerGameState::DisposeAllAvatars()
{
    PlayedGameState::DisposeAllAvatars();
    RemoteCharacterStateManager.Reset();
}

void MultiplayerGameState::Dispose()
{
    if (MatchScoreData)
        KeepGains(*MatchScoreData);
    PlayedGameState::Dispose();
    m_ActiveRoom.reset();
}

void MultiplayerGameState::KeepGains(const PlayerMatchScoreData& result) const
{
    MatchSummary::RecordGains(result);
    GameDataManager::GainedCrateType = result.SupplyCrateType.value_or("");
    GameDataManager::GainedCrateId = result.SupplyCrateId.value_or("");
    // He may leave during the closing scene, in which no avatar is left to tell his team.
    if (!IsSinglePlayer() || result.WinningTeam == TeamID::None || result.WinningTeam == TeamID::Infected)
        return;
    auto& stars = MatchSummary::BestScore(*m_ActiveRoom).Stars;
    stars = std::max(stars, MatchSummary::RateMission(result));
}

void MultiplayerGameState::ClearMatch()
{
    PlayedGameState::ClearMatch();
    IsDecided = false;
    Scoreboard.reset();
    MatchScoreData.reset();
    ObjectPoolManager::Instance()->Dispose();
}

void MultiplayerGameState::WatchConnection(bool isWatching)
{
    auto& disconnected = GameServerManager::Instance()->Disconnected;
    isWatching ? disconnected.Add(this, &MultiplayerGameState::OnDisconnected)
               : disconnected.Remove(this, &MultiplayerGameState::OnDisconnected);
}

/// Leads the player back to the menus from a match whose connection is lost.
static void Leave()
{
    if (const auto match = MultiplayerGameState::Current();
        match && !match->MatchScoreData && !GameManager::IsTraining())
        MissedGains::Await();
    GameManager::Instance()->ReturnToMainMenu();
}

void MultiplayerGameState::OnDisconnected(Realtime::DisconnectCause)
{
    ProgressModalUIViewController::Instance()->Close();
    if (GameManager::IsRecentlyUnpaused())
        return Leave();
    PopupModalUIViewController::Instance()->ShowMessage(LocalisationManager::Get("mainmenu.play.error_connection_lost"),
                                                        Leave);
}

void MultiplayerGameState::GiveUpConnection()
{
    WatchConnection(false);
    GameServerManager::FindClient()->Disconnect(Realtime::DisconnectCause::ConnectionLost);
    Leave();
}
