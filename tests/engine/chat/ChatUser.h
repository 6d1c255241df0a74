/*
 * Connects a chat client on construction and turns the callbacks that client makes into short
 * lines in Notes, in the order they arrive. A test can drive Client directly and compare Notes
 * with the lines it expects. The object passes itself to its client as the listener, so it must
 * not go away while the client can still call it.
 */
#pragma once

#include "engine/base/Format.h"
#include "engine/chat/ChatClient.h"

/// A bare chat client that notes what it's told, a line each.
struct ChatUser : Chat::IChatClientListener
{
    ChatUser(const std::string& address, const std::string& id, const std::string& sessionToken) : Id(id)
    {
        Client.ServerAddress = address;
        Client.Credentials["session_token"] = sessionToken;
        // Address and token are set first, so that they are in place when the connection starts.
        Client.Connect("test", "1", id);
    }

    void OnConnected() override { Notes.push_back("connected"); }
    void OnDisconnected() override { Notes.push_back("disconnected"); }
    void OnUnsubscribed(const Texts& channels) override { Notes.push_back("left " + channels.at(0)); }
    void OnUserSubscribed(const std::string&, const std::string& user) override { Notes.push_back(user + " came"); }
    void OnUserUnsubscribed(const std::string&, const std::string& user) override { Notes.push_back(user + " left"); }
    void OnErrorInfo(const std::string&, const std::string& error) override { Notes.push_back(error); }

    // Left empty, so that joining is noted once, by the overload for a single channel.
    void OnSubscribed(const Texts&, const std::vector<bool>&) override {}
    void OnSubscribed(const std::string& channel, const Realtime::Properties&) override
    {
        // The name comes from the client's own channel, which must therefore be known there by the
        // time of this call.
        Notes.push_back("in " + Client.TryGetChannel(channel)->Name);
    }

    void OnGetMessages(const std::string& channel, const Texts& senders, const Texts& messages) override
    {
        for (std::size_t i = 0; i < senders.size(); ++i)
            Notes.push_back(Format("{0} in {1}: {2}", senders[i], channel, messages[i]));
    }

    void OnPrivateMessage(const std::string& sender, const std::string& message, const std::string&) override
    {
        Notes.push_back(sender + ": " + message);
    }

    void OnStatusUpdate(const std::string& user, int32_t status, bool gotMessage, const std::string& message) override
    {
        // User "a" with status 2 and the message "hi" gives "a is 2, hi"; without a message it is
        // "a is 2".
        Notes.push_back(Format("{0} is {1}{2}", user, status, gotMessage ? ", " + message : ""));
    }

    const std::string Id;
    Chat::ChatClient Client{*this};
    Texts Notes;
};
