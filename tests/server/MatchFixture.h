#pragma once

#include "engine/scene/Resources.h"
#include "net/protocol/CustomProperties.h"
#include "net/rooms/GameRoomEvents.h"
#include "net/rooms/GameRoomOperations.h"
#include "net/wire/RoomMessage.h"
#include "server/RoomServiceFixture.h"
#include "server/Services.h"
#include "server/web/WebState.h"

#include <httplib.h>

using Events = GameRoomEvents;

/// What a player has in a room: the client of the room service, and the two sides of the protocol.
struct BarePlayer : GameRoomOperations
{
    explicit BarePlayer(RecordingClient& client) : Client(client)
    {
        SendOperation.Add([&client](uint8_t code, const Realtime::Parameters& content, bool isReliable) {
            client.OpRaiseEvent(code, content, isReliable);
        });
    }

    RecordingClient& Client;
    uint8_t Number = 0;
};

/// The values with which a message calls a hook; a single one stands for itself.
template <class... Values> auto ReadValues(void (Events::*)(Values...), const Realtime::EventData& message)
{
    PayloadReader payload(std::get<Realtime::Bytes>(message.Parameters.at(PAYLOAD_KEY)));
    const std::tuple<std::decay_t<Values>...> values{Proxy<std::decay_t<Values>>::Deserialize(payload)...};
    if constexpr (sizeof...(Values) == 1)
        return std::get<0>(values);
    else
        return values;
}

/// Settings for a room service whose players are those of a web API; each test class starts it with them. The clock
/// goes on with the frames.
class MatchFixture : public RoomServiceFixture
{
protected:
    MatchFixture()
    {
        Clock::Hold();
        Resources::AddFolder("assets"); // for the maps
        m_Settings = RoomSettingsFor(m_Web);
    }

    ~MatchFixture() override
    {
        m_Service.reset();
        std::filesystem::remove_all(m_Folder);
    }

    /// Waits until the room calls a hook of a player, and returns the values. What came before is forgotten.
    template <auto HOOK> auto Hear(BarePlayer& player)
    {
        auto& events = player.Client.m_Events;
        const auto find = [&] {
            return std::ranges::find(events, RoomMessage<HOOK>::CODE, &Realtime::EventData::Code);
        };
        WaitFor([&] {
            Clock::Advance(0.001);
            return find() != events.end();
        });
        const auto message = events.at(find() - events.begin());
        events.erase(events.begin(), find() + 1);
        return ReadValues(HOOK, message);
    }

    /// A new guest, in a room that he has found or made.
    BarePlayer& Join(const std::string& plugin = "Training", const Realtime::Properties& properties = {})
    {
        const auto reply = httplib::Client(m_Web.Address()).Post("/sessions", httplib::Params());
        const auto session = ReadWebJson<Models::PlayerSession>(reply->body, RECORD_KEYS).value();
        auto& client = m_Clients.emplace_back(*m_Service, *session.PlayerId);
        client.AuthValues.Credentials = {{"session_token", *session.SessionToken}};
        client.LocalPlayer.CustomProperties = properties;
        client.Connect();
        WaitFor([&] { return client.IsConnectedAndReady(); });

        const Realtime::Properties room{{CustomRoomProperties::MapId, "training_ground"}};
        client.OpJoinRandomRoom({.ExpectedProperties = room});
        WaitFor([&] { return client.CurrentRoom() || !client.m_Problems.empty(); });
        if (!client.CurrentRoom())
            client.OpCreateRoom("", {.CustomRoomProperties = room, .Plugins = {plugin}});

        auto& player = m_Players.emplace_back(client);
        Hear<&Events::OnGameStarted>(player);
        client.TakeReports();
        player.SendJoinGame();
        player.Number = Hear<&Events::OnPlayerJoinedGame>(player).PhotonNumber;
        return player;
    }

    const std::filesystem::path m_Folder =
        std::filesystem::temp_directory_path() / ("skarnfell-match-" + std::to_string(getpid()));
    WebServer m_Web{m_Folder};
    std::list<BarePlayer> m_Players;
};
