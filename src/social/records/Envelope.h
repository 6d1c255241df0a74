#pragma once

#include "core/util/Extensions.h"
#include "engine/base/Json.h"

/// The keys of all that goes over the chat service: `SenderPlayerId` stands as "sender_player_id".
inline const JsonKeys CHAT_KEYS(std::vector<JsonKeys::Exception>{});

/// Who a record says has sent it.
const std::string& SenderOf(const auto& record)
{
    return record.SenderPlayerId;
}

/// What a message of the chat travels in: the name of its kind, and the JSON text of a record of that kind.
template <class Kind> struct Envelope
{
    std::string MessageType;
    std::string JsonBody;

    /// The envelope of a record, which tells its KIND.
    template <class Record> static Envelope Of(const Record& body)
    {
        return {EnumName<Kind>(Record::KIND), WriteJson(body, CHAT_KEYS)};
    }

    /// The kind, and the record; both raise ParseError when the envelope holds something else.
    Kind GetMessageType() const { return Extensions::ToEnum<Kind>(MessageType); }
    template <class Record> Record Body() const { return ReadJson<Record>(JsonBody, CHAT_KEYS); }

    /// Hands the record to a reader, if it names as its sender whom the service has reported.
    template <class Record> void ReadFrom(const std::string& sender, const auto& read) const
    {
        if (const auto body = Body<Record>(); SenderOf(body) == sender)
            read(body);
    }

    DESCRIBE(Envelope, MessageType, JsonBody)
};
