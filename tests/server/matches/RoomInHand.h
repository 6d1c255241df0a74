#pragma once

#include "engine/scene/Resources.h"
#include "net/protocol/CustomProperties.h"
#include "server/matches/fight/PlayerActions.h"
#include "server/matches/modes/ModeRoom.h"
#include "server/matches/modes/TrainingRoom.h"
#include "server/rooms/HostedRoom.h"
#include "server/web/WebServer.h"
#include "server/web/WebState.h"

#include <httplib.h>

/// A room without a network, with its web API and the clock in hand.
class RoomInHand
{
public:
    ~RoomInHand()
    {
        m_Room.reset();
        std::filesystem::remove_all(m_Folder);
    }

    /// Makes the room.
    void Open(GameMode mode, const std::string& map = "harbour", RoomType type = RoomType::Matchmaking)
    {
        Clock::Hold();
        Heard.clear();
        m_Guests = 0;
        Resources::AddFolder("assets");
        m_Settings.Plugins["Room"] = [=, this](HostedRoom& room) {
            return mode == GameMode::Training ? Make<TrainingRoom>(room, Web) : Make<ModeRoom>(room, Web, mode);
        };
        const Realtime::RoomOptions options{
            .CustomRoomProperties = {{CustomRoomProperties::MapId, map}, {CustomRoomProperties::RoomType, type}},
            .Plugins = {"Room"}};
        m_Room.emplace(Realtime::RoomRequest{.Options = options}, m_Settings,
                       [this](Realtime::LinkId link, const Realtime::Bytes& message, bool) {
                           Heard[static_cast<int32_t>(link)].push_back(Realtime::Message::FromBytes(message)->Code);
                       });
        if (AwaitsGround)
            Game->Ground();
    }

    /// The id of a new guest.
    std::string NewGuest()
    {
        const auto reply = httplib::Client(Web.Address()).Post("/sessions", httplib::Params());
        return *ReadWebJson<Models::PlayerSession>(reply->body, RECORD_KEYS).value().PlayerId;
    }

    /// A guest comes and loads the map: a new one, or this one, who may expect others.
    Fighter& Join() { return Join(NewGuest()); }
    Fighter& Join(const std::string& guest, const std::vector<std::string>& expected = {})
    {
        Realtime::Player player;
        player.UserId = guest;
        const int32_t actor = m_Room->Add(player, static_cast<Realtime::LinkId>(++m_Guests), expected);
        m_Room->Welcome(actor);
        m_Plugin->OnOperation(m_Room->Players().at(actor), RoomMessage<&IGameRoom::SendJoinGame>::CODE, {});
        return *Game->Roster.FindActor(actor);
    }

    /// Whether the service lets a guest in.
    bool Admits(const std::string& guest) const { return m_Room->Options().IsOpen && m_Room->HasPlacesFor(guest, {}); }

    void Leave(const Fighter& person) { m_Room->Remove(person.ActorNumber); }
    void Quit(const Fighter& person) { m_Room->Remove(person.ActorNumber, true); }

    /// What a player can do.
    PlayerActions As(Fighter& player) { return {*Game, player}; }

    /// The same for one who has just fired.
    PlayerActions Shooting(Fighter& player, int shots = 1)
    {
        for (; shots > 0; --shots)
            As(player).SendPlayerCommand({0, PlayerCommandType::Fire});
        return As(player);
    }

    /// Hands the room a message of a person as the service does, but lets an error through.
    void Raise(const Fighter& person, const Realtime::EventData& message)
    {
        m_Plugin->OnOperation(m_Room->Players().at(person.ActorNumber), message.Code, message.Parameters);
    }

    /// Lets one step of the match pass.
    void Step()
    {
        Clock::Advance(STEP);
        m_Plugin->OnTick();
    }

    /// Lets time pass until a person is told of something, and forgets all up to that; false when he waits in vain.
    template <auto HOOK> bool Hears(const Fighter& person, double seconds = 0)
    {
        auto& codes = Heard[person.ActorNumber];
        for (; std::ranges::count(codes, RoomMessage<HOOK>::CODE) == 0; Step())
            if ((seconds -= STEP) < 0)
                return false;
        codes.erase(codes.begin(), std::ranges::find(codes, RoomMessage<HOOK>::CODE) + 1);
        return true;
    }

private:
    static constexpr double STEP = 0.051; // seconds

    template <class Room> std::unique_ptr<RoomPlugin> Make(auto&... arguments)
    {
        struct Opened : Room
        {
            using Room::m_Match;
            using Room::Room;
        };
        auto room = std::make_unique<Opened>(arguments...);
        Game = &room->m_Match;
        m_Plugin = room.get();
        return room;
    }

    const std::filesystem::path m_Folder =
        std::filesystem::temp_directory_path() / ("skarnfell-room-" + std::to_string(getpid()));
    RoomServiceSettings m_Settings;
    std::optional<HostedRoom> m_Room;
    RoomPlugin* m_Plugin = nullptr;
    int32_t m_Guests = 0;

public:
    WebServer Web{m_Folder};
    bool AwaitsGround = true; ///< when it is opened, so that nothing hangs on how long a survey takes
    Match* Game = nullptr;
    std::map<int32_t, std::vector<uint8_t>> Heard; ///< the codes of the events, by actor number
};
