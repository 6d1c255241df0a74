#include "match/rooms/ModeGameRoom.h"

#include "avatar/players/LocalAvatar.h"
#include "core/flow/GameManager.h"
#include "hud/states/HUDStateController.h"
#include "match/flow/MultiplayerGameState.h"
#include "match/states/FinishedMatchState.h"
#include "match/states/LoadingMatchState.h"
#include "match/states/ModeMatchState.h"
#include "match/states/PlayerPlayingState.h"
#include "match/states/WarmupMatchState.h"
#include "net/client/GameServerManager.h"
#include "net/protocol/CustomProperties.h"
#include "net/wire/RoomMessage.h"
#include "ui/events/UIEventManager.h"
#include "ui/modals/ScreenFaderUIViewController.h"

static constexpr float RESPAWN_FADE = 0.5f; // seconds

ModeGameRoom::ModeGameRoom(const ModeRules& rules, std::string name, uint32_t creationTime)
    : BaseGameRoom(std::move(name), creationTime)
    , m_Rules(rules)
    , m_GameState(GameManager::GameStateAs<MultiplayerGameState>())
{
    if (!m_GameState)
        return;
    if (m_GameState->MatchStateMachine.ContainsState(MatchState::Loading))
        m_GameState->ClearMatch(); // the last one, since a mission is played again
    RegisterStates();
}

void ModeGameRoom::RegisterStates()
{
    auto& match = m_GameState->MatchStateMachine;
    match.RegisterState(MatchState::Loading, std::make_unique<LoadingMatchState>(*m_GameState));
    match.RegisterState(MatchState::Warmup, std::make_unique<WarmupMatchState>(*m_GameState));
    match.RegisterState(m_Rules.PlayState, std::make_unique<ModeMatchState>(*m_GameState, m_Rules));
    match.RegisterState(MatchState::Finished, std::make_unique<FinishedMatchState>(*m_GameState));

    auto& player = m_GameState->PlayerStateMachine;
    player.RegisterState(PlayerStateId::Playing, std::make_unique<PlayerPlayingState>());
    for (const auto marker : {PlayerStateId::Paused, PlayerStateId::Dead, PlayerStateId::OutOfMatch})
        player.RegisterState(marker, std::make_unique<IState>());
}

std::string ModeGameRoom::Origin(std::string_view function) const
{
    return Format("[{0}GameRoom.{1}]", m_Rules.Mode, function);
}

void ModeGameRoom::SetHud(HUDState state)
{
    if (const auto hud = HUDStateController::Instance())
        hud->SetState(state);
}

void ModeGameRoom::OnEvent(const Realtime::EventData& event)
{
    if (!m_GameState)
        return;
    const bool isMovement = event.Code == RoomMessage<&GameRoomEvents::OnSetCharacterStates>::CODE;
    if (!isMovement && GameServerManager::FindClient()->IsDebug)
        Log::Info(Format("{0} event:{1}", Origin("OnEvent"), static_cast<IGameRoomEventsType>(event.Code)));

    switch (event.Code)
    {
    case Realtime::EventCode::Join:
        return OnJoin(event.Parameters.Get<int32_t>(Realtime::ParameterCode::ActorNr));
    case Realtime::EventCode::Leave:
        return OnLeave(event.Parameters.Get<int32_t>(Realtime::ParameterCode::ActorNr));
    case Realtime::EventCode::PropertiesChanged:
        return OnPropertiesChanged();
    default:
        // What comes too late would only disturb the end, which still needs the result.
        if (!m_GameState->IsFinishedMatchState() || event.Code == RoomMessage<&GameRoomEvents::OnMatchScoreData>::CODE)
            BaseGameRoom::OnEvent(event);
    }
}

void ModeGameRoom::OnJoin(int32_t actorNumber)
{
    if (actorNumber == GameServerManager::FindClient()->LocalPlayer.ActorNumber)
        m_GameState->SetGameRoom(shared_from_this());
    GameServerManager::Instance()->OnRoomChanged(*this);
}

void ModeGameRoom::OnLeave(int32_t actorNumber)
{
    GameServerManager::Instance()->OnRoomChanged(*this);
    const auto& avatars = m_GameState->Avatars;
    const auto found = std::ranges::find(avatars, actorNumber,
                                         [](const auto& entry) { return entry.second->CharacterState->ActorNumber; });
    if (found == avatars.end())
        return;
    const auto photonNumber = found->first;
    const auto origin = Is(GameMode::Training) ? Origin("OnEvent") : "[GameClient.OnEvent]";
    Log::Info(Format("{0} player left:{1}", origin, m_GameState->DisposeAvatar(photonNumber)));
    UIEventManager::OnPlayerLeft({photonNumber});
}

void ModeGameRoom::OnPropertiesChanged()
{
    if (const auto* time = CustomProperties.Find<int32_t>(CustomRoomProperties::CreationTime))
        CreationTime = static_cast<uint32_t>(*time);
    GameServerManager::Instance()->OnRoomChanged(*this);
}

void ModeGameRoom::SendSetWeaponSlot(WeaponSlotType weaponSlot)
{
    Log::Info(Format("{0} SendSetWeaponSlot Slot:{1}", Origin("SendSetWeaponSlot"), weaponSlot));
    BaseGameRoom::SendSetWeaponSlot(weaponSlot);
}

void ModeGameRoom::SendPlayerSuicide(PlayerDeathType deathType, int32_t propId)
{
    auto& match = *m_GameState;
    if (match.IsLoadingMatchState() || match.IsWarmupMatchState() || match.IsFinishedMatchState() ||
        match.IsDeadPlayerState())
        return;
    BaseGameRoom::SendPlayerSuicide(deathType, propId);
    match.PlayerStateMachine.SetState(PlayerStateId::Dead);
}

void ModeGameRoom::SendPlayerRespawn()
{
    if (m_Rules.Request == RespawnRequest::Never)
        return Log::Error(Origin("SendPlayerRespawn") + " You are not supposed to try doing this");
    if (m_Rules.Request == RespawnRequest::AtOnce)
        return BaseGameRoom::SendPlayerRespawn();

    const auto ask = [room = Ref<ModeGameRoom>(this)] {
        if (room && room->m_GameState)
            room->RespawnInTheDark();
    };
    ScreenFaderUIViewController::Instance()->FadeToBlackAndInvoke(ask, RESPAWN_FADE);
}

void ModeGameRoom::RespawnInTheDark()
{
    const auto avatar = m_GameState->MyAvatar;
    if (avatar && (avatar->IsDead || m_GameState->IsDeadPlayerState()))
        return BaseGameRoom::SendPlayerRespawn();
    // The room was quicker, and no further answer will uncover the screen.
    ScreenFaderUIViewController::Instance()->FadeToClear(RESPAWN_FADE);
}

void ModeGameRoom::SendPlayerRevive(uint8_t revivedPhotonNumber)
{
    Log::Error(Format("Tried to revive player {0} on a PvP match.", revivedPhotonNumber));
}

/// The server's plugin for a mode bears its name.
[[maybe_unused]] static const bool ARE_MODES_KNOWN = [] {
    for (const auto& rules : ModeRules::All())
        BaseGameRoom::Register(EnumName(rules.Mode), [&rules](std::string name, uint32_t creationTime) {
            return std::make_shared<ModeGameRoom>(rules, std::move(name), creationTime);
        });
    return true;
}();
