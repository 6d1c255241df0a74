#include "social/chat/ChatFriendComparer.h"

#include "engine/base/Utf.h"
#include "engine/chat/IChatClientListener.h"
#include "social/chat/ChatFriend.h"

using enum FriendRequestStatus;

static constexpr std::array PRESENT_ORDER{Accepted, Sent, Rejected, Received};
static constexpr std::array ABSENT_ORDER{Received, Rejected, Sent, Accepted};

/// The run of the list in which somebody stands.
static auto RunOf(const ChatFriend& entry)
{
    const bool isAbsent = entry.OnlineStatus <= Chat::ChatUserStatus::Offline;
    const auto& order = isAbsent ? ABSENT_ORDER : PRESENT_ORDER;
    const bool isUnread = !isAbsent && entry.RequestStatus == Accepted && entry.HasPendingMessages();
    return std::tuple(isAbsent, std::ranges::find(order, entry.RequestStatus) - order.begin(), isUnread);
}

/// As in a dictionary: by the letters, and only then small ones before capitals.
static int CompareNames(const std::string& x, const std::string& y)
{
    const int byLetters = ToLower(x).compare(ToLower(y));
    return byLetters != 0 ? byLetters : y.compare(x);
}

int ChatFriendComparer::Compare(const ChatFriend* x, const ChatFriend* y)
{
    if (!x || !y)
        return x ? 1 : -1;
    if (const auto byRun = RunOf(*x) <=> RunOf(*y); byRun != 0)
        return byRun < 0 ? -1 : 1;
    return CompareNames(x->Name, y->Name);
}
