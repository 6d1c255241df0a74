#pragma once

#include <filesystem>
#include <memory>
#include <mutex>
#include <optional>
#include <string>
#include <thread>
#include <vector>

struct Answer;
struct GameCatalogue;
struct WebState;

namespace Velunor::Api::Models
{
struct ApiClan;
struct MatchData;
struct Player;
struct WebAPIFinishedMatchData;
}

namespace httplib
{
class Server;
struct Request;
struct Response;
}

/// The web API on this machine: it answers the game as the real service does, with a thread of its own.
class WebServer
{
public:
    /// Starts it on a port of this machine, or on any free one. What players change is kept in the folder.
    explicit WebServer(const std::filesystem::path& folder, int port = 0);

    ~WebServer();

    /// Where the API is, without a "/" at the end.
    const std::string& Address() const { return m_Address; }

    /// Where the game asks for its configuration.
    std::string StatusAddress() const { return m_Address + "/status"; }

    /// What the game is made of.
    const GameCatalogue& Catalogue() const;

    /// A player as the API knows him now.
    std::optional<Velunor::Api::Models::Player> FindPlayer(std::string_view id) const;

    /// The clan that lists a player, or null.
    std::shared_ptr<Velunor::Api::Models::ApiClan> FindClanOf(const std::string& playerId) const;

    /// Stores the result of a match for all its players or for none, and returns what each has won, in their order.
    std::vector<Velunor::Api::Models::WebAPIFinishedMatchData> Book(const Velunor::Api::Models::MatchData& match,
                                                                    bool isMission);

    /// Takes from a player what it costs to quit a match.
    void BookQuitter(const std::string& playerId);

    /// Whether the player is logged in with this session token.
    bool IsSession(std::string_view playerId, std::string_view sessionToken) const;

    /// Hears what a player has written to another in the chat, and keeps their lists of friends by it.
    void TakeChatMessage(const std::string& senderId, const std::string& recipientId, const std::string& text);

    /// Tells the game that the service is in "maintenance", or the game "deprecated"; a page may say more.
    void SetStatus(std::string status, std::string message = {}, std::string redirectUrl = {});

    /// Lets the calls fail whose paths begin so, with this HTTP status; 0 ends it.
    void Fail(std::string path, int status);

    /// Lets a player in no more.
    void Ban(std::string_view playerId);

private:
    void Handle(const httplib::Request& request, const std::string& body, httplib::Response& response);
    Answer FindAnswer(const httplib::Request& request, const std::string& body);

    std::unique_ptr<WebState> m_State;
    mutable std::mutex m_Mutex; // guards the state
    std::string m_Address;
    std::string m_FailingPath;
    int m_FailingStatus = 0;
    std::unique_ptr<httplib::Server> m_Http;
    std::thread m_Thread;
};
