/*
 * Counts the ENet commands in a host's datagrams both ways without changing them. Attach puts
 * OnReceived in as the intercept and OnSending as the compressor; both pass the bytes behind the
 * header to CountAll, which steps from command to command with the lengths from Count. The host
 * holds only a pointer to the Traffic, which therefore has to live until Detach.
 */
#include "engine/realtime/CommandCounter.h"

#include "engine/base/Clock.h"

#include <cstring>
#include <enet/enet.h>
#include <span>
#include <vector>

namespace Realtime
{
/// Counts a command, and gives the length of the data that follows it.
static std::size_t Count(const ENetProtocol& command, CommandCounts& counts)
{
    // The upper bits of the byte are flags, so they are masked off to get the kind and tested on
    // their own below.
    const int kind = command.header.command & ENET_PROTOCOL_COMMAND_MASK;
    if (kind == ENET_PROTOCOL_COMMAND_ACKNOWLEDGE)
        counts.LastAcknowledgement = ToMilliseconds(Clock::Seconds());
    if (command.header.command & ENET_PROTOCOL_COMMAND_FLAG_ACKNOWLEDGE)
        counts.LastReliable = ToMilliseconds(Clock::Seconds());

    switch (kind)
    {
    case ENET_PROTOCOL_COMMAND_SEND_RELIABLE:
        ++counts.Reliable;
        return ENET_NET_TO_HOST_16(command.sendReliable.dataLength);
    case ENET_PROTOCOL_COMMAND_SEND_UNRELIABLE:
    case ENET_PROTOCOL_COMMAND_SEND_UNSEQUENCED: // which has the same form
        ++counts.Unreliable;
        return ENET_NET_TO_HOST_16(command.sendUnreliable.dataLength);
    case ENET_PROTOCOL_COMMAND_SEND_FRAGMENT:
    case ENET_PROTOCOL_COMMAND_SEND_UNRELIABLE_FRAGMENT:
        ++counts.Fragments;
        return ENET_NET_TO_HOST_16(command.sendFragment.dataLength);
    default:
        ++counts.Control;
        return 0;
    }
}

/// Counts what follows the header of a datagram, as far as it makes sense.
static void CountAll(std::span<const uint8_t> bytes, CommandCounts& counts)
{
    // Remembers the count without control commands. An acknowledgement with two reliable commands
    // adds one datagram at the end, an acknowledgement alone adds none.
    const auto carried = counts.Total() - counts.Control;
    while (!bytes.empty())
    {
        const int kind = bytes.front() & ENET_PROTOCOL_COMMAND_MASK;
        const auto size = kind < ENET_PROTOCOL_COMMAND_COUNT ? enet_protocol_command_size(bytes.front()) : 0;
        // Stops at an unknown kind or a command that is cut off; a size of 0 would otherwise never
        // get on.
        if (size == 0 || size > bytes.size())
            break;
        // Copied out, because a command can start at any byte and needn't be aligned for its
        // fields.
        ENetProtocol command{};
        std::memcpy(&command, bytes.data(), size);
        // The length comes from the datagram itself and may claim more than is left: with 500
        // named and 100 there, the rest becomes empty and the loop ends.
        bytes = bytes.subspan(std::min(size + Count(command, counts), bytes.size()));
    }
    counts.Datagrams += counts.Total() - counts.Control != carried;
}

static int OnReceived(ENetHost* host, ENetEvent*)
{
    const std::span<const uint8_t> bytes(host->receivedData, host->receivedDataLength);
    // The flag is the top bit of a 16-bit field in network order, so the first byte tells it.
    // Without it the header ends before the sent time.
    const bool hasTime = !bytes.empty() && (bytes.front() << 8 & ENET_PROTOCOL_HEADER_FLAG_SENT_TIME);
    const auto header = hasTime ? sizeof(ENetProtocolHeader) : offsetof(ENetProtocolHeader, sentTime);
    if (bytes.size() > header)
        CountAll(bytes.subspan(header), static_cast<Traffic*>(host->compressor.context)->CommandsIn);
    return 0; // the host goes on with it
}

/// Only a compressor is shown what is about to be sent.
static std::size_t OnSending(void* traffic, const ENetBuffer* pieces, std::size_t count, std::size_t, uint8_t*,
                             std::size_t)
{
    // ENet passes the pieces without the datagram's header. They are joined because a command and
    // its data can lie in different ones.
    std::vector<uint8_t> bytes;
    for (const auto& piece : std::span(pieces, count))
        std::copy_n(static_cast<const uint8_t*>(piece.data), piece.dataLength, std::back_inserter(bytes));
    CountAll(bytes, static_cast<Traffic*>(traffic)->CommandsOut);
    // A compressed size of 0 makes ENet send the original bytes.
    return 0; // it goes as it is
}

void CommandCounter::Attach(ENetHost& host, Traffic& traffic)
{
    const ENetCompressor reader{.context = &traffic, .compress = OnSending};
    // ENet copies the struct, so a local one will do. It has to be set before the intercept, which
    // takes the Traffic from its context.
    enet_host_compress(&host, &reader);
    host.intercept = OnReceived;
}

void CommandCounter::Detach(ENetHost& host)
{
    enet_host_compress(&host, nullptr);
    host.intercept = nullptr;
}

bool CommandCounter::IsAttached(const ENetHost& host)
{
    return host.intercept == OnReceived;
}
}
