#include "server/web/WebServer.h"

#include "engine/base/Log.h"
#include "engine/base/Utf.h"
#include "engine/http/PercentEncoding.h"
#include "server/web/Booking.h"
#include "server/web/Friendships.h"
#include "server/web/Route.h"

#include <future>
#include <httplib.h>

static constexpr const char* HOST = "127.0.0.1";
static constexpr const char* BOOKING_PATH = "/matches"; // by which the rooms' call can be made to fail
static constexpr std::size_t LARGEST_BODY = 8 << 20;    // in bytes

namespace
{
/// Gives each connection a thread, so that idle ones keep nobody waiting.
class Connections : public httplib::TaskQueue
{
    void enqueue(std::function<void()> serve) override
    {
        m_Running.remove_if(
            [](const auto& each) { return each.wait_for(std::chrono::seconds(0)) == std::future_status::ready; });
        m_Running.push_back(std::async(std::launch::async, std::move(serve)));
    }

    void shutdown() override { m_Running.clear(); }

    std::list<std::future<void>> m_Running;
};
}

/// Takes a port of this machine, or any free one for 0, and returns it.
static int Bind(httplib::Server& http, int port)
{
    socket_t socket = 0;
    http.set_socket_options([&](socket_t each) {
        const int yes = 1;
        setsockopt(each, SOL_SOCKET, SO_REUSEADDR, &yes,
                   sizeof yes); // else the port of an earlier server stays taken for a minute
        socket = each;
    });
    if (port == 0)
        port = http.bind_to_any_port(HOST);
    else if (!http.bind_to_port(HOST, port))
        port = -1;
    if (port < 0)
        throw InvalidOperation("The port of the web API is taken");
    listen(socket, SOMAXCONN); // the library lets only five wait
    return port;
}

WebServer::WebServer(const std::filesystem::path& folder, int port)
    : m_State(std::make_unique<WebState>(folder))
    , m_Http(std::make_unique<httplib::Server>())
{
    m_Http->Get(".*", [this](const auto& request, auto& response) { Handle(request, {}, response); });
    const auto takeBody = [this](const auto& request, auto& response, const auto& read) {
        std::string body; // read here, because the library takes no forms above 8 KB
        const auto add = [&](const char* data, std::size_t size) {
            body.append(data, size);
            return body.size() <= LARGEST_BODY; // the library's limit is on what was sent, which may be packed
        };
        if (read(add))
            Handle(request, body, response);
        else if (body.size() > LARGEST_BODY)
            response.status = static_cast<int>(HttpStatusCode::ContentTooLarge);
    };
    m_Http->Post(".*", takeBody);
    m_Http->Put(".*", takeBody);
    m_Http->set_payload_max_length(LARGEST_BODY);
    m_Http->new_task_queue = [] { return new Connections; };
    m_Http->set_keep_alive_max_count(1); // an open connection would keep a thread for itself

    m_Address = "http://" + std::string(HOST) + ":" + std::to_string(Bind(*m_Http, port));
    auto& config = m_State->AppConfig;
    config.Status = "ok";
    config.ApiUrl = m_Address;
    config.GameCloudAppId = "skarnfell-rooms";
    config.ChatCloudAppId = "skarnfell-chat";
    config.ProfileImageUrl = m_Address + "/files/profiles/{0}.jpg";

    m_Thread = std::thread([this] { m_Http->listen_after_bind(); });
    while (!m_Http->is_running())
        std::this_thread::yield();
}

WebServer::~WebServer()
{
    m_Http->stop();
    m_Thread.join();
}

static void Refuse(httplib::Response& response, HttpStatusCode status, const std::string& reason)
{
    response.status = static_cast<int>(status);
    response.set_content(WriteWebJson(Models::ErrorMessage{reason}, RECORD_KEYS), Answer().Type);
}

void WebServer::Handle(const httplib::Request& request, const std::string& body, httplib::Response& response)
{
    try
    {
        const auto answer = FindAnswer(request, body);
        response.set_content(answer.Body, answer.Type);
        if (answer.LastModified != DateTime())
            response.set_header("Last-Modified", answer.LastModified.ToHttpText());
    }
    catch (const Refusal& refusal)
    {
        Refuse(response, refusal.Status, refusal.what());
    }
    catch (...)
    {
        Log::Exception(std::current_exception());
        Refuse(response, HttpStatusCode::InternalServerError, "The server has failed");
    }
}

/// The parts of an address's path, however it ends.
static std::vector<std::string> SplitPath(std::string_view address)
{
    std::vector<std::string> parts;
    for (auto path = address.substr(0, address.find('?')); !path.empty();)
    {
        const auto part = path.substr(0, path.find('/'));
        if (!part.empty())
            parts.push_back(PercentDecode(part));
        path.remove_prefix(std::min(part.size() + 1, path.size()));
    }
    return parts;
}

/// The player to whom the session token belongs. Whoever the call speaks for must be the same.
static Models::Player FindCaller(const Call& call)
{
    const auto id = call.State.Accounts.FindPlayer(call.Get("session_token"));
    if (id.empty())
        throw Refusal(HttpStatusCode::Unauthorized, "Nobody is logged in with this session token");
    for (const char* name : {"player", "player_id", "session_player_id"})
        if (call.Fields.contains(name) && call.Get(name) != id)
            throw Refusal(HttpStatusCode::Forbidden, "The session token belongs to somebody else");
    return call.State.Players.Find(id).value();
}

Answer WebServer::FindAnswer(const httplib::Request& request, const std::string& body)
{
    auto fields = request.params;
    if (request.method == "POST")
        for (auto& field : DecodeForm(body))
            fields.insert(std::move(field));

    const std::lock_guard lock(m_Mutex);
    if (m_FailingStatus != 0 && request.path.starts_with(m_FailingPath))
        throw Refusal(static_cast<HttpStatusCode>(m_FailingStatus), "The service fails on purpose");
    Call call{*m_State, CallFields(fields.begin(), fields.end()), body};
    const auto method = request.method == "HEAD" ? "GET" : request.method;
    const auto* route = FindRoute(method, SplitPath(request.target), call.Fields);
    if (!route)
        throw Refusal(HttpStatusCode::NotFound, "There is no such call");

    if (!std::ranges::all_of(call.Fields, [](const auto& field) { return IsUtf8(field.second); }))
        throw Refusal(HttpStatusCode::BadRequest, "A text has a broken character");

    Transaction transaction(m_State->Database);
    const bool hasPlayer = route->Who == Caller::Player;
    if (hasPlayer)
        call.Player = FindCaller(call);
    const auto answer = route->Run(call);
    if (hasPlayer && method == "POST")
        m_State->Save(call.Player);
    transaction.Commit();
    return answer;
}

const GameCatalogue& WebServer::Catalogue() const
{
    return m_State->Catalogue;
}

std::optional<Models::Player> WebServer::FindPlayer(std::string_view id) const
{
    const std::lock_guard lock(m_Mutex);
    return m_State->Players.Find(id);
}

std::shared_ptr<Models::ApiClan> WebServer::FindClanOf(const std::string& playerId) const
{
    const std::lock_guard lock(m_Mutex);
    return m_State->FindClanOf(playerId);
}

std::vector<Models::WebAPIFinishedMatchData> WebServer::Book(const Models::MatchData& match, bool isMission)
{
    const std::lock_guard lock(m_Mutex);
    if (m_FailingStatus != 0 && std::string_view(BOOKING_PATH).starts_with(m_FailingPath))
        throw InvalidOperation("The service fails on purpose");
    Transaction transaction(m_State->Database);
    std::vector<Models::WebAPIFinishedMatchData> gains;
    for (const auto& record : match.PlayerMatchData)
        gains.push_back(::Book(*m_State, match, *record, isMission));
    transaction.Commit();
    return gains;
}

void WebServer::BookQuitter(const std::string& playerId)
{
    const std::lock_guard lock(m_Mutex);
    ::BookQuitter(*m_State, playerId);
}

bool WebServer::IsSession(std::string_view playerId, std::string_view sessionToken) const
{
    const std::lock_guard lock(m_Mutex);
    return !playerId.empty() && m_State->Accounts.FindPlayer(sessionToken) == playerId;
}

void WebServer::TakeChatMessage(const std::string& senderId, const std::string& recipientId, const std::string& text)
{
    const std::lock_guard lock(m_Mutex);
    Transaction transaction(m_State->Database);
    ApplyFriendMessage(*m_State, senderId, recipientId, text);
    transaction.Commit();
}

void WebServer::SetStatus(std::string status, std::string message, std::string redirectUrl)
{
    const std::lock_guard lock(m_Mutex);
    m_State->AppConfig.Status = std::move(status);
    m_State->AppConfig.StatusMessage = std::move(message);
    m_State->AppConfig.StatusRedirectUrl = std::move(redirectUrl);
}

void WebServer::Fail(std::string path, int status)
{
    const std::lock_guard lock(m_Mutex);
    m_FailingPath = std::move(path);
    m_FailingStatus = status;
}

void WebServer::Ban(std::string_view playerId)
{
    const std::lock_guard lock(m_Mutex);
    m_State->Accounts.Ban(playerId);
}
