#include "social/chat/ChatManager.h"

#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "social/chat/ChatToasts.h"
#include "social/friends/MessengerUIViewController.h"
#include "web/cache/GameDataManager.h"
#include "web/login/AuthenticationManager.h"

using Kind = FriendMessageType;

static constexpr auto REGION = "eu";

void ChatManager::OnCreate()
{
    MonoSingleton::OnCreate();
    AuthenticationManager::OnLoggedIn.Add(this, [this] { Initialize(REGION); });
    AuthenticationManager::OnLoggedOut.Add(this, &ChatManager::Disconnect);
    GameDataManager::OnFriendsReplaced.Add(this, &ChatManager::RefreshFriends);
}

void ChatManager::Initialize(const std::string& region)
{
    m_PersistMessages = !m_IsDebugMode;
    SelectedFriendId.clear();
    PrepareClient(region);
    RefreshFriends();
    Connect(false);
}

void ChatManager::OnConnected()
{
    WatchFriends();
    SendSetOnlineStatus(Chat::ChatUserStatus::Online);
    if (!m_AutoConnect)
        m_AutoConnect = StartTask(AutoConnect());
}

// Writing.

template <class Record> void ChatManager::Send(const Record& body) const
{
    const ChatMessageContainer container{ChatMessageContainer::Of(body), m_PersistMessages};
    ChatClient().SendPrivateMessage(body.RecipientPlayerId, WriteJson(container, CHAT_KEYS),
                                    Record::KIND != Kind::ChatMessage);
}

void ChatManager::SendFriendRequest(const std::string& playerId, const std::string& playerName)
{
    if (const auto entry = FindFriend(playerId))
        return Log::Warning(Format("Can't send invite friend {0} is in your friend list already with a status of {1}.",
                                   entry->Name, entry->RequestStatus));
    Send(ChatFriendRequest{GameDataManager::PlayerId, GameDataManager::PlayerName(), playerId, playerName});
}

void ChatManager::SendFriendResponse(const std::string& playerId, bool isAccepted)
{
    if (!FindFriend(playerId))
        return Log::Warning("Friend cannot be found for response.");
    Send(ChatFriendResponse{GameDataManager::PlayerId, playerId, isAccepted});
    if (!isAccepted)
        RemoveFriend(playerId);
}

void ChatManager::SendFriendRemove(const std::string& playerId)
{
    if (!FindFriend(playerId))
        return Log::Warning("Friend cannot be found for removal.");
    Send(ChatFriendRemove{GameDataManager::PlayerId, playerId});
    RemoveFriend(playerId);
}

void ChatManager::SendPartyRequest(const std::string& playerId, const std::string& partyId)
{
    if (!FindFriend(playerId))
        return Log::Warning(Format("Can't send party request to {0} as they are not in your friends list.", playerId));
    Send(ChatPartyRequest{GameDataManager::PlayerId, playerId, partyId});
}

void ChatManager::SendPartyResponse(const std::string& playerId, bool isAccepted)
{
    if (!FindFriend(playerId))
        return Log::Warning(Format("Can't send party response to {0} as they are not in your friends list.", playerId));
    Send(ChatPartyResponse{GameDataManager::PlayerId, playerId, isAccepted});
}

void ChatManager::SendPrivateMessage(const ChatPrivateMessage& line)
{
    if (!FindFriend(line.RecipientPlayerId))
        return Log::Warning("Can't send message as the reciepient isn't your friend. RecipientId:" +
                            line.RecipientPlayerId);
    Send(line);
}

bool ChatManager::PublishPartyMessage(const std::string& channel, const PartyMessageContainer& container) const
{
    return ChatClient().PublicChannels().contains(channel) &&
           ChatClient().PublishMessage(channel, WriteJson(container, CHAT_KEYS),
                                       container.GetMessageType() != PartyMessageType::ChatMessage);
}

// Reading.

const std::string& ChatManager::OtherParty(const std::string& senderId, const std::string& recipientId)
{
    return senderId == GameDataManager::PlayerId ? recipientId : senderId;
}

void ChatManager::ReadPrivateMessage(const std::string& sender, const std::string& text)
{
    const auto container = ReadJson<ChatMessageContainer>(text, CHAT_KEYS);
    if (container.MessageType.empty())
        return;

    const auto read = [&]<class Record>(void (ChatManager::*handler)(const Record&)) {
        container.ReadFrom<Record>(sender, std::bind_front(handler, this));
    };
    const bool isEcho = sender == GameDataManager::PlayerId;
    switch (container.GetMessageType())
    {
    case Kind::ChatMessage:
        return read(&ChatManager::OnPrivateMessage);
    case Kind::FriendRequest:
        return read(&ChatManager::OnFriendRequest);
    case Kind::FriendResponse:
        return read(&ChatManager::OnFriendResponse);
    case Kind::FriendRemove:
        return read(&ChatManager::OnFriendRemove);
    case Kind::PartyRequest:
        return isEcho ? void() : read(&ChatManager::OnPartyRequest);
    case Kind::PartyResponse:
        return isEcho ? void() : read(&ChatManager::OnPartyRespose);
    }
}

std::shared_ptr<ChatFriend> ChatManager::FindWriter(const std::string& senderId, const std::string& recipientId) const
{
    const auto& id = OtherParty(senderId, recipientId);
    const auto entry = FindFriend(id);
    if (!entry)
        Log::Warning(Format("Received a private message to/from SenderId:{0} who is not a known friend of yours.", id));
    return entry;
}

static bool IsMessengerShown()
{
    const auto messenger = MessengerUIViewController::Instance();
    return messenger && messenger->IsShown();
}

int32_t ChatManager::CountPendingMessages() const
{
    int32_t count = 0;
    for (const auto& [id, entry] : m_Friends)
        count += entry->PendingMessages + (entry->RequestStatus == FriendRequestStatus::Received);
    return count;
}

void ChatManager::AddLine(ChatFriend& entry, const ChatPrivateMessage& line)
{
    entry.AddMessage(line);
    if (line.SenderPlayerId != GameDataManager::PlayerId && !(IsMessengerShown() && entry.Id == SelectedFriendId))
        ++entry.PendingMessages;
    PrivateMessageEvent(line);
}

void ChatManager::OnPrivateMessage(const ChatPrivateMessage& written)
{
    const auto entry = FindWriter(written.SenderPlayerId, written.RecipientPlayerId);
    if (!entry)
        return;

    AddLine(*entry, {written.Body, written.SenderPlayerId, written.RecipientPlayerId}); // and only that
    if (written.SenderPlayerId == entry->Id && !IsMessengerShown())
        ChatToasts::ShowMessageFrom(*entry);
}

void ChatManager::OnFriendRequest(const ChatFriendRequest& request)
{
    const auto add = [this](const char* toastKey, const Models::Friend& record) {
        AddFriend(record);
        ChatToasts::ShowFriendship(toastKey, *FindFriend(*record.Id));
    };
    if (request.SenderPlayerId == GameDataManager::PlayerId)
        add("mainmenu.friends.notif.request_sent_to_x",
            {request.RecipientPlayerId, request.RecipientPlayerName, EnumName(FriendRequestStatus::Sent)});
    else
        add("mainmenu.friends.notif.friend_invite",
            {request.SenderPlayerId, request.SenderPlayerName, EnumName(FriendRequestStatus::Received)});
}

void ChatManager::OnFriendResponse(const ChatFriendResponse& answer)
{
    const auto& id = OtherParty(answer.SenderPlayerId, answer.RecipientPlayerId);
    if (!answer.IsAccepted)
        return RemoveFriend(id);

    const bool isLocal = answer.SenderPlayerId == GameDataManager::PlayerId;
    const auto entry = FindFriend(id);
    // Only who was asked can accept. The login may have told of that before, but not the conversation.
    const auto asked = isLocal ? FriendRequestStatus::Received : FriendRequestStatus::Sent;
    if (!entry || (entry->RequestStatus != asked && !entry->LacksAcceptance()))
        return;

    static constexpr auto NOW_FRIENDS = "mainmenu.party.notif.x_is_now_friend";
    entry->AddMessage({LocalisationManager::Get(NOW_FRIENDS, entry->Name), id, GameDataManager::PlayerId,
                       EnumName(Kind::FriendResponse)});
    Befriend(*entry);
    ChatToasts::ShowFriendship(NOW_FRIENDS, *entry);
    FriendRequestAcceptedEvent(*entry, isLocal);
}

void ChatManager::OnFriendRemove(const ChatFriendRemove& removal)
{
    RemoveFriend(OtherParty(removal.SenderPlayerId, removal.RecipientPlayerId));
}

void ChatManager::OnPartyRequest(const ChatPartyRequest& invitation)
{
    const auto entry = FindWriter(invitation.SenderPlayerId, invitation.RecipientPlayerId);
    if (!entry)
        return;

    RemovePartyRequests(entry->Id);
    AddLine(*entry, {LocalisationManager::Get("mainmenu.chat.x_has_invited_you", entry->Name), entry->Id,
                     invitation.RecipientPlayerId, EnumName(Kind::PartyRequest), invitation.PartyId});
    ChatToasts::ShowInvitation(*entry, invitation.PartyId);
}

void ChatManager::OnPartyRespose(const ChatPartyResponse& answer)
{
    const auto entry = FindWriter(answer.SenderPlayerId, answer.RecipientPlayerId);
    if (!entry)
        return;

    const auto* key =
        answer.IsAccepted ? "mainmenu.chat.x_has_joined_the_party" : "mainmenu.chat.x_declined_to_join_the_party";
    AddLine(*entry, {LocalisationManager::Get(key, entry->Name), entry->Id, answer.RecipientPlayerId,
                     EnumName(Kind::PartyResponse)});
}

void ChatManager::RemovePartyRequests(const std::string& playerId)
{
    if (const auto entry = FindFriend(playerId))
        entry->RemovePartyRequests();
}

COMPONENT(ChatManager)
