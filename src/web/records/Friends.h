#pragma once

#include "engine/base/DateTime.h"
#include "web/records/Record.h"

namespace Velunor::Api::Models
{
/// A friend of the player, or someone who may become one.
struct Friend
{
    std::optional<std::string> Id; ///< the other player's
    std::optional<std::string> Name;
    std::optional<std::string> RequestStatus; ///< a FriendRequestStatus
    std::optional<std::string> LastUpdated;   ///< only travels

    /// When the friendship last changed, or the earliest time when the text doesn't tell.
    DateTime GetLastUpdated() const { return DateTime::Parse(LastUpdated.value_or("")).value_or(DateTime()); }

    DESCRIBE(Friend, Id, Name, RequestStatus, LastUpdated)
};

/// The friends of the player.
struct FriendList
{
    ListOf<Friend> Friends;

    DESCRIBE(FriendList, Friends)
};
}
