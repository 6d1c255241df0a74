#pragma once

#include "engine/base/Enumeration.h"
#include "engine/realtime/Value.h"

#include <list>

/// A short history of what a client has sent and received, for whoever tells it. The states of characters, which are
/// most of it, are left out.
class TrafficMonitor
{
public:
    explicit TrafficMonitor(bool enable) : IsEnabled(enable) {}

    /// Notes an entry; one that repeats the last adds a dot to its line.
    void AddEvent(const std::string& entry);

    /// Notes an operation, and says whether it did.
    bool SendOperation(uint8_t code, const Realtime::Parameters& parameters);

    /// Notes an event.
    void OnEvent(uint8_t code);

    /// Take the names of codes from the members of an enumeration.
    template <Enumeration T> void AddNamesForPeerOperations() { AddNames(m_PeerOperationNames, ENUM_ENTRIES<T>); }
    template <Enumeration T> void AddNamesForRoomOperations() { AddNames(m_RoomOperationNames, ENUM_ENTRIES<T>); }
    template <Enumeration T> void AddNamesForEvents() { AddNames(m_EventNames, ENUM_ENTRIES<T>); }

    std::list<std::string> AllEvents; ///< the oldest first
    bool IsEnabled;                   ///< for its owner, who asks before he tells it

private:
    using Names = std::map<int32_t, std::string>;

    static void AddNames(Names& names, std::span<const EnumEntry> entries);
    void AddNamed(std::string_view kind, uint8_t code, const Names& names);

    std::optional<std::string> m_LastEvent;
    Names m_PeerOperationNames;
    Names m_RoomOperationNames;
    Names m_EventNames;
};
