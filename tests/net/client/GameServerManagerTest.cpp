#include "net/client/GameServerFixture.h"

using namespace Realtime;
using enum ServerKind;
using enum Fault::Kind;

static constexpr double LONG_FRAME = 1.0 / 3; // seconds

using GameServerManagerTest = GameServerFixture;

TEST_F(GameServerManagerTest, EachRequestIsToldOnceHowItEnded)
{
    const std::tuple<std::string, std::vector<Fault>, std::string> cases[] = {
        {"regions", {}, "success"},
        {"regions", {{NameServer, GetRegions, Refuse, 1}}, "failure"},
        {"regions", {{NameServer, GetRegions, Drop}}, "ConnectionLost"},
        {"player", {}, "success"},
        {"player", {{MasterServer, Authenticate, Drop}}, "ServerUnreachable"},
        {"lobby", {}, "success"},
        {"lobby", {{MasterServer, JoinLobby, Refuse, 1}}, "failure"},
        {"create", {}, "entered"},
        {"create", {{MasterServer, CreateRoom, Refuse, 2}}, "failed: AlreadyLoggedIn"},
        {"create", {{GameServer, Authenticate, Refuse, 1}}, "failed: Generic"},
        {"create", {{GameServer, CreateRoom, Refuse, 3}}, "failed: RoomBlocked"},
        {"create", {{NameServer, Authenticate, Drop}}, "ServerUnreachable"},
        {"create", {{MasterServer, CreateRoom, Drop}}, "ConnectionLost"},
        {"create", {{GameServer, CreateRoom, Drop}}, "ServerUnreachable"},
        {"join", {}, "entered"},
        {"join", {{MasterServer, JoinRoom, Delay, 50}, {GameServer, JoinRoom, Delay, 50}}, "entered"},
        {"join", {{GameServer, JoinRoom, Refuse, 3}}, "failed: RoomBlocked"},
        {"join or create", {}, "entered"},
        {"random", {}, "entered"},
        {"random", {{MasterServer, JoinRandomRoom, Refuse, 2}}, "failed: AlreadyLoggedIn"},
        {"random", {{GameServer, JoinRoom, Refuse, 3}}, "failed: RoomBlocked"},
        {"friend", {}, "entered"},
        {"friend", {{MasterServer, FindFriends, Refuse, 1}}, "failed: Generic"},
        {"friend", {{MasterServer, JoinRoom, Refuse, 3}}, "failed: RoomBlocked"},
    };
    AddPlayer("bob", "den", GameServerManager::GetRoomOptions(MAYHEM, true));
    Client().IsDebug = true;
    for (const auto& [request, faults, expected] : cases)
    {
        m_Service->SetFaults({faults});
        Request(request);
        EXPECT_EQ(WaitForReports(), Reports{expected}) << request << " with faults: " << faults.size();
        RunFrames(1);
        Client().Disconnect();
        RunFrames(2);
        EXPECT_EQ(m_Reports, Reports()) << request;
    }
    for (const auto& message : m_Log)
        EXPECT_EQ(message.Text.find("T0KEN"), std::string::npos) << message.Text;
}

TEST_F(GameServerManagerTest, ALinkThatEndsAsTheRoomIsEnteredIsTold)
{
    auto notes = RoomNotes();
    notes.OnRoomEntered = [](const Room&) { Client().Disconnect(); };
    Manager().JoinOrCreateRoom("den", MAYHEM, notes);
    EXPECT_EQ(WaitForReports(), Reports{"DisconnectedByClient"});
}

TEST_F(GameServerManagerTest, ARequestWithoutAnAnswerEndsInTime)
{
    const std::tuple<std::string, ServerKind, OperationCode, ClientState> cases[] = {
        {"regions", NameServer, GetRegions, ClientState::ConnectedToNameServer},
        {"player", NameServer, Authenticate, ClientState::ConnectingToNameServer},
        {"lobby", MasterServer, Authenticate, ClientState::ConnectingToMasterServer},
        {"create", MasterServer, CreateRoom, ClientState::ConnectedToMasterServer},
        {"create", GameServer, CreateRoom, ClientState::Joining},
    };
    for (const auto& [request, server, operation, state] : cases)
    {
        m_Service->SetFaults({{{server, operation, Silence}}});
        Request(request);
        WaitFor([&, last = state] { return Client().State() == last; });
        EXPECT_EQ(WaitForReports(LONG_FRAME), Reports{"TimedOut"}) << request;
        EXPECT_FALSE(GameServerManager::IsConnectedAndReady());
    }

    m_Service->SetFaults({});
    AddPlayer("bob", "den", {.Plugins = {"Unknown"}}); // this version of the game can't play there
    Request("join");
    WaitFor([] { return Client().State() == ClientState::Joining; });
    EXPECT_EQ(WaitForReports(LONG_FRAME), Reports{"TimedOut"});
}

TEST_F(GameServerManagerTest, ARequestCanLastUntilTheGameStarts)
{
    auto notes = RoomNotes();
    notes.OnGameStarted = [this] { Note("started"); };
    for (const bool isStartLimited : {false, true})
    {
        Manager().RoomChanged.Add([this](const Room& room) { Note(room.Name); });
        Manager().CreateRoom(MAYHEM, {}, {}, true, notes, isStartLimited);
        EXPECT_EQ(WaitForReports(), Reports{"entered"});
        Manager().OnRoomChanged(Room("den"));
        Manager().OnGameStarted();
        Manager().OnRoomChanged(Room("den"));
        RunFrames(1);
        EXPECT_EQ(WaitForReports(), (Reports{"den", "started"}));

        Manager().CreateRoom(MAYHEM, {}, {}, true, notes, isStartLimited);
        EXPECT_EQ(WaitForReports(), Reports{"entered"});
        RunFrames(100, LONG_FRAME);
        EXPECT_EQ(m_Reports, isStartLimited ? Reports{"TimedOut"} : Reports());
        m_Reports.clear();
    }
}

TEST_F(GameServerManagerTest, AFriendIsLookedForOnceASecond)
{
    auto& bob = AddPlayer("bob", " ", GameServerManager::GetRoomOptions(MAYHEM, true));
    Client().IsDebug = true;
    Request("friend");
    WaitFor([] { return GameServerManager::IsConnectedAndReady(); });
    const auto countQuestions = [this] {
        return std::ranges::count_if(m_Log, [](auto& each) { return each.Text.find("code:222") != std::string::npos; });
    };
    const double start = Time::Now;
    WaitFor([&] { return countQuestions() == 3; }, 1.0 / 60);
    EXPECT_GT(Time::Now - start, 1.9);

    bob.OpLeaveRoom();
    WaitFor([&] { return bob.IsConnectedAndReady(); });
    bob.OpJoinOrCreateRoom("den", GameServerManager::GetRoomOptions(MAYHEM, true));
    EXPECT_EQ(WaitForReports(1.0 / 60), Reports{"entered"});
    EXPECT_EQ(Client().CurrentRoom()->Name, "den");
}

TEST_F(GameServerManagerTest, ASearchGoesByModeAndLeague)
{
    const auto search = [this](GameMode mode, MatchmakingSearchCriteria criteria) {
        Manager().Matchmake({{CustomRoomProperties::GameMode, mode}, {CustomRoomProperties::League, 1}}, criteria, {},
                            RoomNotes());
        return WaitForReports();
    };
    auto properties = MAYHEM;
    properties[CustomRoomProperties::League] = 3;
    AddPlayer("bob", "den", GameServerManager::GetRoomOptions(properties, true), GameServerManager::MatchmakingLobby());

    EXPECT_EQ(search(GameMode::Mayhem, MatchmakingSearchCriteria::Discrete), Reports{"failed: None"});
    EXPECT_EQ(search(GameMode::Training, MatchmakingSearchCriteria::Everyone), Reports{"failed: None"});
    EXPECT_EQ(search(GameMode::Mayhem, MatchmakingSearchCriteria::Everyone), Reports{"entered"});
    GameDataManager::Profile()->League = "gold";
    EXPECT_EQ(search(GameMode::Mayhem, MatchmakingSearchCriteria::Discrete), Reports{"entered"});

    EXPECT_THROW(Manager().CreateRoom({}, {}, {}, true, {}, false), ArgumentError);
    EXPECT_TRUE(GameServerManager::IsConnectedAndReady());
}
