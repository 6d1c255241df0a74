#include "server/Services.h"

#include "engine/base/Format.h"
#include "net/protocol/CustomProperties.h"
#include "net/rooms/IGameRoom.h"
#include "server/matches/modes/ModeRoom.h"
#include "server/matches/modes/TrainingRoom.h"
#include "web/records/Clans.h"

/// Whether a room plays what it says. By that others are led into it, and would wait there for ever.
static bool PlaysWhatItSays(const Realtime::RoomOptions& options)
{
    const auto& said = options.CustomRoomProperties;
    const bool isSaid = said.contains(CustomRoomProperties::GameMode) || said.contains(CustomRoomProperties::RoomType);
    return !isSaid || options.Plugins == std::vector{EnumName(said.Get<GameMode>(CustomRoomProperties::GameMode))};
}

RoomServiceSettings RoomSettingsFor(WebServer& web, uint16_t port)
{
    RoomServiceSettings settings;
    settings.Regions = {{"eu", "127.0.1.1", 0}, {"us", "127.0.1.2", 90}, {"usw", "127.0.1.3", 150}};
    if (port != 0)
    {
        settings.NameServerPort = port;
        settings.MasterServerPort = port + 1;
        settings.EchoPort = port + 2;
    }
    settings.Authenticate = [&web](const Realtime::AuthenticationRequest& request) {
        return web.IsSession(request.UserId, request.Credentials.Get<std::string>("session_token"));
    };
    settings.Allows = PlaysWhatItSays;
    for (const auto& rules : MatchRules::All())
        settings.Plugins[EnumName(rules.Mode)] = [&web, &rules](HostedRoom& room) -> std::unique_ptr<RoomPlugin> {
            if (rules.Mode == GameMode::Training)
                return std::make_unique<TrainingRoom>(room, web);
            return std::make_unique<ModeRoom>(room, web, rules.Mode);
        };
    settings.Plugins["Deathmatch"] = [](HostedRoom&) { return nullptr; }; // only a developers' tool asks for it
    settings.FilterKeys = CustomRoomProperties::LobbyVisible;
    settings.LastPlayerCode = MEMBER_COUNT<IGameRoom>;
    return settings;
}

/// Whether a user may subscribe a channel. Anybody can find out what a clan's are called, so the web API must list him
/// there; who knows the name of a party's has been invited.
static bool Admits(const WebServer* web, const std::string& user, const std::string& channel)
{
    if (!channel.starts_with("clan_"))
        return true;
    const auto clan = web->FindClanOf(user);
    return clan && channel.ends_with(*clan->Id);
}

static ChatServiceSettings ChatSettingsFor(WebServer& web, uint16_t port)
{
    const auto authenticate = [&web](const std::string& user, const Chat::Properties& credentials) {
        return web.IsSession(user, credentials.Get<std::string>("session_token"));
    };
    return {port, authenticate, std::bind_front(&WebServer::TakeChatMessage, &web), std::bind_front(Admits, &web)};
}

Services::Services(const std::filesystem::path& folder, uint16_t port)
    : m_Web(folder, port)
    , m_Rooms(RoomSettingsFor(m_Web, port == 0 ? 0 : port + 1))
    , m_Chat(ChatSettingsFor(m_Web, port == 0 ? 0 : port + 4))
{
}

std::string Services::GameSettings() const
{
    return Format("DeploymentSettings:\n"
                  "  VersionStatusUrl: {0}\n"
                  "  NameServerAddress: {1}\n"
                  "  PingPort: {2}\n"
                  "  ChatServerAddress: {4}\n"
                  "  ForumUrl: {3}\n"
                  "  WebHookUrl: {3}\n"
                  "  ReportWebHook: skarnfell/reports/local\n"
                  "  PerformanceWebHook: skarnfell/performance/local\n"
                  "  ImageUrl: {3}/files/screenshots/{{0}}.jpg\n"
                  "  TextUrl: {3}/files/logs/{{0}}.txt\n",
                  m_Web.StatusAddress(), m_Rooms.NameServerAddress(), m_Rooms.EchoPort(), m_Web.Address(),
                  m_Chat.Address());
}
