#pragma once

#include "engine/realtime/Requests.h"
#include "engine/realtime/Room.h"
#include "engine/realtime/ServerConnection.h"

namespace Realtime
{
/// The player's client of the room service. The name server knows the regions, a region's master server its rooms, and
/// each room runs on a game server; the client goes from one to the next by itself:
///
///   client.ConnectToRegionMaster("eu"); // then Service once a frame, until IsConnectedAndReady
///   client.OpJoinRandomRoom({});        // and on, until State is Joined
class RealtimeClient : public ServerConnection
{
public:
    /// The player whom the client is for. What is set here goes along into the next room.
    Player LocalPlayer;

    /// Changes the player's properties, in a room and in those to come; one without a value is removed.
    bool OpSetPlayerProperties(const Properties& changes);

    // On the name server.

    /// Asks for the regions.
    bool OpGetRegions();

    /// The regions as the name server last listed them, wherever the client is now.
    const std::vector<Region>& AvailableRegions() const { return m_AvailableRegions; }

    // On a master server.

    /// Begins to watch the rooms of a lobby.
    bool OpJoinLobby(const Lobby& lobby);

    /// The rooms of the lobby that the client watches, kept up to date.
    const std::vector<RoomInfo>& RoomList() const { return m_RoomList; }

    /// How many players of the region are in rooms, and how many aren't, as was last heard.
    int32_t PlayersInRoomsCount() const { return m_PlayerNumbers.InRooms; }
    int32_t PlayersOnMasterCount() const { return m_PlayerNumbers.OnMaster; }

    /// Asks for the rooms that other players are in. The answer has their names under ParameterCode::RoomNames.
    bool OpFindFriends(const std::vector<std::string>& userIds);

    /// Enters a room that fits the request; the fullest is chosen first.
    bool OpJoinRandomRoom(const RandomRoomRequest& request);

    /// Enters the room with this name. Places are kept free for the expected users, here as below.
    bool OpJoinRoom(const std::string& name, const std::vector<std::string>& expectedUsers = {});

    /// Enters the room with this name, or makes it.
    bool OpJoinOrCreateRoom(const std::string& name, const RoomOptions& options, const Lobby& lobby = {},
                            const std::vector<std::string>& expectedUsers = {});

    /// Makes a room and enters it; without a name, the service gives it one.
    bool OpCreateRoom(const std::string& name, const RoomOptions& options, const Lobby& lobby = {},
                      const std::vector<std::string>& expectedUsers = {});

    // In a room.

    /// The room that the player is in, or none.
    const std::shared_ptr<Room>& CurrentRoom() const { return m_CurrentRoom; }

    /// Tells the room something.
    bool OpRaiseEvent(uint8_t code, const Parameters& content, bool isReliable);

    /// Goes back to the master server.
    bool OpLeaveRoom();

protected:
    /// Makes the object for the room that the player enters, going by the answer that let him in. Without an object the
    /// client stays in the state Joining.
    virtual std::shared_ptr<Room> CreateRoom(const std::string& name, const Parameters& answer);

    void OnOperationResponse(const OperationResponse& response) override;

private:
    /// The request that leads into a room, while it is under way.
    struct Entry
    {
        uint8_t Operation; // on the game server
        RoomRequest Request;
    };

    void Apply(const EventData& event) override;
    void Forget() override;
    std::shared_ptr<const void> Keep() const override { return m_CurrentRoom; }

    bool AskOn(ServerKind server, uint8_t operation, const Value& record);
    bool AskForRoom(uint8_t operation, const Value& record, Entry entry);
    bool AskForRoom(uint8_t operation, const RoomRequest& request);
    void GoToGameServer(const OperationResponse& answer);
    void AskToEnter();
    void EnterRoom(const OperationResponse& answer);
    void GoBackToMaster();

    std::vector<Region> m_AvailableRegions;
    std::vector<RoomInfo> m_RoomList;
    PlayerNumbers m_PlayerNumbers;
    std::optional<Entry> m_Entry;
    std::shared_ptr<Room> m_CurrentRoom;
};
}
