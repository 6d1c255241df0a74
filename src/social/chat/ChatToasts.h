#pragma once

#include <string>
#include <string_view>

/// The toasts that tell of friends, and where a tap on them leads.
namespace ChatToasts
{
/// Tells that a friend has written; it leads to the messenger.
void ShowMessageFrom(const std::string& name);

/// Tells of a step in a friendship, by the text of a key that takes the other's name.
void ShowFriendship(std::string_view key, const std::string& name);

/// Tells that a friend invites the player; it leads into his party.
void ShowInvitation(const std::string& friendId, const std::string& name, const std::string& partyId);
}
