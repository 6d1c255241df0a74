#include "server/RoomServiceFixture.h"

using namespace Realtime;

static const Lobby MATCHMAKING{"Matchmaking", LobbyType::Sql};

class RoomServiceTest : public RoomServiceFixture
{
protected:
    RoomServiceTest() { Start(); }

    /// Waits for the answer to what a client has just asked.
    const OperationResponse& AnswerTo(RecordingClient& client, OperationCode operation)
    {
        client.m_Answers.clear();
        WaitFor([&] { return !client.m_Answers.empty(); });
        EXPECT_EQ(client.m_Answers.back().Code, operation);
        return client.m_Answers.back();
    }

    /// A player in a new room of the matchmaking lobby.
    RecordingClient& Host(const std::string& room, RoomOptions options)
    {
        options.CustomRoomPropertiesForLobby = {"C0"};
        auto& client = Connect("host of " + room);
        client.OpCreateRoom(room, options, MATCHMAKING);
        WaitFor([&] { return client.State() == ClientState::Joined; });
        return client;
    }
};

TEST_F(RoomServiceTest, RandomJoinsFindTheFullestRoomThatFits)
{
    Host("small", {.MaxPlayers = 2, .CustomRoomProperties = {{"C0", 1}, {"d", 3}}});
    Host("large", {.MaxPlayers = 8, .CustomRoomProperties = {{"C0", 2}}});
    Enter("guest", "large");
    Host("hidden", {.IsVisible = false, .CustomRoomProperties = {{"C0", 3}}});
    Host("closed", {.IsOpen = false, .CustomRoomProperties = {{"C0", 4}}});
    Enter("stranger", "in the usual lobby");

    const std::pair<RandomRoomRequest, std::string> cases[] = {
        {{.Lobby = MATCHMAKING}, "large"},
        {{.Lobby = {}}, "in the usual lobby"},
        {{.ExpectedProperties = {{"C0", 1}, {"d", 3}}, .Lobby = MATCHMAKING}, "small"},
        {{.MaxPlayers = 2, .Lobby = MATCHMAKING}, "small"},
        {{.Lobby = MATCHMAKING, .Filter = "C0 = 1 OR C0 = 3"}, "small"},
        {{.MaxPlayers = 2, .Lobby = MATCHMAKING, .ExpectedUsers = {"friend"}}, ""},
        {{.ExpectedProperties = {{"C0", 3}}, .Lobby = MATCHMAKING}, ""},
        {{.ExpectedProperties = {{"C0", 4}}, .Lobby = MATCHMAKING}, ""},
        {{.Lobby = MATCHMAKING, .Filter = "C0 = 1) OR (1"}, ""},
    };
    auto& client = Connect("ann");
    for (const auto& [request, room] : cases)
    {
        ASSERT_TRUE(client.OpJoinRandomRoom(request));
        const auto answer = AnswerTo(client, OperationCode::JoinRandomRoom);
        EXPECT_EQ(answer.ReturnCode == 0, !room.empty()) << room;
        EXPECT_FALSE(answer.Parameters.contains(ParameterCode::Cause));
        if (room.empty())
            continue;
        WaitFor([&] { return client.State() == ClientState::Joined; });
        EXPECT_EQ(client.CurrentRoom()->Name, room);
        client.OpLeaveRoom();
        WaitFor([&] { return client.IsConnectedAndReady(); });
    }
}

TEST_F(RoomServiceTest, PlacesAreKeptForExpectedUsers)
{
    auto& ann = Connect("ann");
    ann.OpCreateRoom("room", {.MaxPlayers = 3}, {}, {"bob"});
    WaitFor([&] { return ann.State() == ClientState::Joined; });
    Enter("eve", "room");

    auto& dan = Connect("dan");
    ASSERT_TRUE(dan.OpJoinRoom("room"));
    WaitFor([&] { return dan.m_Answers.back().ReturnCode == static_cast<int16_t>(ReturnCode::RoomFull); });
    const auto players = Enter("bob", "room").CurrentRoom()->Players;
    EXPECT_EQ(players.size(), 3u);
    EXPECT_EQ(players.begin()->second.UserId, ""); // the room doesn't publish it
}

TEST_F(RoomServiceTest, LobbiesListTheirRoomsAsTheyChange)
{
    auto& ann = Connect("ann");
    ann.OpJoinLobby(MATCHMAKING);
    WaitFor([&] { return ann.State() == ClientState::JoinedLobby; });
    EXPECT_TRUE(ann.RoomList().empty());

    auto& host = Host("room", {.MaxPlayers = 8, .CustomRoomProperties = {{"C0", 1}, {"secret", 2}}});
    Host("hidden", {.IsVisible = false});
    Enter("stranger", "in the usual lobby");
    WaitFor([&] { return ann.RoomList().size() == 1 && ann.PlayersInRoomsCount() == 3; });
    EXPECT_EQ(ann.RoomList()[0].ToText(), "room: 1/8 players, open, visible");
    EXPECT_EQ(ann.RoomList()[0].CustomProperties, (Properties{{"C0", 1}}));
    EXPECT_EQ(ann.PlayersOnMasterCount(), 1);

    Enter("guest", "room");
    WaitFor([&] { return ann.RoomList()[0].PlayerCount == 2; });
    host.Disconnect();
    m_Clients.back().Disconnect();
    WaitFor([&] { return ann.RoomList().empty(); });
}

TEST_F(RoomServiceTest, FriendsAreFoundInTheirRooms)
{
    Enter("bob", "room");
    auto& ann = Connect("ann");
    ASSERT_TRUE(ann.OpFindFriends({"eve", "bob"}));
    const auto& answer = AnswerTo(ann, OperationCode::FindFriends);
    EXPECT_EQ(answer.Parameters.Get<ValueList>(ParameterCode::RoomNames), (ValueList{"", "room"}));
}

TEST_F(RoomServiceTest, AnAccountPlaysOnTheDeviceThatHasComeLast)
{
    auto& first = Enter("ann", "room");
    auto& second = Enter("ann", "room");
    WaitFor([&] { return first.State() == ClientState::Disconnected; });
    EXPECT_EQ(first.DisconnectedCause(), DisconnectCause::LoggedInElsewhere);
    EXPECT_EQ(second.State(), ClientState::Joined);
}

TEST_F(RoomServiceTest, RefusesWhatCannotBe)
{
    Enter("host", "room");
    auto& ann = Connect("ann");
    const auto refusal = [&](bool isAsked) {
        EXPECT_TRUE(isAsked);
        ann.m_Answers.clear();
        WaitFor([&] { return !ann.m_Answers.empty() && ann.m_Answers.back().ReturnCode != 0; });
        WaitFor([&] { return ann.IsConnectedAndReady(); });
        return ann.m_Problems.back();
    };
    EXPECT_EQ(refusal(ann.OpJoinRoom("nowhere")), "JoinRoom failed: UnknownRoom");
    EXPECT_EQ(refusal(ann.OpCreateRoom("room", {})), "CreateRoom failed: RoomExists");
    EXPECT_EQ(refusal(ann.OpCreateRoom("", {.Plugins = {"Chess"}})), "CreateRoom failed: UnknownPlugin");
    const Realtime::Properties endless{{"x", std::string(9000, 'x')}};
    EXPECT_EQ(refusal(ann.OpCreateRoom("", {.CustomRoomProperties = endless})), "CreateRoom failed: NotPossible");
}

TEST_F(RoomServiceTest, OnlyTheRegionsAreToldWithoutAProof)
{
    auto& client = m_Clients.emplace_back(*m_Service, "ann");
    client.AuthValues = {};
    EXPECT_TRUE(client.ConnectToNameServer());
    WaitFor([&] { return client.OpGetRegions(); });
    WaitFor([&] { return !client.AvailableRegions().empty(); });
    client.Disconnect();
    client.Service();
    EXPECT_EQ(client.AvailableRegions().at(1).Code, "us");
    EXPECT_EQ(client.AvailableRegions().at(1).Server, m_Service->Regions().at(1).Server);

    const auto problem = [&](const std::string& user, const std::string& token, const std::string& region) {
        client.AuthValues = {user, {{"token", token}}};
        EXPECT_TRUE(region.empty() ? client.Connect() : client.ConnectToRegionMaster(region));
        WaitFor([&] { return client.State() == ClientState::Disconnected; });
        EXPECT_EQ(client.DisconnectedCause(), DisconnectCause::AuthenticationRefused);
        return client.m_Problems.back();
    };
    EXPECT_EQ(problem("ann", "a guess", "eu"), "Authenticate failed: AuthenticationFailed");
    EXPECT_EQ(problem("ann", "secret of bob", ""), "Authenticate failed: AuthenticationFailed");
    EXPECT_EQ(problem("", "secret of ", ""), "Authenticate failed: AuthenticationFailed");
    EXPECT_EQ(problem("ann", "secret of ann", "moon"), "Authenticate failed: UnknownRegion");
}

TEST_F(RoomServiceTest, AnswersCanBeLateOrMissing)
{
    auto& ann = Connect("ann");
    m_Service->SetFaults({{{ServerKind::MasterServer, OperationCode::FindFriends, Fault::Kind::Silence},
                           {ServerKind::MasterServer, OperationCode::JoinLobby, Fault::Kind::Delay, 300}}});
    ann.m_Answers.clear();
    const auto start = Clock::Seconds();
    ann.OpFindFriends({"bob"});
    ann.OpJoinLobby({});
    WaitFor([&] { return ann.State() == ClientState::JoinedLobby; });
    EXPECT_GE(Clock::Seconds() - start, 0.3);
    EXPECT_EQ(ann.m_Answers.size(), 1u);
}

using OutageTest = RoomServiceFixture;

TEST_F(OutageTest, AllGoesOnAsSoonAsItEnds)
{
    using Clock = std::chrono::steady_clock; // the network keeps the real time
    m_Settings.HasFaultyNetwork = true;
    Start();
    auto& ann = Enter("ann", "room");
    for (const auto outage : {1300ms, 2100ms, 3300ms}) // one of them would end early in any longer pause
    {
        m_Service->SetFaults({.Loss = 1});
        ann.OpRaiseEvent(3, {}, true);
        for (const auto end = Clock::now() + outage; Clock::now() < end;)
            RunFrame();
        m_Service->SetFaults({});
        const auto end = Clock::now();
        WaitFor([&] { return !ann.m_Events.empty(); });
        EXPECT_LT(Clock::now() - end, 900ms) << "after " << outage.count() << " ms";
        ann.m_Events.clear();
    }
}

using StrangerTest = RoomServiceFixture;

TEST_F(StrangerTest, WhoOnlyHoldsALinkLosesIt)
{
    m_Settings.Patience = 3s;
    Start();
    auto& reader = m_Clients.emplace_back(*m_Service, "who knows the regions, and stays as the menus do");
    reader.ConnectToNameServer();
    WaitFor([&] { return reader.OpGetRegions(); });
    WaitFor([&] { return !reader.AvailableRegions().empty(); });

    Endpoint silent(1);
    silent.Open(Address::Parse(m_Service->NameServerAddress()).value());
    std::optional<Arrival> last;
    WaitFor([&] {
        silent.Exchange();
        while (auto next = silent.Next())
            last = std::move(next);
        return last && last->What == Arrival::Kind::Closed;
    });
    EXPECT_EQ(reader.State(), ClientState::ConnectedToNameServer);
}
