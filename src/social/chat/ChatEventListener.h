#pragma once

#include "engine/chat/IChatClientListener.h"

/// Hands what the chat client reports to the managers of chat, party and clan.
class ChatEventListener : public Chat::IChatClientListener
{
public:
    /// The property of a channel that tells whose it is. It counts as the game has asked for it, whatever others write.
    static constexpr auto CHANNEL_TYPE = "ChannelType";

    /// That property; empty when a channel has none.
    static std::string GetChannelType(const Realtime::Properties& properties);

private:
    void OnDisconnected() override;
    void OnConnected() override;
    void OnChatStateChange(Chat::ChatState state) override;
    void OnGetMessages(const std::string& channel, const Texts& senders, const Texts& messages) override;
    void OnPrivateMessage(const std::string& sender, const std::string& message, const std::string& channel) override;
    void OnSubscribed(const Texts& channels, const std::vector<bool>& results) override;
    void OnUnsubscribed(const Texts& channels) override;
    void OnStatusUpdate(const std::string& user, int32_t status, bool gotMessage, const std::string& message) override;
    void OnSubscribed(const std::string& channel, const Realtime::Properties& properties) override;
    void OnChannelPropertiesUpdated(const std::string& channel, const std::string& sender,
                                    const Realtime::Properties& changes) override;
    void OnUserSubscribed(const std::string& channel, const std::string& user) override;
    void OnUserUnsubscribed(const std::string& channel, const std::string& user) override;
    void OnErrorInfo(const std::string& channel, const std::string& error) override;
};
