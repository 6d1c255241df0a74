#include "net/client/GameServerManager.h"

#include "core/flow/GameManager.h"
#include "core/settings/Settings.h"
#include "engine/base/Format.h"
#include "engine/scene/ComponentClass.h"

using namespace Realtime;

void GameServerManager::Initialize()
{
    if (m_GameClient)
        return;
    m_GameClient = std::make_unique<::GameClient>(m_IsDebugMode);
    m_GameClient->StateChanged.Add(this, &GameServerManager::OnGameClientStateChange);
}

void GameServerManager::OnUpdate()
{
    MonoSingleton::OnUpdate();
    if (m_GameClient)
        m_GameClient->Service();
}

void GameServerManager::OnQuit()
{
    MonoSingleton::OnQuit();
    m_GameClient.reset(); // which leaves the service
}

Ref<GameClient> GameServerManager::FindClient()
{
    const auto manager = GameServerManager::Instance();
    return manager ? manager->GameClient() : nullptr;
}

bool GameServerManager::HasRegions()
{
    const auto client = FindClient();
    return client && !client->AvailableRegions().empty();
}

bool GameServerManager::IsConnectedAndReady()
{
    const auto client = FindClient();
    return client && client->IsConnectedAndReady();
}

void GameServerManager::Disconnect(DisconnectHandler onDisconnect)
{
    Trace("[GameServerManager.Disconnect]");
    StopAllTasks();
    Disconnected.Clear();
    m_OnDisconnect = {};
    auto cause = DisconnectCause::None;
    if (m_GameClient)
    {
        m_GameClient->RemoveRoomLogic();
        m_GameClient->Disconnect();
        cause = m_GameClient->DisconnectedCause();
    }
    OnDisconnected(onDisconnect, cause);
}

void GameServerManager::OnGameClientStateChange(ClientState state)
{
    Trace(Format("[GameServerManager.OnGameClientStateChange] clientState:{0}", state));
    if (state != ClientState::Disconnected)
        return;
    StopAllTasks();
    const auto onDisconnect = std::exchange(m_OnDisconnect, {});
    const auto listeners = std::exchange(Disconnected, {}); // before any of them begins the next request
    const auto cause = m_GameClient->DisconnectedCause();
    OnDisconnected(onDisconnect, cause);
    listeners(cause);
}

void GameServerManager::OnDisconnected(const DisconnectHandler& onDisconnect, DisconnectCause cause) const
{
    Trace("[GameServerManager.OnDisconnected]");
    if (onDisconnect)
        onDisconnect(cause);
}

void GameServerManager::Trace(std::string_view text) const
{
    if (m_IsDebugMode)
        Log::Info(text);
}

void GameServerManager::BeginRequest(std::string_view trace, const DisconnectHandler& onDisconnect)
{
    Trace(trace);
    Disconnect();
    Initialize();
    m_OnDisconnect = onDisconnect;
}

void GameServerManager::EndRequest(const std::function<void()>& callback)
{
    m_OnDisconnect = {};
    if (callback)
        callback();
}

Task GameServerManager::WaitUntil(std::function<bool()> condition, bool isLimited)
{
    const auto timeout = [this] {
        m_GameClient->Disconnect(DisconnectCause::TimedOut);
        Disconnect(m_OnDisconnect);
    };
    const float limit = isLimited ? Settings::Global()->ClientPhotonTimeout : 0;
    return GameManager::StartInvokeWhenReady({}, std::move(condition), timeout, 0, limit);
}

Task GameServerManager::ConnectToMaster()
{
    if (!IsConnectedAndReady() && m_GameClient->ConnectToMaster())
        co_await WaitUntil(IsConnectedAndReady);
}

Task GameServerManager::AskMaster(OperationCode operation, std::function<bool()> ask)
{
    co_await ConnectToMaster();
    co_await Ask(operation, std::move(ask));
}

Task GameServerManager::Ask(OperationCode operation, std::function<bool()> ask)
{
    m_Answer.reset();
    m_GameClient->GetOperationResponse(); // an older one answers nothing
    if (!ask())
        co_return;
    co_await WaitUntil([this, operation] {
        m_Answer = m_GameClient->GetOperationResponse();
        return m_Answer && m_Answer->Code == operation;
    });
}

COMPONENT(GameServerManager)
