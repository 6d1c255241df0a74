/*
 * Keeps a bounded list of text lines about operations and events, each line with the frame in
 * which it began. SendOperation and OnEvent drop the character states, look up a name for the code
 * and pass the text to AddEvent. Names have to be added beforehand, or the lines show bare
 * numbers.
 */
#include "diagnostics/network/TrafficMonitor.h"

#include "engine/base/Format.h"
#include "engine/scene/Time.h"

static constexpr std::size_t MOST_LINES = 199;
static constexpr uint8_t CHARACTER_STATE_OPERATION = 7;
static constexpr uint8_t CHARACTER_STATES_EVENT = 35;
static constexpr uint8_t ROOM_PAYLOAD = 0; ///< the parameter that tells the kind of an operation
static constexpr uint8_t PEER_PAYLOAD = 1;

void TrafficMonitor::AddEvent(const std::string& entry)
{
    // The comparison uses the bare entry, as the stored line also has the frame: "A" in frames 10,
    // 11 and 12 becomes "10: A..". The list is public and may have been emptied, so back() needs
    // the second check.
    if (entry == m_LastEvent && !AllEvents.empty())
        AllEvents.back() += ".";
    else
        AllEvents.push_back(Format("{0}: {1}", Time::Frame, entry));
    while (AllEvents.size() > MOST_LINES)
        AllEvents.pop_front();
    m_LastEvent = entry;
}

bool TrafficMonitor::SendOperation(uint8_t code, const Realtime::Parameters& parameters)
{
    if (code == CHARACTER_STATE_OPERATION)
        return false;
    // The room's parameter is tested first, so it decides when both are present.
    if (parameters.contains(ROOM_PAYLOAD))
        AddNamed("Room Operation", code, m_RoomOperationNames);
    else if (parameters.contains(PEER_PAYLOAD))
        AddNamed("Peer Operation", code, m_PeerOperationNames);
    else
        AddEvent(Format("Operation<{0}>", code));
    return true;
}

void TrafficMonitor::OnEvent(uint8_t code)
{
    if (code != CHARACTER_STATES_EVENT)
        AddNamed("OnEvent", code, m_EventNames);
}

void TrafficMonitor::AddNames(Names& names, std::span<const EnumEntry> entries)
{
    // When two members share a value, the later name replaces the earlier one.
    for (const auto& [name, value] : entries)
        names[static_cast<int32_t>(value)] = name;
}

void TrafficMonitor::AddNamed(std::string_view kind, uint8_t code, const Names& names)
{
    // A code without a name shows its number twice, as in "OnEvent<12>: 12".
    AddEvent(Format("{0}<{1}>: {2}", kind, code, names.contains(code) ? names.at(code) : std::to_string(code)));
}
