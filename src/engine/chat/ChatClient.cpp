/*
 * Keeps one user's link to the chat service and turns what arrives into state, channel lists and
 * listener calls. Connect only starts an address lookup; Service opens the link from it, exchanges
 * data and hands each arrival to Take. Written messages that must not get lost stay in m_Unheard
 * until Settle sees their echo, and m_LastHeard marks where the service should resume. Both
 * outlast Close, whereas requests and channel lists end with the link.
 */
#include "engine/chat/ChatClient.h"

#include "engine/base/Thread.h"

#include <condition_variable>

using namespace Realtime;

namespace Chat
{
static constexpr std::chrono::milliseconds KEEP_ALIVE_PAUSE{250};

/// Acknowledges what comes while nobody services the client, as when a map loads.
static void KeepAlive(const std::stop_token& end, Endpoint* endpoint)
{
    NameThisThread("ChatKeepAlive");
    std::mutex mutex;
    std::unique_lock lock(mutex);
    std::condition_variable_any pause;
    // The wait gives true as soon as a stop is requested, so ending the thread doesn't take a
    // whole pause. The mutex guards nothing; the wait just needs a lock.
    while (!pause.wait_for(lock, end, KEEP_ALIVE_PAUSE, [&] { return end.stop_requested(); }))
        endpoint->ExchangeIfDue();
}

bool ChatClient::Connect(const std::string& appId, const std::string& appVersion, const std::string& userId,
                         const Heard& confirmed)
{
    if (m_State != ChatState::Uninitialized && m_State != ChatState::Disconnected)
        return false;
    // The same user keeps his unheard messages and resumes after the last one heard. `confirmed`
    // therefore counts only for a new user, whose link must not send another's messages.
    if (userId != m_Greeting.User)
    {
        m_Unheard.clear();
        m_LastHeard = {{"", confirmed}};
        m_AreConfirmed = true;
    }
    m_Greeting = {.What = Code::Authenticate, .User = userId, .Properties = Credentials};
    m_Greeting.Properties.Change({{"app_id", appId}, {"app_version", appVersion}, {"region", ChatRegion}});
    NameLast("", m_Greeting);
    m_Lookup.emplace(ServerAddress);
    m_IsDisplaced = false;
    m_State = ChatState::ConnectingToFrontEnd;
    return true;
}

void ChatClient::Disconnect()
{
    if (m_State == ChatState::Uninitialized || m_State == ChatState::Disconnected)
        return;
    // Close sets Disconnected, so Disconnecting has to follow it. Service then reports
    // Disconnecting, closes once more and reports Disconnected.
    Close();
    m_State = ChatState::Disconnecting;
    m_Endpoint.Exchange(); // there may be no next frame
}

void ChatClient::Close()
{
    m_Endpoint.Close(std::exchange(m_Link, LinkId::None));
    m_Lookup.reset();
    m_Requests.clear();
    m_PublicChannels.clear();
    m_PrivateChannels.clear();
    m_State = ChatState::Disconnected;
}

void ChatClient::Service()
{
    // Comes first, so that the listener hears of Disconnecting before Close replaces it with
    // Disconnected.
    ReportState();
    if (m_State == ChatState::Disconnecting)
        Close();
    if (m_Lookup && m_Lookup->IsDone())
        OpenLink();
    ReportState();

    m_Endpoint.Exchange();
    while (const auto arrival = m_Endpoint.Next())
    {
        Guard(nullptr, [&] { Take(*arrival); });
        ReportState();
    }
    m_Endpoint.Exchange();
}

void ChatClient::OpenLink()
{
    // Emptying m_Lookup keeps Service from coming here twice. Without an address m_Link is still
    // None, and the attempt ends as Disconnected.
    if (const auto address = std::exchange(m_Lookup, {})->Result())
        m_Link = m_Endpoint.Open(*address, SilenceLimit);
    if (m_Link == LinkId::None)
        Close();
    else if (!m_KeepAlive.joinable())
        m_KeepAlive = std::jthread(KeepAlive, &m_Endpoint);
}

void ChatClient::ReportState()
{
    // A copy, because the listener may connect or disconnect during its call and so change
    // m_State. OnDisconnected follows even then, but OnConnected only if the connection still
    // stands.
    const auto state = m_State;
    if (std::exchange(m_ReportedState, state) == state)
        return;
    Guard(nullptr, [&] { m_Listener.OnChatStateChange(state); });
    if (state == ChatState::Disconnected)
        Guard(nullptr, [this] { m_Listener.OnDisconnected(); });
    else if (state == ChatState::ConnectedToFrontEnd && m_State == state)
        Guard(nullptr, [this] { m_Listener.OnConnected(); });
}

void ChatClient::Take(const Arrival& arrival)
{
    if (arrival.Link != m_Link)
        return;
    if (arrival.What == Arrival::Kind::Opened)
    {
        m_State = ChatState::Authenticating;
        m_Greeting.Send(m_Endpoint, m_Link);
    }
    else if (arrival.What == Arrival::Kind::Closed)
    {
        Close();
        m_Listener.DebugReturn(LogType::Warning, "The link to the chat service has ended");
    }
    else if (const auto packet = Packet::Read(arrival))
        Take(*packet);
}

void ChatClient::Take(const Packet& packet)
{
    const auto text = packet.Text.value_or("");
    switch (packet.What)
    {
    case Code::Authenticate:
        // Has to precede Repeat, as Send refuses in any other state. Lines of channels wait until
        // TakeSubscription repeats them.
        m_State = ChatState::ConnectedToFrontEnd;
        return Repeat("");
    case Code::Status:
        return m_Listener.OnStatusUpdate(packet.User, packet.Number, packet.Text.has_value(), text);
    case Code::Private:
        // Settled before the listener is called, so that a ConfirmMessages from there covers this
        // message too.
        Settle("", {packet.User, packet.Number});
        m_AreConfirmed = false;
        if (auto& channel = m_PrivateChannels[packet.Channel]; !channel)
            channel = std::make_shared<ChatChannel>(ChatChannel{packet.Channel});
        return m_Listener.OnPrivateMessage(packet.User, text, packet.Channel);
    case Code::Publish:
        return TakeLines(packet);
    case Code::Subscribe:
        return TakeSubscription(packet);
    case Code::Unsubscribe:
        for (const auto& name : packet.Lines)
        {
            m_PublicChannels.erase(name);
            // Without this, a later subscription would resume from the old line instead of
            // starting afresh.
            m_LastHeard.erase(name);
        }
        return m_Listener.OnUnsubscribed(packet.Lines);
    case Code::SetProperties:
        m_PublicChannels.at(packet.Channel)->Properties.Change(packet.Properties);
        return m_Listener.OnChannelPropertiesUpdated(packet.Channel, packet.User, packet.Properties);
    case Code::UserCame:
        return m_Listener.OnUserSubscribed(packet.Channel, packet.User);
    case Code::UserLeft:
        return m_Listener.OnUserUnsubscribed(packet.Channel, packet.User);
    case Code::Displaced:
        m_IsDisplaced = true;
        return Close();
    case Code::Error:
        return m_Listener.OnErrorInfo(packet.Channel, text);
    case Code::AddFriends:
    case Code::RemoveFriends:
    case Code::Received:
        return;
    }
}

void ChatClient::TakeLines(const Packet& packet)
{
    // The three lists run in parallel, so a packet with 3 lines but 2 numbers is dropped whole.
    const auto count = packet.Lines.size();
    if (!m_PublicChannels.contains(packet.Channel) || packet.Users.size() != count || packet.Numbers.size() != count)
        return;
    for (std::size_t i = 0; i < count; ++i)
        Settle(packet.Channel, {packet.Users[i], packet.Numbers[i]});
    if (!packet.Lines.empty())
        m_Listener.OnGetMessages(packet.Channel, packet.Users, packet.Lines);
}

// A Text means refusal. When granted, the channel is listed first because TakeLines ignores
// unlisted ones. Repeat comes last because echoes among the replayed lines clear m_Unheard, so
// what the service already has isn't sent again. Each listener call has its own Guard, so that an
// error in one doesn't stop the later steps.
void ChatClient::TakeSubscription(const Packet& packet)
{
    const bool isGranted = !packet.Text;
    if (isGranted)
        m_PublicChannels[packet.Channel] = std::make_shared<ChatChannel>(ChatChannel{
            packet.Channel, packet.Properties, packet.Limit, m_Requests[packet.Channel].Properties, packet.Number});
    Guard(nullptr, [&] { m_Listener.OnSubscribed(Texts{packet.Channel}, std::vector{isGranted}); });
    if (!isGranted)
        return m_Listener.OnErrorInfo(packet.Channel, *packet.Text);
    Guard(nullptr, [&] { m_Listener.OnSubscribed(packet.Channel, packet.Properties); });
    Guard(nullptr, [&] { TakeLines(packet); });
    // If TakeLines has settled a line, this changes nothing. Otherwise the entry has an empty
    // sender and number 0, which NameLast sends, whereas without an entry it names nothing.
    if (m_Requests[packet.Channel].Number > 0)
        m_LastHeard.try_emplace(packet.Channel); // nobody has said anything yet, so all that follows is new
    Repeat(packet.Channel);
}

bool ChatClient::Send(const Packet& packet)
{
    return m_State == ChatState::ConnectedToFrontEnd && packet.Send(m_Endpoint, m_Link);
}

// Refuses a text that is too long, since no echo would ever remove it from m_Unheard. Otherwise
// the result is true even without a connection: the message is kept with link None for Repeat.
bool ChatClient::Write(Packet message)
{
    if (message.IsTooLong())
        return false;
    message.Number = ++m_LastNumber;
    const auto link = Send(message) ? m_Link : LinkId::None;
    m_Unheard.push_back({std::move(message), link});
    return true;
}

void ChatClient::Repeat(const std::string& channel)
{
    // The exchange compares and marks in one step: a message marked None or with an older link is
    // sent and gets the present one, and one already sent over this link is skipped.
    for (auto& [message, link] : m_Unheard)
        if (message.Channel == channel && std::exchange(link, m_Link) != m_Link)
            Send(message);
}

void ChatClient::Settle(const std::string& channel, const Heard& message)
{
    m_LastHeard[channel] = message;
    // Senders count separately: if the client's own 7 is waiting, another user's 7 leaves it
    // there. The channel needn't be compared, as m_LastNumber runs on through all of them.
    if (message.Sender == m_Greeting.User)
        std::erase_if(m_Unheard, [&](const Unheard& each) { return each.Message.Number == message.Number; });
}

void ChatClient::NameLast(const std::string& channel, Packet& request) const
{
    const auto last = m_LastHeard.find(channel);
    if (last == m_LastHeard.end())
        return;
    request.Users = {last->second.Sender};
    request.Numbers = {last->second.Number};
}

bool ChatClient::SetOnlineStatus(int32_t status, std::optional<std::string> message)
{
    return Send({.What = Code::Status, .Text = std::move(message), .Number = status});
}

bool ChatClient::AddFriends(const Texts& users)
{
    return Send({.What = Code::AddFriends, .Users = users});
}

bool ChatClient::RemoveFriends(const Texts& users)
{
    return Send({.What = Code::RemoveFriends, .Users = users});
}

bool ChatClient::SendPrivateMessage(const std::string& user, const std::string& message, bool forwardAsWebhook)
{
    return !m_Greeting.User.empty() &&
           Write({.What = Code::Private, .User = user, .Text = message, .IsHooked = forwardAsWebhook});
}

void ChatClient::ConfirmMessages()
{
    if (std::exchange(m_AreConfirmed, true))
        return;
    const auto& last = m_LastHeard[""];
    Send({.What = Code::Received, .User = last.Sender, .Number = last.Number});
    m_Endpoint.Exchange(); // there may be no next frame
}

std::optional<Heard> ChatClient::LastUnconfirmed() const
{
    // Take settles a private message before it clears m_AreConfirmed, so `at` finds the entry.
    return m_AreConfirmed ? std::nullopt : std::optional(m_LastHeard.at(""));
}

bool ChatClient::PublishMessage(const std::string& channel, const std::string& message, bool forwardAsWebhook)
{
    const Packet packet{.What = Code::Publish, .Channel = channel, .Text = message, .IsHooked = forwardAsWebhook};
    // Only a channel asked for with a history on this link gets its lines numbered and kept;
    // others are sent once or refused. Close empties m_Requests, so after a break nothing is kept
    // until Subscribe.
    const auto request = m_Requests.find(channel);
    return request != m_Requests.end() && request->second.Number > 0 ? Write(packet) : Send(packet);
}

bool ChatClient::Subscribe(const std::string& channel, int32_t history, const ChannelCreationOptions& options,
                           const Properties& properties)
{
    Packet request{.What = Code::Subscribe,
                   .Channel = channel,
                   .Properties = properties,
                   .Number = history,
                   .Limit = options.MaxSubscribers,
                   .TellsUsers = options.PublishSubscribers};
    NameLast(channel, request);
    if (!Send(request))
        return false;
    m_Requests[channel] = std::move(request);
    return true;
}

bool ChatClient::Unsubscribe(const Texts& channels)
{
    // Happens even if the request can't be sent, so that a later subscription doesn't repeat these
    // lines.
    std::erase_if(m_Unheard,
                  [&](const Unheard& each) { return std::ranges::count(channels, each.Message.Channel) > 0; });
    return Send({.What = Code::Unsubscribe, .Lines = channels});
}

bool ChatClient::SetChannelProperties(const std::string& channel, const Properties& changes, bool forwardAsWebhook,
                                      const Texts& keepers)
{
    return m_PublicChannels.contains(channel) && Send({.What = Code::SetProperties,
                                                       .Channel = channel,
                                                       .Users = keepers,
                                                       .Properties = changes,
                                                       .IsHooked = forwardAsWebhook});
}

std::shared_ptr<ChatChannel> ChatClient::TryGetChannel(std::string_view name) const
{
    // A public channel is found before a conversation of the same name.
    for (const auto* channels : {&m_PublicChannels, &m_PrivateChannels})
        if (const auto found = channels->find(name); found != channels->end())
            return found->second;
    return nullptr;
}
}
