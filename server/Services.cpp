#include "server/Services.h"

#include "engine/base/Format.h"
#include "net/protocol/CustomProperties.h"
#include "net/rooms/IGameRoom.h"
#include "server/matches/TrainingRoom.h"

RoomServiceSettings RoomSettingsFor(const WebServer& web, uint16_t port)
{
    RoomServiceSettings settings;
    if (port != 0)
    {
        settings.NameServerPort = port;
        settings.MasterServerPort = port + 1;
        settings.EchoPort = port + 2;
    }
    settings.Authenticate = [&web](const Realtime::AuthenticationRequest& request) {
        return web.IsSession(request.UserId, request.Credentials.Get<std::string>("session_token"));
    };
    settings.Plugins[EnumName(GameMode::Training)] = [&web](HostedRoom& room) {
        return std::make_unique<TrainingRoom>(room, web);
    };
    settings.FilterKeys = CustomRoomProperties::LobbyVisible;
    settings.LastPlayerCode = MEMBER_COUNT<IGameRoom>;
    return settings;
}

Services::Services(const std::filesystem::path& folder, uint16_t port)
    : m_Web(folder, port)
    , m_Rooms(RoomSettingsFor(m_Web, port == 0 ? 0 : port + 1))
{
}

std::string Services::GameSettings() const
{
    return Format("DeploymentSettings:\n"
                  "  VersionStatusUrl: {0}\n"
                  "  NameServerAddress: {1}\n"
                  "  PingPort: {2}\n"
                  "  ForumUrl: {3}\n"
                  "  WebHookUrl: {3}\n"
                  "  ReportWebHook: skarnfell/reports/local\n"
                  "  PerformanceWebHook: skarnfell/performance/local\n"
                  "  ImageUrl: {3}/files/screenshots/{{0}}.jpg\n"
                  "  TextUrl: {3}/files/logs/{{0}}.txt\n",
                  m_Web.StatusAddress(), m_Rooms.NameServerAddress(), m_Rooms.EchoPort(), m_Web.Address());
}
