/*
 * Converts packets to and from the engine's messages: the code travels in the message's own code
 * field, the described members as one record, and over-long texts are stopped both ways.
 */
#include "engine/chat/Packet.h"

#include "engine/realtime/Message.h"
#include "engine/realtime/Record.h"

using namespace Realtime;

namespace Chat
{
static constexpr std::size_t LONGEST_TEXT = 16'384; ///< in bytes

std::optional<Packet> Packet::Read(const Arrival& arrival)
{
    const auto message = Message::FromBytes(arrival.Data());
    // Received has to stay the last Code, or this bound would turn away the ones after it.
    if (!message || message->Code > static_cast<uint8_t>(Code::Received))
        return std::nullopt;
    auto packet = ReadRecord<Packet>(message->Parameters);
    packet.What = static_cast<Code>(message->Code);
    if (packet.IsTooLong())
        return std::nullopt;
    return packet;
}

bool Packet::IsTooLong() const
{
    return Text && Text->size() > LONGEST_TEXT;
}

bool Packet::Send(Endpoint& endpoint, LinkId link) const
{
    if (IsTooLong())
        return false;
    const Message message{MessageKind::Event, static_cast<uint8_t>(What), 0, {{ParameterCode::Record, ToValue(*this)}}};
    return endpoint.Send(link, message.ToBytes(), true);
}
}
