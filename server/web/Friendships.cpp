#include "server/web/Friendships.h"

#include "server/web/WebState.h"
#include "social/records/FriendMessages.h"
#include "web/records/RecordEnumerations.h"

using enum FriendRequestStatus;

/// What a player's list says of another.
static std::optional<FriendRequestStatus> StatusOf(const Models::Player& player, const Models::Player& other)
{
    const auto entry = FindById(player.Friends, other.Id);
    return entry ? EnumValue<FriendRequestStatus>(*entry->RequestStatus) : std::nullopt;
}

static void SetStatus(Models::Player& player, const Models::Player& other, std::optional<FriendRequestStatus> status)
{
    std::erase(player.Friends, FindById(player.Friends, other.Id));
    if (status)
        player.Friends.push_back(std::make_shared<Models::Friend>(other.Id, other.Profile->Name, EnumName(*status),
                                                                  DateTime::UtcNow().ToText()));
}

static void Apply(const ChatMessageContainer& message, Models::Player& sender, Models::Player& recipient)
{
    const auto set = [&](std::optional<FriendRequestStatus> own, std::optional<FriendRequestStatus> other) {
        SetStatus(sender, recipient, own);
        SetStatus(recipient, sender, other);
    };
    if (message.Body<ChatFriendRemove>().SenderPlayerId != sender.Id) // every kind names him; the game drops it too
        return;

    const auto kind = message.GetMessageType();
    const bool isAnswer = kind == FriendMessageType::FriendResponse;
    if (kind == FriendMessageType::FriendRequest && !StatusOf(sender, recipient))
        set(Sent, Received);
    else if (kind == FriendMessageType::FriendRemove || (isAnswer && !message.Body<ChatFriendResponse>().IsAccepted))
        set({}, {});
    else if (isAnswer && StatusOf(sender, recipient) == Received)
        set(Accepted, Accepted);
}

void ApplyFriendMessage(const WebState& state, const std::string& senderId, const std::string& recipientId,
                        const std::string& text)
{
    auto sender = state.Players.Find(senderId);
    auto recipient = state.Players.Find(recipientId);
    if (!sender || !recipient || senderId == recipientId)
        return;

    try
    {
        Apply(ReadJson<ChatMessageContainer>(text, CHAT_KEYS), *sender, *recipient);
    }
    catch (const ParseError&)
    {
        return;
    }
    state.Save(*sender);
    state.Save(*recipient);
}
