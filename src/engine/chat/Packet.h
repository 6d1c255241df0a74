#pragma once

#include "engine/base/Describe.h"
#include "engine/realtime/Endpoint.h"
#include "engine/realtime/Value.h"

#include <optional>

namespace Chat
{
using Realtime::Properties;
using Texts = std::vector<std::string>;

/// What a packet asks of the service, or tells a client; the members of the packet that count stand behind each. A
/// client names the last line that it has got, if any, by its sender in Users and by his number for it in Numbers. If
/// a channel was silent so far, it names nobody's.
enum class Code : uint8_t
{
    Authenticate,  ///< User, Properties, the last private message; the answer is the same code, or Error
    Status,        ///< Number, and a Text unless it stays; to a client also the User
    AddFriends,    ///< Users
    RemoveFriends, ///< Users
    Private,       ///< User (the recipient), Text, Number (its own), IsHooked; to a client the Channel of both, and the
                   ///< sender as User
    Publish,       ///< Channel, Text, Number (its own), IsHooked; to a client Channel, Users, Lines and Numbers
    Subscribe,     ///< Channel, Number (of lines), Limit, TellsUsers, Properties, the last line; the answer has
                   ///< Properties and the last Lines with their Users and Numbers, and the Number of those that came
                   ///< after the client's last one; or a Text
    Unsubscribe,   ///< Lines (the channels)
    SetProperties, ///< Channel, Properties, Users (its keepers), IsHooked; to a client the User instead
    UserCame,      ///< Channel, User
    UserLeft,      ///< Channel, User
    Displaced,     ///< the user has connected anew, and this link ends
    Error,         ///< Channel, Text
    Received       ///< User and Number of a private message, which the service can forget now
};

/// What clients and the chat service send each other.
struct Packet
{
    /// The packet that has come; none when the bytes are anything else.
    static std::optional<Packet> Read(const Realtime::Arrival& arrival);

    /// Queues it on a link; false when there is no such link, or it is too long for any.
    bool Send(Realtime::Endpoint& endpoint, Realtime::LinkId link) const;

    /// Whether its text is longer than any that is taken.
    bool IsTooLong() const;

    Code What{};
    std::string Channel;
    std::string User;
    std::optional<std::string> Text;
    Texts Users;
    Texts Lines;
    std::vector<int32_t> Numbers;
    Chat::Properties Properties;
    int32_t Number = 0;
    int32_t Limit = 0;
    bool TellsUsers = false;
    bool IsHooked = false; ///< the service passes it on to its web hook

    DESCRIBE(Packet, Channel, User, Text, Users, Lines, Numbers, Properties, Number, Limit, TellsUsers, IsHooked)
};
}
