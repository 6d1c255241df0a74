#include "diagnostics/network/PeerDetails.h"

#include "engine/base/Clock.h"
#include "engine/base/Format.h"

std::vector<std::string> PeerDetails::Figures(const Realtime::Peer& peer)
{
    const auto traffic = peer.Traffic();
    const auto link = peer.Details();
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
            "Control Commands In/Out:-/-",
            "Fragment Commands In/Out:-/-",
            Format("Reliable Commands In/Out:{0}/{1}", traffic.ReliableIn, traffic.ReliableOut),
            Format("Last Ack Timestamp In/Out:{0}/-", link.LastAcknowledged),
            "Last Reliable Command In/Out:-/-",
            Format("Total Commands In/Out:{0}/{1}", traffic.MessagesIn, traffic.MessagesOut),
            "Total Command Packets In/Out:-/-",
            Format("Total Packets In/Out:{0}/{1}", traffic.DatagramsIn, traffic.DatagramsOut),
            Format("Unreliable Commands In/Out:{0}/{1}", traffic.MessagesIn - traffic.ReliableIn,
                   traffic.MessagesOut - traffic.ReliableOut)};
}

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
