#pragma once

#include <memory>

struct ChatFriend;

/// The order of the list of friends. Those who are there come first: friends, then requests. Among the absent the
/// requests lead. Within each run the names decide.
struct ChatFriendComparer
{
    /// Less than 0 when x comes first, more when y does.
    static int Compare(const ChatFriend* x, const ChatFriend* y);

    /// Whether x comes first, for sorting.
    bool operator()(const std::shared_ptr<ChatFriend>& x, const std::shared_ptr<ChatFriend>& y) const
    {
        return Compare(x.get(), y.get()) < 0;
    }
};
