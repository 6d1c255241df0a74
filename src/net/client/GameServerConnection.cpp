#include "net/client/GameServerConnection.h"

#include "core/flow/GameManager.h"
#include "core/settings/Settings.h"
#include "engine/base/Format.h"
#include "engine/realtime/Ping.h"
#include "engine/scene/Time.h"
#include "net/client/GameServerManager.h"

using namespace Realtime;

static constexpr float PING_LIMIT = 1; // seconds

void GameServerConnection::Initialize()
{
    if (m_GameClient)
        return;
    m_GameClient = std::make_unique<::GameClient>(m_IsDebugMode);
    m_GameClient->StateChanged.Add(this, &GameServerConnection::OnGameClientStateChange);
}

void GameServerConnection::OnUpdate()
{
    MonoSingleton::OnUpdate();
    if (m_GameClient)
        m_GameClient->Service();
}

void GameServerConnection::OnQuit()
{
    MonoSingleton::OnQuit();
    m_GameClient.reset(); // which leaves the service
}

Ref<GameClient> GameServerConnection::FindClient()
{
    const auto manager = GameServerManager::Instance();
    return manager ? manager->GameClient() : nullptr;
}

bool GameServerConnection::HasRegions()
{
    const auto client = FindClient();
    return client && !client->AvailableRegions().empty();
}

bool GameServerConnection::IsConnectedAndReady()
{
    const auto client = FindClient();
    return client && client->IsConnectedAndReady();
}

void GameServerConnection::Disconnect(DisconnectHandler onDisconnect)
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

void GameServerConnection::OnGameClientStateChange(ClientState state)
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

void GameServerConnection::OnDisconnected(const DisconnectHandler& onDisconnect, DisconnectCause cause) const
{
    Trace("[GameServerManager.OnDisconnected]");
    if (onDisconnect)
        onDisconnect(cause);
}

void GameServerConnection::Trace(std::string_view text) const
{
    if (m_IsDebugMode)
        Log::Info(text);
}

void GameServerConnection::BeginRequest(std::string_view trace, const DisconnectHandler& onDisconnect)
{
    Trace(trace);
    Disconnect();
    Initialize();
    m_OnDisconnect = onDisconnect;
}

void GameServerConnection::EndRequest(const std::function<void()>& callback)
{
    m_OnDisconnect = {};
    if (callback)
        callback();
}

Task GameServerConnection::WaitUntil(std::function<bool()> condition, bool isLimited)
{
    const auto timeout = [this] {
        m_GameClient->Disconnect(DisconnectCause::TimedOut);
        Disconnect(m_OnDisconnect);
    };
    const float limit = isLimited ? Settings::Global()->ClientPhotonTimeout : 0;
    return GameManager::StartInvokeWhenReady({}, std::move(condition), timeout, 0, limit);
}

Task GameServerConnection::ConnectToMaster()
{
    if (!IsConnectedAndReady() && m_GameClient->ConnectToMaster())
        co_await WaitUntil(IsConnectedAndReady);
}

Task GameServerConnection::AskMaster(OperationCode operation, std::function<bool()> ask)
{
    co_await ConnectToMaster();
    co_await Ask(operation, std::move(ask));
}

Task GameServerConnection::Ask(OperationCode operation, std::function<bool()> ask)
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

Task GameServerConnection::AskForRegions()
{
    if (Settings::CustomGameServerAddress().empty() && m_GameClient->ConnectToNameServer())
        co_await WaitUntil(IsConnectedAndReady);
    co_await Ask(OperationCode::GetRegions, [this] { return m_GameClient->OpGetRegions(); });
    if (!HasRegions())
        m_Answer.reset(); // an empty list is none
}

void GameServerConnection::GetRegions(const RequestCallbacks& callbacks)
{
    BeginRequest("[GameServerManager.GetRegions]", callbacks.OnDisconnect);
    StartTask(FetchRegions(callbacks));
}

Task GameServerConnection::FetchRegions(RequestCallbacks callbacks)
{
    co_await AskForRegions();
    EndRequest(IsAccepted() ? callbacks.OnSuccess : callbacks.OnFailure);
}

void GameServerConnection::UpdateRegions(const RequestCallbacks& callbacks)
{
    BeginRequest("[GameServerManager.UpdateRegions]", callbacks.OnDisconnect);
    StartTask(FetchAndChooseRegion(callbacks));
}

Task GameServerConnection::FetchAndChooseRegion(RequestCallbacks callbacks)
{
    co_await AskForRegions();
    if (!IsAccepted())
        co_return EndRequest(callbacks.OnFailure);

    const auto pings = StartTask(PingRegions({}, 0));
    if (Settings::CustomPhotonRegion() == RegionToken::Auto)
        co_await EndOf(pings); // else they are only for show
    m_GameClient->UpdateRegion();
    EndRequest(callbacks.OnSuccess);
}

void GameServerConnection::GetRegionsPings(std::function<void()> onSuccess, int32_t warmupPings)
{
    Trace("[GameServerManager.GetRegionsPings]");
    if (m_GameClient)
        StartTask(PingRegions(std::move(onSuccess), std::max(warmupPings, 0)));
}

Task GameServerConnection::PingRegions(std::function<void()> onSuccess, int32_t warmupPings)
{
    const auto regions = m_GameClient->AvailableRegions(); // which may be listed anew meanwhile
    for (const auto& region : regions)
        co_await PingRegion(region, warmupPings);
    if (onSuccess)
        onSuccess();
}

Task GameServerConnection::PingRegion(Region region, int32_t warmupPings)
{
    const auto host = region.Server.substr(0, region.Server.find(':'));
    std::optional<Ping> ping;
    for (int32_t i = 0; i <= warmupPings; ++i)
    {
        ping.emplace(host, Settings::Deployment()->PingPort);
        for (float elapsed = 0; !ping->IsDone() && elapsed < PING_LIMIT; elapsed += Time::Delta)
            co_await EndOfFrame();
    }
    if (ping->IsDone())
        m_GameClient->AddPingResult(region.Code, ping->Milliseconds());
    else
        m_GameClient->ClearPingResults(region.Code);
}
