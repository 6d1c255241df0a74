/*
 * Leads the player into a room by chance, by name, by making one or by following another player,
 * and also changes his properties or enters a lobby. A public request first packs its operation
 * into a function or its data into copies, then calls BeginRequest and starts a coroutine. All
 * ways into a room meet in EnterRoom, which asks the master server, follows the client's state
 * until the player is in, and may stay until the game starts. It waits there for m_HasGameStarted,
 * which OnGameStarted sets.
 */
#include "core/settings/Settings.h"
#include "engine/base/Utf.h"
#include "engine/realtime/Record.h"
#include "net/client/GameServerManager.h"
#include "net/protocol/CustomProperties.h"
#include "web/cache/GameDataManager.h"

using namespace Realtime;

// Counted from the answer of one search to the next question, so that a search doesn't ask without
// rest.
static constexpr float FRIEND_SEARCH_PAUSE = 1; // seconds

RoomOptions GameServerManager::GetRoomOptions(const Properties& properties, bool isVisible)
{
    const auto* gameMode = properties.Find<int32_t>(CustomRoomProperties::GameMode);
    // CreateRoom and JoinOrCreateRoom get their options before BeginRequest, so this error leaves
    // the present request untouched.
    if (!gameMode)
        throw ArgumentError("properties", "A room needs a game mode");
    // MaxPlayersPerRoom must fit into one byte, since the cast would turn 256 into 0. The plugin
    // is named after the mode: the number 5 gives TeamDeathmatch.
    return {.IsVisible = isVisible,
            .MaxPlayers = static_cast<uint8_t>(Settings::Global()->MaxPlayersPerRoom),
            .CustomRoomProperties = properties,
            .CustomRoomPropertiesForLobby = CustomRoomProperties::LobbyVisible,
            .Plugins = {EnumName(static_cast<GameMode>(*gameMode))},
            .PublishUserId = true};
}

void GameServerManager::SetCustomPropertiesOfActor(const Properties& properties, const RequestCallbacks& callbacks)
{
    BeginRequest("[GameServerManager.SetCustomPropertiesOfActor]", callbacks.OnDisconnect);
    StartTask(ChangePlayer(properties, callbacks));
}

Task GameServerManager::ChangePlayer(Properties properties, RequestCallbacks callbacks)
{
    co_await ConnectToMaster();
    // Success means only that the client took the operation; unlike in EnterLobby, no answer is
    // awaited. The state is checked first because the wait for the master server alone doesn't
    // prove that it was reached.
    const bool isDone = IsConnectedAndReady() && m_GameClient->OpSetPlayerProperties(properties);
    EndRequest(isDone ? callbacks.OnSuccess : callbacks.OnFailure);
}

void GameServerManager::JoinLobby(const Lobby& lobby, const RequestCallbacks& callbacks)
{
    BeginRequest("[GameServerManager.JoinLobby]", callbacks.OnDisconnect);
    StartTask(EnterLobby(lobby, callbacks));
}

// Takes its arguments by value because the coroutine can outlive the call to JoinLobby; the
// question refers to the copy held here.
Task GameServerManager::EnterLobby(Lobby lobby, RequestCallbacks callbacks)
{
    co_await AskMaster(OperationCode::JoinLobby, [&] { return m_GameClient->OpJoinLobby(lobby); });
    EndRequest(IsAccepted() ? callbacks.OnSuccess : callbacks.OnFailure);
}

/// The condition on the rooms that a player may be sent to.
static std::string GetFilter(const Properties& properties, MatchmakingSearchCriteria criteria)
{
    if (const auto* gameMode = properties.Find<int32_t>(CustomRoomProperties::GameMode))
        return GameDataManager::GetSQLLobbyFilter(criteria, static_cast<GameMode>(*gameMode));
    return GameDataManager::GetSQLLobbyFilter(criteria).value_or("");
}

void GameServerManager::JoinRandomRoom(const Properties& properties, const std::vector<std::string>& expectedUsers,
                                       const RoomCallbacks& callbacks)
{
    const RandomRoomRequest request{.ExpectedProperties = properties,
                                    .Filter = GetFilter(properties, MatchmakingSearchCriteria::Everyone),
                                    .ExpectedUsers = expectedUsers};
    BeginRequest("[GameServerManager.JoinRandomRoom]", callbacks.OnDisconnect);
    StartTask(EnterRandomRoom(request, callbacks, true));
}

void GameServerManager::Matchmake(const Properties& properties, MatchmakingSearchCriteria criteria,
                                  const std::vector<std::string>& expectedUsers, const RoomCallbacks& callbacks)
{
    auto expected = properties;
    expected.erase(CustomRoomProperties::League); // how near that must be is for the filter to say
    const RandomRoomRequest request{.ExpectedProperties = expected,
                                    .Lobby = MatchmakingLobby(),
                                    .Filter = GetFilter(properties, criteria),
                                    .ExpectedUsers = expectedUsers};
    BeginRequest(Format("[GameServerManager.Matchmake] {0}", criteria), callbacks.OnDisconnect);
    // The wait for the game's start has no limit here, while JoinRandomRoom sets one.
    StartTask(EnterRandomRoom(request, callbacks, false));
}

// No coroutine itself, so references will do: the question copies the request, and EnterRoom takes
// its own copy of the callbacks before this returns.
Task GameServerManager::EnterRandomRoom(const RandomRoomRequest& request, const RoomCallbacks& callbacks,
                                        bool isStartLimited)
{
    const auto ask = [=, this] { return m_GameClient->OpJoinRandomRoom(request); };
    return EnterRoom(OperationCode::JoinRandomRoom, ask, callbacks, isStartLimited);
}

void GameServerManager::CreateRoom(const Properties& properties, const Lobby& lobby,
                                   const std::vector<std::string>& expectedUsers, bool isVisible,
                                   const RoomCallbacks& callbacks, bool isStartLimited)
{
    const auto options = GetRoomOptions(properties, isVisible);
    const auto ask = [=, this] { return m_GameClient->OpCreateRoom("", options, lobby, expectedUsers); };
    BeginRequest("[GameServerManager.CreateRoom]", callbacks.OnDisconnect);
    StartTask(EnterRoom(OperationCode::CreateRoom, ask, callbacks, isStartLimited));
}

void GameServerManager::JoinRoom(const std::string& name, const RoomCallbacks& callbacks)
{
    const auto ask = [=, this] { return m_GameClient->OpJoinRoom(name); };
    BeginRequest("[GameServerManager.JoinRoom]", callbacks.OnDisconnect);
    StartTask(EnterRoom(OperationCode::JoinRoom, ask, callbacks, false));
}

void GameServerManager::JoinOrCreateRoom(const std::string& name, const Properties& properties,
                                         const RoomCallbacks& callbacks, const Lobby& lobby, bool isVisible,
                                         bool isStartLimited)
{
    const auto options = GetRoomOptions(properties, isVisible);
    const auto ask = [=, this] { return m_GameClient->OpJoinOrCreateRoom(name, options, lobby); };
    BeginRequest("[GameServerManager.JoinOrCreateRoom]", callbacks.OnDisconnect);
    // The answer awaited is that to a join, even when the room has to be made first.
    StartTask(EnterRoom(OperationCode::JoinRoom, ask, callbacks, isStartLimited));
}

// Doesn't call BeginRequest, so that EnterRoomOf can search and enter within one request. Callers
// must have begun it, and every path that gets to its end here closes it through EndRequest.
Task GameServerManager::EnterRoom(OperationCode operation, std::function<bool()> ask, RoomCallbacks callbacks,
                                  bool isStartLimited)
{
    // Must come before the question, or the start of an earlier game would end the wait below at
    // once.
    m_HasGameStarted = false;
    co_await AskMaster(operation, ask);
    // A good answer has led on to the game server, which lets the player in or sends him back.
    co_await WaitUntil([this] { return m_GameClient->State() != ClientState::Joining; });
    // The state is tested instead of the answer, since even after a good answer the game server
    // can turn the player away.
    if (m_GameClient->State() != ClientState::Joined)
        co_return EndWithFailure(callbacks);
    co_await WaitUntil([this] { return m_GameClient->IsWelcomed(); }); // only then does the match know its room

    if (const auto room = m_GameClient->CurrentRoom(); callbacks.OnRoomEntered) // which may leave the room
        callbacks.OnRoomEntered(*room);
    // With a start handler the request stays open until the game begins, so a lost connection is
    // still reported in the meantime. Without one it ends a frame after entry, and the empty
    // handler is passed on to EndRequest.
    if (callbacks.OnGameStarted)
        co_await WaitUntil([this] { return m_HasGameStarted; }, isStartLimited);
    else
        co_await NextFrame(); // so that a link that ended during the callback is still told
    EndRequest(callbacks.OnGameStarted);
}

void GameServerManager::EndWithFailure(const RoomCallbacks& callbacks)
{
    // EndRequest takes a callback without arguments, so this one fetches the cause itself. It
    // holds the callbacks by reference and must therefore run before EndRequest returns.
    EndRequest([&] {
        if (callbacks.OnRoomEnterFailed)
            callbacks.OnRoomEnterFailed(m_GameClient->RoomEnterFailureCause());
    });
}

void GameServerManager::FindFriend(const std::string& playerId, const RoomCallbacks& callbacks, bool isStartLimited)
{
    BeginRequest("[GameServerManager.FindFriend]", callbacks.OnDisconnect);
    StartTask(EnterRoomOf(playerId, callbacks, isStartLimited));
}

Task GameServerManager::EnterRoomOf(std::string playerId, RoomCallbacks callbacks, bool isStartLimited)
{
    std::string room;
    // There is no limit to the number of rounds: the search goes on until the player is in a room
    // or a question fails, unless the request itself is ended.
    while (true)
    {
        co_await AskMaster(OperationCode::FindFriends, [&] { return m_GameClient->OpFindFriends({playerId}); });
        if (!IsAccepted())
            co_return EndWithFailure(callbacks);
        const auto rooms = ReadRecord<std::vector<std::string>>(m_Answer->Parameters, ParameterCode::RoomNames);
        // One player was asked about, so the first name is his. An empty list or a blank name
        // means that he is in no room yet, and leads to a pause and another round.
        room = rooms.empty() ? "" : rooms.front();
        if (!Trim(room).empty())
            break;
        co_await Seconds(FRIEND_SEARCH_PAUSE);
    }
    // The question refers to the name in this coroutine, which stays alive while it awaits
    // EnterRoom. If the join fails, the request fails too; the search isn't resumed.
    const auto ask = [&] { return m_GameClient->OpJoinRoom(room); };
    co_await EnterRoom(OperationCode::JoinRoom, ask, callbacks, isStartLimited);
}

// Calls neither BeginRequest nor EndRequest, and returns without waiting for the player to be out.
void GameServerManager::LeaveRoom()
{
    GameClient()->RemoveRoomLogic();
    GameClient()->OpLeaveRoom();
}

void GameServerManager::OnRoomChanged(const Room& room)
{
    Trace(Format("[GameServerManager.OnRoomChanged] {0}", room.ToText()));
    RoomChanged(room);
}

void GameServerManager::OnGameStarted()
{
    Trace("[GameServerManager.OnGameStarted]");
    m_HasGameStarted = true;
    // Whoever wants to hear of changes in a later room has to subscribe again.
    RoomChanged.Clear();
}
