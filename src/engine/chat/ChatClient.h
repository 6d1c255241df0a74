#pragma once

#include "engine/base/Random.h"
#include "engine/chat/ChatChannel.h"
#include "engine/chat/IChatClientListener.h"
#include "engine/chat/Packet.h"
#include "engine/realtime/AddressLookup.h"

#include <thread>

namespace Chat
{
/// A message that has come: who has sent it, and his number for it.
struct Heard
{
    std::string Sender;
    int32_t Number = 0;

    DESCRIBE(Heard, Sender, Number)
};

/// The link to the chat service: presence, private messages, and channels.
///
/// Calls never wait: they say whether they are taken up in the present state. Whatever comes of them is reported to the
/// listener inside Service, in the order in which it arrived. The link lasts however long a frame takes.
///
/// Each private message, and each line of a channel with a history, arrives once, whatever becomes of the links: either
/// side sends it again until the other has told of it.
class ChatClient
{
public:
    using Channels = std::map<std::string, std::shared_ptr<ChatChannel>, std::less<>>;

    /// The listener must outlast the client.
    explicit ChatClient(IChatClientListener& listener) : m_Listener(listener) {}

    // To be set before connecting.
    std::string ServerAddress; ///< such as `127.0.0.1:5060`
    std::string ChatRegion;
    Properties Credentials;                                    ///< what proves the user's id
    uint32_t SilenceLimit = Realtime::Endpoint::SILENCE_LIMIT; ///< milliseconds after which the service counts as lost

    /// Begins to connect, unless the client is connected or on its way. A user who is new to this client can name the
    /// last private message that he has confirmed before.
    bool Connect(const std::string& appId, const std::string& appVersion, const std::string& userId,
                 const Heard& confirmed = {});

    /// Leaves the service; the next Service reports the end.
    void Disconnect();

    /// Sends, receives and reports; to be called once a frame.
    void Service();

    ChatState State() const { return m_State; }

    /// Whether the last connection has ended because its user has connected somewhere else.
    bool IsDisplaced() const { return m_IsDisplaced; }

    /// Tells those who have the user as a friend his status; without a message, the last one stays.
    bool SetOnlineStatus(int32_t status, std::optional<std::string> message = {});

    /// Begins and ends to hear of users' status.
    bool AddFriends(const Texts& users);
    bool RemoveFriends(const Texts& users);

    /// Writes to a user, who is told it as soon as he is there; it comes back as an echo. Without a connection it waits
    /// for the user's next one.
    bool SendPrivateMessage(const std::string& user, const std::string& message, bool forwardAsWebhook = false);

    /// Lets the service forget all private messages that have come. Until then it keeps them for the user's next
    /// client, but a new link of this one gets only later ones.
    void ConfirmMessages();

    /// The last private message that has come, unless it is confirmed.
    std::optional<Heard> LastUnconfirmed() const;

    /// Writes in a channel, which may have been asked for only just now. If the client takes part in the channel's
    /// history, what a broken link has swallowed is sent again once the channel is subscribed anew.
    bool PublishMessage(const std::string& channel, const std::string& message, bool forwardAsWebhook = false);

    /// Asks for a channel and so many of its last lines, or for all that came since the link broke if those are more.
    /// Its first subscriber makes it: others are told so many lines at most, and it has his options and properties.
    bool Subscribe(const std::string& channel, int32_t history = 0, const ChannelCreationOptions& options = {},
                   const Properties& properties = {});

    /// Leaves channels; each stays listed until the service has confirmed that.
    bool Unsubscribe(const Texts& channels);

    /// Changes properties of a channel that is listed, which only its keeper may: at first its maker, and from now on
    /// the first of these users who hasn't left it. A channel without a keeper lets any subscriber do so.
    bool SetChannelProperties(const std::string& channel, const Properties& changes, bool forwardAsWebhook = false,
                              const Texts& keepers = {});

    /// The channels that are subscribed, and the conversations that have had a message.
    const Channels& PublicChannels() const { return m_PublicChannels; }
    const Channels& PrivateChannels() const { return m_PrivateChannels; }

    /// The one of either kind with this name, or null.
    std::shared_ptr<ChatChannel> TryGetChannel(std::string_view name) const;

private:
    static constexpr std::size_t MOST_LINKS = 4; // the present one, and others that are still closing

    /// A message whose echo hasn't come yet, and the link that it went over, if any.
    struct Unheard
    {
        Packet Message;
        Realtime::LinkId Link;
    };

    bool Send(const Packet& packet);

    /// Sends a message that mustn't get lost, now or over the next link.
    bool Write(Packet message);

    /// Sends again what was written in a channel, or with an empty name to users, and got lost with another link.
    void Repeat(const std::string& channel);

    /// Takes note of a message that has come in a channel, or with an empty name from a user.
    void Settle(const std::string& channel, const Heard& message);

    /// Names in a request the last one that has come there.
    void NameLast(const std::string& channel, Packet& request) const;

    void OpenLink();
    void Close();

    /// Tells the listener of a state that it hasn't heard of yet.
    void ReportState();
    void Take(const Realtime::Arrival& arrival);
    void Take(const Packet& packet);
    void TakeLines(const Packet& packet);
    void TakeSubscription(const Packet& packet);

    IChatClientListener& m_Listener;
    Realtime::Endpoint m_Endpoint{MOST_LINKS};
    std::optional<Realtime::AddressLookup> m_Lookup; ///< while the service's address isn't known
    Realtime::LinkId m_Link = Realtime::LinkId::None;
    Packet m_Greeting;
    ChatState m_State = ChatState::Uninitialized;
    ChatState m_ReportedState = ChatState::Uninitialized;
    bool m_IsDisplaced = false;
    std::map<std::string, Packet> m_Requests; ///< by which channels were asked for on this link
    std::vector<Unheard> m_Unheard;
    std::map<std::string, Heard> m_LastHeard;               ///< in each channel, and with an empty name from users
    bool m_AreConfirmed = true;                             ///< the private messages that have come
    int32_t m_LastNumber = Random::Range(0, 1'000'000'000); ///< far from those of the user's last client
    Channels m_PublicChannels;
    Channels m_PrivateChannels;
    std::jthread m_KeepAlive; ///< from the first link on; it shares only the endpoint
};
}
