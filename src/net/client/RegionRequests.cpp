/*
 * Gets the list of regions, pings them one after the other and lets the client choose one. The two
 * requests call BeginRequest, then start a coroutine that asks through AskForRegions and finishes
 * with EndRequest. Pinging does neither: it runs as a task of its own and hands its results to the
 * client.
 */
#include "core/settings/Settings.h"
#include "engine/realtime/Ping.h"
#include "engine/scene/Time.h"
#include "net/client/GameServerManager.h"

using namespace Realtime;

static constexpr float PING_LIMIT = 1; // seconds

Task GameServerManager::AskForRegions()
{
    // With a custom server address the name server is left out, and the question goes to the
    // server at hand.
    if (Settings::CustomGameServerAddress().empty() && m_GameClient->ConnectToNameServer())
        co_await WaitUntil(IsConnectedAndReady);
    co_await Ask(OperationCode::GetRegions, [this] { return m_GameClient->OpGetRegions(); });
    if (!HasRegions())
        m_Answer.reset(); // an empty list is none
}

void GameServerManager::GetRegions(const RequestCallbacks& callbacks)
{
    BeginRequest("[GameServerManager.GetRegions]", callbacks.OnDisconnect);
    StartTask(FetchRegions(callbacks));
}

Task GameServerManager::FetchRegions(RequestCallbacks callbacks)
{
    co_await AskForRegions();
    EndRequest(IsAccepted() ? callbacks.OnSuccess : callbacks.OnFailure);
}

void GameServerManager::UpdateRegions(const RequestCallbacks& callbacks)
{
    BeginRequest("[GameServerManager.UpdateRegions]", callbacks.OnDisconnect);
    StartTask(FetchAndChooseRegion(callbacks));
}

Task GameServerManager::FetchAndChooseRegion(RequestCallbacks callbacks)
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

void GameServerManager::GetRegionsPings(std::function<void()> onSuccess, int32_t warmupPings)
{
    Trace("[GameServerManager.GetRegionsPings]");
    // A negative count would skip the loop in PingRegion and leave it no ping to read.
    if (m_GameClient)
        StartTask(PingRegions(std::move(onSuccess), std::max(warmupPings, 0)));
}

Task GameServerManager::PingRegions(std::function<void()> onSuccess, int32_t warmupPings)
{
    const auto regions = m_GameClient->AvailableRegions(); // which may be listed anew meanwhile
    for (const auto& region : regions)
        co_await PingRegion(region, warmupPings);
    if (onSuccess)
        onSuccess();
}

Task GameServerManager::PingRegion(Region region, int32_t warmupPings)
{
    const auto host = region.Server.substr(0, region.Server.find(':'));
    std::optional<Ping> ping;
    // Each round replaces the ping before it, so only the last one counts: with warmupPings at 2,
    // three pings go out and the third is recorded.
    for (int32_t i = 0; i <= warmupPings; ++i)
    {
        ping.emplace(host, Settings::Deployment()->PingPort);
        for (float elapsed = 0; !ping->IsDone() && elapsed < PING_LIMIT; elapsed += Time::Delta)
            co_await EndOfFrame();
    }
    // A last ping that missed PING_LIMIT clears the region's results, so that no earlier figure
    // stands for it.
    if (ping->IsDone())
        m_GameClient->AddPingResult(region.Code, ping->Milliseconds());
    else
        m_GameClient->ClearPingResults(region.Code);
}
