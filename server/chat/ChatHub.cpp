#include "server/chat/ChatHub.h"

#include "engine/chat/IChatClientListener.h"

#include <ranges>

using namespace Chat;

static constexpr std::size_t LONGEST_HISTORY = 100;
static constexpr std::size_t MOST_MAIL = 1000;         // messages for one user
static constexpr std::size_t LARGEST_REPLAY = 200'000; // bytes of lines; a larger answer would never arrive

void ChatHub::Enter(const std::string& user, const Packet& greeting)
{
    m_Users[user] = {};
    const auto& mail = m_Mail[user]; // none yet, after the service's start
    if (!greeting.Users.empty() && !greeting.Numbers.empty())
        Acknowledge(user, greeting.Users.front(), greeting.Numbers.front());
    for (const auto& message : mail)
        m_Deliver(user, message);
}

void ChatHub::Leave(const std::string& user)
{
    Texts names;
    for (const auto& [name, channel] : m_Channels)
        names.push_back(name);
    for (const auto& name : names)
        Unsubscribe(user, name);
    SetStatus(user, ChatUserStatus::Offline, {});
    m_Users.erase(user);
}

void ChatHub::Take(const std::string& user, const Packet& packet)
{
    switch (packet.What)
    {
    case Code::Status:
        return SetStatus(user, packet.Number, packet.Text);
    case Code::AddFriends:
        return AddFriends(user, packet.Users);
    case Code::RemoveFriends:
        for (const auto& other : packet.Users)
            m_Users.at(user).Friends.erase(other);
        return;
    case Code::Private:
        return SendPrivate(user, packet);
    case Code::Received:
        return Acknowledge(user, packet.User, packet.Number);
    case Code::Subscribe:
        return Subscribe(user, packet);
    case Code::Unsubscribe:
        for (const auto& name : packet.Lines)
            Unsubscribe(user, name);
        return m_Deliver(user, packet);
    case Code::Publish:
        if (auto* channel = FindSubscribed(user, packet.Channel))
            Publish(user, *channel, packet);
        return;
    case Code::SetProperties:
        if (auto* channel = FindSubscribed(user, packet.Channel))
            SetProperties(user, *channel, packet);
        return;
    default:
        return; // only the service says the rest
    }
}

void ChatHub::SetStatus(const std::string& user, int32_t status, const std::optional<std::string>& message)
{
    auto& own = m_Users.at(user);
    own.Status = status;
    if (message)
        own.Message = message;
    for (const auto& [id, other] : m_Users)
        if (other.Friends.contains(user))
            m_Deliver(id, {.What = Code::Status, .User = user, .Text = message, .Number = status});
}

void ChatHub::AddFriends(const std::string& user, const Texts& friends)
{
    static const User ABSENT;
    for (const auto& id : friends)
    {
        m_Users.at(user).Friends.insert(id);
        const auto& other = m_Users.contains(id) ? m_Users.at(id) : ABSENT;
        m_Deliver(user, {.What = Code::Status, .User = id, .Text = other.Message, .Number = other.Status});
    }
}

static auto IsMessage(const std::string& sender, int32_t number)
{
    return [&sender, number](const Packet& each) { return each.User == sender && each.Number == number; };
}

bool ChatHub::HasTaken(const std::string& user, const Packet& message) const
{
    return std::ranges::any_of(m_Mail.at(user), IsMessage(user, message.Number)); // the echo
}

// A conversation is named by its owner and then the other user.
void ChatHub::SendPrivate(const std::string& user, const Packet& packet)
{
    const auto deliver = [&](const std::string& to, const std::string& other) {
        auto& mail = m_Mail[to];
        if (mail.size() >= MOST_MAIL)
            mail.pop_front();
        mail.push_back({.What = Code::Private,
                        .Channel = to + ":" + other,
                        .User = user,
                        .Text = packet.Text,
                        .Number = packet.Number});
        if (m_Users.contains(to))
            m_Deliver(to, mail.back());
    };
    if (packet.User != user)
        deliver(packet.User, user);
    deliver(user, packet.User);
}

void ChatHub::Acknowledge(const std::string& user, const std::string& sender, int32_t number)
{
    auto& mail = m_Mail.at(user);
    const auto last = std::ranges::find_if(mail, IsMessage(sender, number));
    if (last != mail.end())
        mail.erase(mail.begin(), last + 1);
}

/// How many lines have come after the last one that a request names.
static std::size_t CountMissed(const auto& history, const Packet& request)
{
    if (request.Users.empty() || request.Numbers.empty())
        return 0;
    const auto lines = history | std::views::reverse;
    const auto last = std::ranges::find_if(lines, [&](const auto& line) {
        return line.Sender == request.Users.front() && line.Number == request.Numbers.front();
    });
    return static_cast<std::size_t>(last - lines.begin());
}

void ChatHub::Subscribe(const std::string& user, const Packet& packet)
{
    const auto wanted = std::min(static_cast<std::size_t>(std::max(packet.Number, 0)), LONGEST_HISTORY);
    const Channel made{{}, {}, packet.Properties, wanted, packet.Limit, packet.TellsUsers, {user}};
    auto& channel = m_Channels.try_emplace(packet.Channel, made).first->second;
    const bool isNew = std::ranges::count(channel.Subscribers, user) == 0;
    if (isNew && channel.Limit > 0 && std::ssize(channel.Subscribers) >= channel.Limit)
        return m_Deliver(user, {.What = Code::Subscribe, .Channel = packet.Channel, .Text = "The channel is full"});

    const auto missed = CountMissed(channel.History, packet);
    const auto count = std::max(std::min(wanted, channel.HistoryLength), missed);
    Packet answer{.What = Code::Subscribe,
                  .Channel = packet.Channel,
                  .Properties = channel.Properties,
                  .Number = static_cast<int32_t>(missed),
                  .Limit = channel.Limit};
    std::size_t size = 0;
    for (const auto& [sender, line, number] : channel.History | std::views::reverse)
        if (isNew && answer.Lines.size() < count && (size += line.size()) <= LARGEST_REPLAY) // others have them all
        {
            answer.Users.insert(answer.Users.begin(), sender);
            answer.Lines.insert(answer.Lines.begin(), line);
            answer.Numbers.insert(answer.Numbers.begin(), number);
        }
    m_Deliver(user, answer);
    if (!isNew)
        return;
    if (channel.TellsUsers)
        TellAll(channel, {.What = Code::UserCame, .Channel = packet.Channel, .User = user});
    channel.Subscribers.push_back(user);
}

void ChatHub::Unsubscribe(const std::string& user, const std::string& name)
{
    const auto found = m_Channels.find(name);
    if (found == m_Channels.end() || std::erase(found->second.Subscribers, user) == 0)
        return;
    std::erase(found->second.Keepers, user);
    if (found->second.Subscribers.empty())
        m_Channels.erase(found);
    else if (found->second.TellsUsers)
        TellAll(found->second, {.What = Code::UserLeft, .Channel = name, .User = user});
}

void ChatHub::Publish(const std::string& user, Channel& channel, const Packet& packet)
{
    const auto line = packet.Text.value_or("");
    channel.History.push_back({user, line, packet.Number});
    if (channel.History.size() > (channel.HistoryLength == 0 ? 0 : LONGEST_HISTORY))
        channel.History.pop_front();
    TellAll(channel, {.What = Code::Publish,
                      .Channel = packet.Channel,
                      .Users = {user},
                      .Lines = {line},
                      .Numbers = {packet.Number}});
}

void ChatHub::SetProperties(const std::string& user, Channel& channel, const Packet& packet)
{
    if (!channel.Keepers.empty() && channel.Keepers.front() != user)
        return m_Deliver(user, {.What = Code::Error, .Channel = packet.Channel, .Text = "Another keeps the channel"});

    if (!packet.Users.empty())
        channel.Keepers = packet.Users;
    std::erase_if(channel.Keepers, [&](const auto& id) { return std::ranges::count(channel.Subscribers, id) == 0; });
    channel.Properties.Change(packet.Properties);
    TellAll(channel, {.What = packet.What, .Channel = packet.Channel, .User = user, .Properties = packet.Properties});
}

ChatHub::Channel* ChatHub::FindSubscribed(const std::string& user, const std::string& name)
{
    const auto found = m_Channels.find(name);
    if (found != m_Channels.end() && std::ranges::count(found->second.Subscribers, user) > 0)
        return &found->second;
    m_Deliver(user, {.What = Code::Error, .Channel = name, .Text = "The channel isn't subscribed"});
    return nullptr;
}

void ChatHub::TellAll(const Channel& channel, const Packet& packet) const
{
    for (const auto& user : channel.Subscribers)
        m_Deliver(user, packet);
}
