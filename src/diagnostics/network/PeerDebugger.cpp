#include "diagnostics/network/PeerDebugger.h"

#include "core/reports/ReportTexts.h"
#include "core/settings/Settings.h"
#include "diagnostics/network/PeerDetails.h"
#include "engine/base/Utf.h"
#include "engine/gui/Gui.h"
#include "engine/http/Http.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "net/client/GameServerManager.h"
#include "web/cache/GameDataManager.h"
#include "web/client/WebClient.h"
#include "web/records/RecordKeys.h"

static constexpr float SNAPSHOT_SECONDS = 0.2f;
static constexpr int FIRST_ERROR_STATUS = 400;
static constexpr float WIDTH = 360;
static constexpr float CLOSED_HEIGHT = 140;

static void DrawLines(const std::vector<std::string>& lines)
{
    for (const auto& line : lines)
        Gui::Label(line);
}

static bool IsConnected(const Realtime::Peer& peer)
{
    return peer.Details().State == Realtime::LinkState::Connected;
}

std::vector<std::string> PeerDebugger::PeerStatistics::Lines(std::string_view mark) const
{
    return {Format("{1}----- Server Time:{0} -----{1}", ServerTime, mark),
            Total,
            LastSocketReceived,
            PingStats,
            Average,
            Events,
            LongestDelta};
}

void PeerDebugger::Initialize()
{
    if (const auto client = GameServerManager::FindClient(); client && client->IsDebug)
        m_PhotonPeer = client->Peer;
}

bool PeerDebugger::IsBound() const
{
    const auto client = GameServerManager::FindClient();
    return m_PhotonPeer && client && client->IsDebug;
}

void PeerDebugger::OnDisable()
{
    MonoSingleton::OnDisable();
    m_IsReportPosting = false; // the task that would say so may end now
}

void PeerDebugger::OnUpdate()
{
    MonoSingleton::OnUpdate();
    if (const auto client = GameServerManager::FindClient(); client && m_TurnsDebugModeOn && !m_PhotonPeer)
    {
        client->IsDebug = true;
        client->Peer->SetTrafficStatsEnabled(true);
        client->Peer->ResetTraffic(); // so that all figures count from now
        Initialize();
    }
    if (!IsBound() || !IsConnected(*m_PhotonPeer) || !m_PhotonPeer->TrafficStatsEnabled())
        return;
    m_Now = Measure();
    m_Timer += Time::Delta;
    if (m_Timer <= SNAPSHOT_SECONDS)
        return;
    m_PeerStatsQueue.Enqueue(m_Now);
    m_Timer = 0;
}

PeerDebugger::PeerStatistics PeerDebugger::Measure() const
{
    const auto traffic = m_PhotonPeer->Traffic();
    const auto trip = m_PhotonPeer->RoundTrip();
    const auto seconds = std::max(traffic.Elapsed / 1000, 1u);
    const auto out = traffic.MessagesOut;
    const auto in = traffic.MessagesIn;
    return {std::to_string(m_PhotonPeer->ServerTime()),
            Format("Timestamp Of Last Socket Receive:{0,2}s", static_cast<float>(traffic.SinceLastReceive) / 1000),
            Format("Total Messages Out:{0,4}, In:{1,4}, Sum:{2,4}", out, in, out + in),
            Format("Avg/Sec Messages Out:{0,4}, In:{1,4}, Sum:{2,4}, Elapsed:{3}", out / seconds, in / seconds,
                   (out + in) / seconds, seconds),
            Format("Ping RTT:{0}ms, RTT Variance:[+/-]{1}ms", trip.Time, trip.Variance),
            Format("Longest Delta Sending:{0,4}ms, Dispatching:{1,4}ms", traffic.LongestSendGap,
                   traffic.LongestDispatchGap),
            Format("Longest Event Callback:{0,3}ms, Code:{1}", traffic.LongestEvent, traffic.LongestEventCode)};
}

void PeerDebugger::OnGUI()
{
    MonoSingleton::OnGUI();
    if (!IsBound())
        return;
    const float screenHeight = Gui::Screen().Height;
    const float height = m_Open == Section::None ? CLOSED_HEIGHT : screenHeight - 2;
    const auto window = Gui::Area({2, screenHeight - height - 2, WIDTH, height});
    DrawButtons();
    if (m_Open == Section::Log && m_PeerStatsQueue.Count() > 0)
    {
        const auto enable = Gui::Enable(!m_IsReportPosting);
        if (Gui::Button("Post Log to Slack"))
            PostReport();
    }

    const auto letters = Gui::Monospace();
    const auto content = Gui::ScrollView();
    if (!IsConnected(*m_PhotonPeer) || m_Open == Section::Log)
        DrawLog();
    else if (m_PhotonPeer->TrafficStatsEnabled())
        DrawStatistics();
    else
        Gui::Label("Peer traffic stats not enabled.");
}

void PeerDebugger::DrawLog() const
{
    Gui::Label("PeerState:" + EnumName(m_PhotonPeer->Details().State));
    if (m_Open != Section::Log)
        return;
    if (m_PeerStatsQueue.Count() == 0)
        Gui::Label("No peer statistics have been gathered yet.");
    for (const auto& snapshot : m_PeerStatsQueue)
    {
        DrawLines(snapshot.Lines(""));
        Gui::Label({});
    }
}

void PeerDebugger::DrawStatistics() const
{
    DrawLines(
        {m_Now.Total, m_Now.Average, m_Now.PingStats, m_Now.LongestDelta, m_Now.Events, m_Now.LastSocketReceived});
    if (m_Open == Section::Details)
        DrawLines(PeerDetails::Figures(*m_PhotonPeer));
    else if (m_Open == Section::Settings)
        DrawLines(PeerDetails::Settings(*m_PhotonPeer));
}

void PeerDebugger::DrawButtons()
{
    const auto row = Gui::Row();
    DrawSwitch(Section::Log, "Log");
    const auto enable = Gui::Enable(IsConnected(*m_PhotonPeer));
    DrawSwitch(Section::Details, "Details");
    DrawSwitch(Section::Settings, "Settings");
    if (!Gui::Button("Reset"))
        return;
    m_PeerStatsQueue.Clear();
    m_PhotonPeer->ResetTraffic();
}

void PeerDebugger::DrawSwitch(Section section, const std::string& name)
{
    const bool isOpen = m_Open == section;
    if (Gui::Button(isOpen ? "[" + name + "]" : name))
        m_Open = isOpen ? Section::None : section;
}

void PeerDebugger::PostReport()
{
    if (!WebClient::IsHookSet(Settings::Deployment()->ReportWebHook))
        return Log::Error(WebClient::NO_HOOK);
    if (std::exchange(m_IsReportPosting, true))
        return;
    auto text = Format("*Photon Peer Log* for player '{0}'\n", GameDataManager::PlayerName());
    if (const auto client = GameServerManager::FindClient(); client && !client->LastError.empty())
        text += "Last Peer Error\n" + client->LastError + "\n";
    for (const auto& snapshot : m_PeerStatsQueue)
    {
        for (const auto& line : snapshot.Lines("*"))
            text += line + "\n";
        text += "\n";
    }
    StartTask(StartPostReport(std::move(text)));
}

Task PeerDebugger::StartPostReport(std::string report)
{
    const auto& settings = *Settings::Deployment();
    const SlackMessage message{ReportTexts::Escape(report), settings.PeerChannel, settings.ReportUsername,
                               settings.ReportIcon};
    const auto payload = WriteWebJson(message, RECORD_KEYS);
    Log::Info(payload);

    const auto host = settings.WebHookUrl; // all that the log may tell of the address
    const auto hook = settings.ReportWebHook;
    const auto request = Http::Post(host + "/services/" + hook, {{"payload", payload}});
    while (!request->IsDone())
        co_await EndOfFrame();

    m_IsReportPosting = false;
    const auto& reply = request->Reply();
    const auto answer = ReplaceAll(reply.Body, hook, "..."); // a page about an error may repeat the address
    if (reply.Error.empty() && reply.Status < FIRST_ERROR_STATUS)
        Log::Info(Format("{0} returned {1}bytes. {2}", host, reply.BytesReceived, answer));
    else
        Log::Error(Format("{0}, failed with the error {1}\n{2}", host, ReplaceAll(reply.Error, hook, "..."), answer));
}

COMPONENT(PeerDebugger)
