#pragma once

#include <string>
#include <string_view>

struct ChatFriend;

/// The toasts that tell of friends, and where a tap on them leads.
namespace ChatToasts
{
/// Tells that a friend has written; it leads to the conversation with him.
void ShowMessageFrom(const ChatFriend& entry);

/// Tells of a step in a friendship, by the text of a key that takes the other's name.
void ShowFriendship(std::string_view key, const ChatFriend& entry);

/// Tells that a friend invites the player; it leads into his party.
void ShowInvitation(const ChatFriend& entry, const std::string& partyId);
}
