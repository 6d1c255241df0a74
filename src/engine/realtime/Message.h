#pragma once

#include "engine/realtime/Value.h"

#include <optional>
#include <span>

namespace Realtime
{
enum class MessageKind : uint8_t
{
    Operation, ///< a client asks
    Response,  ///< a server answers
    Event,     ///< either tells
    Clock      ///< a client asks for the service's time, and is told
};

/// What clients and servers send each other.
struct Message
{
    MessageKind Kind = MessageKind::Event;
    uint8_t Code = 0;
    int16_t ReturnCode = 0; ///< of a response alone
    Realtime::Parameters Parameters;

    /// The message as it travels.
    Bytes ToBytes() const;

    /// The message that has travelled, or none when the bytes are anything but a whole message.
    static std::optional<Message> FromBytes(std::span<const uint8_t> bytes);
};

/// What a server has answered.
struct OperationResponse
{
    uint8_t Code = 0;       ///< of the operation
    int16_t ReturnCode = 0; ///< 0 when all is well, above it when the game refused, below it when the service did
    Realtime::Parameters Parameters;
};

/// What a server has told.
struct EventData
{
    uint8_t Code = 0;
    Realtime::Parameters Parameters;
};
}
