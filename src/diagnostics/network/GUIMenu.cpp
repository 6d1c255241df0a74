#include "diagnostics/network/GUIMenu.h"

#include "engine/gui/Gui.h"
#include "engine/scene/ComponentClass.h"
#include "net/client/GameServerManager.h"
#include "web/cache/GameDataManager.h"

using namespace Realtime;

static constexpr uint8_t MOST_PLAYERS = 4;

/// A button of the column at the left edge.
static bool IsPressed(std::string_view text, float row)
{
    return Gui::Button(text, {.At = {{0, 50 * row, 100, 50}}});
}

bool GUIMenu::IsConnected() const
{
    const auto state = m_LoadbalancingClient ? m_LoadbalancingClient->State() : ClientState::Disconnected;
    return state != ClientState::Disconnected && state != ClientState::Disconnecting;
}

void GUIMenu::ListRooms() const
{
    Log::Info("Rooms:");
    for (const auto& room : m_LoadbalancingClient->RoomList())
        Log::Info(room.ToText());
}

void GUIMenu::OnUpdate()
{
    Component::OnUpdate();
    if (m_LoadbalancingClient)
        m_LoadbalancingClient->Service();
}

void GUIMenu::OnQuit()
{
    Component::OnQuit();
    if (IsConnected())
        m_LoadbalancingClient->Disconnect();
}

void GUIMenu::OnGUI()
{
    Component::OnGUI();
    DrawState();
    if (!IsConnected() && IsPressed("Connect", 0))
        Connect();
    if (!IsConnected())
        return;
    if (IsPressed("Disconnect", 0))
    {
        std::exchange(m_LoadbalancingClient, nullptr)->Disconnect();
        return Log::Info("Disconnected");
    }
    if (IsPressed("Create room", 1))
        CreateRoom();
    IsPressed("Join room", 2); // it does nothing
    Gui::TextField(m_RoomName, {.At = {{200, 100, 200, 25}}});
    if (IsPressed("List rooms", 3))
        ListRooms();
}

void GUIMenu::DrawState()
{
    const auto state = m_LoadbalancingClient ? m_LoadbalancingClient->State() : ClientState::Disconnected;
    if (std::exchange(m_ClientState, state) != state)
        Log::Info(Format("Changed client state:{0}", state));
    auto text = "State: " + EnumName(state);
    Gui::TextField(text, {.At = {{200, 0, 200, 25}}});
}

void GUIMenu::Connect()
{
    m_LoadbalancingClient = std::make_unique<RealtimeClient>();
    auto& client = *m_LoadbalancingClient;
    client.MasterServerAddress = m_MasterServerAddress;
    if (const auto game = GameServerManager::FindClient(); game && m_UsesLogin)
    {
        client.AppId = game->AppId;
        client.AppVersion = game->AppVersion;
        client.AuthValues = {GameDataManager::PlayerId, {{"session_token", GameDataManager::SessionToken}}};
        const auto& regions = game->AvailableRegions();
        if (const auto region = std::ranges::find(regions, game->Region, &Region::Code); region != regions.end())
            client.MasterServerAddress = region->Server;
    }
    client.StateChanged.Add([&client](ClientState state) {
        if (state == ClientState::ConnectedToMasterServer)
            client.OpJoinLobby({}); // or it would know no rooms
    });
    if (!client.Connect())
        return Log::Info(Format("Connection to {0} failed", client.MasterServerAddress));
    Log::Info(Format("Connected to {0}", client.MasterServerAddress));
    ListRooms();
}

void GUIMenu::CreateRoom() const
{
    auto& client = *m_LoadbalancingClient;
    Log::Info(Format("Creating room Server:{0}", client.Server()));
    Log::Info(Format("Creating room IsConnectedAndReady:{0}", client.IsConnectedAndReady()));
    const bool isAsked = client.OpCreateRoom(m_RoomName, {.MaxPlayers = MOST_PLAYERS, .Plugins = {"Deathmatch"}});
    Log::Info(Format("Creating room:{0}", isAsked));
}

COMPONENT(GUIMenu)
