#pragma once

#include "engine/chat/Packet.h"

#include <deque>
#include <functional>
#include <set>

/// Who is in the chat, who watches whom, and the channels. It knows users by their ids, and no network.
class ChatHub
{
public:
    /// Takes a packet to a user who is there.
    using Delivery = std::function<void(const std::string& user, const Chat::Packet& packet)>;

    explicit ChatHub(Delivery deliver) : m_Deliver(std::move(deliver)) {}

    /// Lets a user in, and delivers what came after the last private message that his greeting names.
    void Enter(const std::string& user, const Chat::Packet& greeting);

    /// Lets him go: he leaves his channels and is offline. What others write to him waits.
    void Leave(const std::string& user);

    /// Does what a user asks.
    void Take(const std::string& user, const Chat::Packet& packet);

    /// Whether he sends a private message again, since he hasn't heard that it has come. It must not be taken twice.
    bool HasTaken(const std::string& user, const Chat::Packet& message) const;

private:
    struct User
    {
        int32_t Status = 0;
        std::optional<std::string> Message;
        std::set<std::string> Friends;
    };

    struct Line
    {
        std::string Sender;
        std::string Text;
        int32_t Number = 0;
    };

    struct Channel
    {
        std::vector<std::string> Subscribers;
        std::deque<Line> History; ///< longer than what newcomers are told, for those who were away
        Chat::Properties Properties;
        std::size_t HistoryLength = 0;
        int32_t Limit = 0;
        bool TellsUsers = false;
        std::vector<std::string> Keepers; ///< subscribers, of whom the first alone may change the properties
    };

    void SetStatus(const std::string& user, int32_t status, const std::optional<std::string>& message);
    void AddFriends(const std::string& user, const Chat::Texts& friends);
    void SendPrivate(const std::string& user, const Chat::Packet& packet);

    /// Forgets a user's mail up to a message that he has got.
    void Acknowledge(const std::string& user, const std::string& sender, int32_t number);
    void Subscribe(const std::string& user, const Chat::Packet& packet);
    void Unsubscribe(const std::string& user, const std::string& name);
    void Publish(const std::string& user, Channel& channel, const Chat::Packet& packet);
    void SetProperties(const std::string& user, Channel& channel, const Chat::Packet& packet);

    /// The channel of this name if the user has subscribed it; else he is told, and null comes back.
    Channel* FindSubscribed(const std::string& user, const std::string& name);
    void TellAll(const Channel& channel, const Chat::Packet& packet) const;

    Delivery m_Deliver;
    std::map<std::string, User> m_Users;                    ///< who are there
    std::map<std::string, std::deque<Chat::Packet>> m_Mail; ///< for each user what he hasn't acknowledged yet
    std::map<std::string, Channel> m_Channels;
};
