#pragma once

#include "engine/realtime/Message.h"
#include "net/wire/RecordProxy.h"

// Players and rooms tell each other things by calling the methods of an interface on the other side:
//
//   RoomMessage<&GameRoomEvents::OnShowMessage>("Hello") // a message for the room service
//   ReceiveMessage<GameRoomEvents>(message, hooks);      // hooks.OnShowMessage("Hello")

/// Where a message holds its payload.
inline constexpr uint8_t PAYLOAD_KEY = 0;

/// Whether two methods are the same.
template <auto METHOD, auto OTHER> inline constexpr bool IS_SAME_METHOD = false;
template <auto METHOD> inline constexpr bool IS_SAME_METHOD<METHOD, METHOD> = true;

/// The message that calls a method with the values given.
template <auto METHOD, class = std::decay_t<decltype(METHOD)>> struct RoomMessage;

template <auto METHOD, class Interface, class... Values>
struct RoomMessage<METHOD, void (Interface::*)(Values...)> : Realtime::EventData
{
    explicit RoomMessage(const std::decay_t<Values>&... values) : EventData{CODE, {}}
    {
        Payload payload;
        (Proxy<std::decay_t<Values>>::Serialize(payload, values), ...);
        Parameters.emplace(PAYLOAD_KEY, std::move(payload));
    }

    /// Makes the call that a payload stands for.
    static void Receive(Interface& receiver, [[maybe_unused]] PayloadReader payload)
    {
        // Braces keep the order.
        const std::tuple<std::decay_t<Values>...> values{Proxy<std::decay_t<Values>>::Deserialize(payload)...};
        std::apply([&](const auto&... value) { (receiver.*METHOD)(value...); }, values);
    }

    static constexpr uint8_t CODE = []<auto... methods>(MemberList<methods...>) {
        uint8_t code = Interface::FIRST_CODE;
        (void)((IS_SAME_METHOD<METHOD, methods> || !++code) || ...);
        return code;
    }(ListMembers<Interface>());
};

/// Makes the call that a message stands for. Messages without a payload and those of other interfaces call nothing; a
/// payload that isn't bytes raises ParseError.
template <class Interface>
void ReceiveMessage(const Realtime::EventData& message, std::type_identity_t<Interface>& receiver)
{
    static constexpr auto CALLS = []<auto... methods>(MemberList<methods...>) {
        return std::array{&RoomMessage<methods>::Receive...};
    }(ListMembers<Interface>());

    const auto content = message.Parameters.find(PAYLOAD_KEY);
    if (content == message.Parameters.end())
        return;
    const auto* payload = std::get_if<Realtime::Bytes>(&content->second);
    if (!payload)
        throw ParseError("The payload of a room's message must be bytes");
    const std::size_t place = message.Code - Interface::FIRST_CODE; // huge for codes below the first
    if (place < CALLS.size())
        CALLS[place](receiver, PayloadReader(*payload));
}
