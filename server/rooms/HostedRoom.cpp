#include "server/rooms/HostedRoom.h"

#include "engine/base/Log.h"
#include "engine/realtime/Record.h"
#include "engine/realtime/RoomInfo.h"

#include <ranges>

using namespace Realtime;

static constexpr const char* CREATION_TIME = "ct";

HostedRoom::HostedRoom(const RoomRequest& request, const RoomServiceSettings& settings, Outlet outlet)
    : Name(request.Name)
    , Lobby(request.Lobby)
    , m_Settings(settings)
    , m_CreationTime(settings.Time())
    , m_Outlet(std::move(outlet))
    , m_Options(request.Options.value())
{
    m_Options.CustomRoomProperties[CREATION_TIME] = static_cast<int32_t>(m_CreationTime);
    if (!m_Options.Plugins.empty())
        m_Plugin = settings.Plugins.at(m_Options.Plugins.front())(*this);
}

/// An error in the plugin ends only this call.
void HostedRoom::CallPlugin(const std::function<void(RoomPlugin&)>& call)
{
    if (m_Plugin)
        Guard(nullptr, [&] { call(*m_Plugin); });
}

void HostedRoom::Send(const std::vector<int32_t>& actors, const EventData& event, bool isReliable)
{
    const auto bytes = Message{MessageKind::Event, event.Code, 0, event.Parameters}.ToBytes();
    for (const int32_t actor : actors)
        if (const auto link = m_Links.find(actor); link != m_Links.end())
            m_Outlet(link->second, bytes, isReliable);
}

void HostedRoom::SendToAll(const EventData& event)
{
    const auto actors = std::views::keys(m_Links);
    Send({actors.begin(), actors.end()}, event);
}

void HostedRoom::ChangeProperties(const Properties& changes)
{
    m_Options.CustomRoomProperties.Change(changes);
    SendToAll({EventCode::PropertiesChanged, {{ParameterCode::ActorNr, 0}, {ParameterCode::RoomProperties, changes}}});
}

void HostedRoom::SetOpen(bool isOpen)
{
    m_Options.IsOpen = isOpen;
    SendToAll({EventCode::PropertiesChanged, {{ParameterCode::ActorNr, 0}, {ParameterCode::IsOpen, isOpen}}});
}

void HostedRoom::GiveUpPlaces()
{
    m_Users.clear();
    for (const auto& [actor, player] : m_Players)
        m_Users.insert(player.UserId);
}

bool HostedRoom::AreTogether(const std::string& user, const std::string& other) const
{
    const auto hostOf = [this](const std::string& id) {
        const auto found = m_Hosts.find(id);
        return found == m_Hosts.end() ? id : found->second;
    };
    return hostOf(user) == hostOf(other);
}

void HostedRoom::LimitPlaces(int32_t count)
{
    auto& places = m_Options.MaxPlayers;
    places = static_cast<uint8_t>(places == 0 ? count : std::min<int32_t>(places, count));
}

bool HostedRoom::HasPlacesFor(const std::string& user, const std::vector<std::string>& expectedUsers) const
{
    auto users = m_Users;
    users.insert(user);
    users.insert(expectedUsers.begin(), expectedUsers.end());
    return m_Options.MaxPlayers == 0 || users.size() <= m_Options.MaxPlayers || users == m_Users;
}

int32_t HostedRoom::Add(Player player, LinkId link, const std::vector<std::string>& expectedUsers)
{
    m_Users.insert(player.UserId);
    m_Users.insert(expectedUsers.begin(), expectedUsers.end());
    for (const auto& expected : expectedUsers)
        m_Hosts.emplace(expected, player.UserId);
    player.ActorNumber = ++m_LastActor;
    m_Links[m_LastActor] = link;
    m_Players[m_LastActor] = std::move(player);
    return m_LastActor;
}

RoomInfo HostedRoom::Info() const
{
    RoomInfo info{
        Name, static_cast<int32_t>(m_Players.size()), m_Options.MaxPlayers, m_Options.IsOpen, m_Options.IsVisible, {}};
    for (const auto& key : m_Options.CustomRoomPropertiesForLobby)
        if (const auto found = m_Options.CustomRoomProperties.find(key); found != m_Options.CustomRoomProperties.end())
            info.CustomProperties.insert(*found);
    return info;
}

/// The player as all in the room may see it.
Player HostedRoom::Show(int32_t actor) const
{
    auto player = m_Players.at(actor);
    if (!m_Options.PublishUserId)
        player.UserId.clear();
    return player;
}

Parameters HostedRoom::Describe(int32_t actor) const
{
    std::vector<Player> players;
    for (const auto& [each, player] : m_Players)
        players.push_back(Show(each));
    return {{ParameterCode::ActorNr, actor},
            {ParameterCode::Record, ToValue(Info())},
            {ParameterCode::Players, ToValue(players)},
            {ParameterCode::RoomProperties, m_Options.CustomRoomProperties},
            {ParameterCode::PluginName, m_Options.Plugins.empty() ? Value() : Value(m_Options.Plugins.front())}};
}

void HostedRoom::Welcome(int32_t actor)
{
    SendToAll({EventCode::Join, {{ParameterCode::ActorNr, actor}, {ParameterCode::Record, ToValue(Show(actor))}}});
    // Whoever made the room learns only from this what the room has added to its properties.
    Send({actor}, {EventCode::PropertiesChanged,
                   {{ParameterCode::ActorNr, 0}, {ParameterCode::RoomProperties, m_Options.CustomRoomProperties}}});
    CallPlugin([&](RoomPlugin& plugin) { plugin.OnJoin(m_Players.at(actor)); });
}

void HostedRoom::Remove(int32_t actor, bool hasQuit)
{
    const auto player = m_Players.extract(actor).mapped();
    m_Links.erase(actor);
    if (std::ranges::none_of(m_Players, [&](const auto& each) { return each.second.UserId == player.UserId; }))
        m_Users.erase(player.UserId);
    SendToAll({EventCode::Leave, {{ParameterCode::ActorNr, actor}}});
    if (hasQuit)
        CallPlugin([&](RoomPlugin& plugin) { plugin.OnQuit(player); });
    CallPlugin([&](RoomPlugin& plugin) { plugin.OnLeave(player); });
}

void HostedRoom::Raise(int32_t actor, uint8_t code, const Parameters& content)
{
    if (code >= 1 && code <= m_Settings.LastPlayerCode)
        CallPlugin([&](RoomPlugin& plugin) { plugin.OnOperation(m_Players.at(actor), code, content); });
}

void HostedRoom::ChangePlayer(int32_t actor, const Properties& changes)
{
    m_Players.at(actor).CustomProperties.Change(changes);
    SendToAll(
        {EventCode::PropertiesChanged, {{ParameterCode::ActorNr, actor}, {ParameterCode::PlayerProperties, changes}}});
}

void HostedRoom::Tick()
{
    CallPlugin([](RoomPlugin& plugin) { plugin.OnTick(); });
}
