/*
 * Turns the state of a link into lines of text: one list of what has passed and what waits, and
 * one of how the link is set up. Both functions keep nothing between calls and build a new list
 * each time, with a heading as its first line. Some lines are fixed text and don't depend on the
 * peer, so a change in the link never shows in them.
 */
#include "diagnostics/network/PeerDetails.h"

#include "engine/base/Clock.h"
#include "engine/base/Format.h"

std::vector<std::string> PeerDetails::Figures(const Realtime::Peer& peer)
{
    // A local copy that has to outlive the list below, since in and out refer into it.
    const auto traffic = peer.Traffic();
    const auto& in = traffic.CommandsIn;
    const auto& out = traffic.CommandsOut;
    const auto link = peer.Details();
    // The order here is the order on display. In each pair the incoming figure fills {0} and the
    // outgoing one {1}. The local clock counts in seconds and is converted, so that it has the
    // unit its label names.
    return {"----- Details -----",
            Format("BytesInTransit:{0}", link.BytesInTransit),
            Format("Bytes In/Out:{0}/{1}", traffic.BytesIn, traffic.BytesOut),
            Format("Command Buffer Size:{0}", link.CommandsPerDatagram),
            Format("LocalTimeInMilliSeconds:{0}", Realtime::ToMilliseconds(Clock::Seconds())),
            Format("OutgoingStreamBufferSize:{0}", link.WindowSize),
            "PacketLossByCrc:-",
            Format("QueuedIncomingCommands:{0}", link.QueuedIn),
            Format("QueuedOutgoingCommands:{0}", link.QueuedOut),
            Format("ResentReliableCommands:{0}", link.Resent),
            Format("ServerTimeInMilliSeconds:{0}", peer.ServerTime()),
            "----- Traffic Stats -----",
            Format("Control Commands In/Out:{0}/{1}", in.Control, out.Control),
            Format("Fragment Commands In/Out:{0}/{1}", in.Fragments, out.Fragments),
            Format("Reliable Commands In/Out:{0}/{1}", in.Reliable, out.Reliable),
            Format("Last Ack Timestamp In/Out:{0}/{1}", in.LastAcknowledgement, out.LastAcknowledgement),
            Format("Last Reliable Command In/Out:{0}/{1}", in.LastReliable, out.LastReliable),
            Format("Total Commands In/Out:{0}/{1}", in.Total(), out.Total()),
            Format("Total Command Packets In/Out:{0}/{1}", in.Datagrams, out.Datagrams),
            Format("Total Packets In/Out:{0}/{1}", traffic.DatagramsIn, traffic.DatagramsOut),
            Format("Unreliable Commands In/Out:{0}/{1}", in.Unreliable, out.Unreliable)};
}

// The timeout is read from the peer itself, the other live values from one copy of its details.
// The lines that end in a dash or in False are constants.
std::vector<std::string> PeerDetails::Settings(const Realtime::Peer& peer)
{
    const auto link = peer.Details();
    return {"----- Settings -----",
            Format("PeerID:{0}", link.Number),
            Format("Channel Count:{0}", link.ChannelCount),
            Format("CRC Enabled:{0}", link.HasChecksum),
            "Debug Out:-",
            Format("Disconnect Timeout:{0}", peer.SilenceLimit),
            "IsEncryptionAvailable:False",
            "IsSendingOnlyAcks:False",
            "IsSimulationEnabled:False",
            "LimitOfUnreliableCommands:-",
            Format("MaximumTransferUnit:{0}", link.LargestDatagram),
            "SentCountAllowance:-",
            Format("TimePingInterval:{0}", link.PingInterval),
            "WarningSize:-"};
}
