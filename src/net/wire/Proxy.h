#pragma once

#include "engine/base/OrderedMap.h"
#include "net/protocol/ShortVector3.h"
#include "net/wire/PayloadReader.h"

#include <limits>
#include <optional>
#include <string>
#include <vector>

// Players and rooms talk in payloads: values one after the other, without their types or names, so that the reader has
// to ask for just what was written. How the values of a type travel is the matter of its proxy:
//
//   Payload payload;
//   Proxy<int32_t>::Serialize(payload, 7);
//   Proxy<PhotonLoadout>::Serialize(payload, loadout);
//
//   PayloadReader reader(payload);
//   const auto number = Proxy<int32_t>::Deserialize(reader);
//   const auto carried = Proxy<PhotonLoadout>::Deserialize(reader);
//
// Here are the proxies of single values, texts, lists and maps; RecordProxy.h has the one of all records.

using Payload = std::vector<uint8_t>;

template <class T> struct Proxy;

template <class T>
requires std::is_arithmetic_v<T>
struct Proxy<T>
{
    static void Serialize(Payload& stream, T value)
    {
        for (const auto byte : std::bit_cast<std::array<uint8_t, sizeof(T)>>(value))
            stream.push_back(byte); // several times as fast as inserting a range so short
    }

    static T Deserialize(PayloadReader& stream) { return stream.Read<T>(); }
};

template <> struct Proxy<bool>
{
    static void Serialize(Payload& stream, bool value) { stream.push_back(value); }
    static bool Deserialize(PayloadReader& stream) { return stream.Read<uint8_t>() != 0; }
};

/// An enumeration is sent as its number, known or not: flags in the one byte that they have, all others in four.
template <class T>
requires std::is_enum_v<T>
struct Proxy<T>
{
    using Number = std::underlying_type_t<T>;

    static void Serialize(Payload& stream, T value) { Proxy<Number>::Serialize(stream, static_cast<Number>(value)); }
    static T Deserialize(PayloadReader& stream) { return static_cast<T>(stream.Read<Number>()); }
};

template <> struct Proxy<glm::vec3>
{
    static void Serialize(Payload& stream, const glm::vec3& value)
    {
        for (int i = 0; i < 3; ++i)
            Proxy<float>::Serialize(stream, value[i]);
    }

    static glm::vec3 Deserialize(PayloadReader& stream)
    {
        return {stream.Read<float>(), stream.Read<float>(), stream.Read<float>()}; // braces keep the order
    }
};

template <> struct Proxy<ShortVector3>
{
    using Steps = std::numeric_limits<int16_t>;

    /// What lies outside of the range becomes its nearer end.
    static void Serialize(Payload& stream, const ShortVector3& value)
    {
        for (int i = 0; i < 3; ++i)
        {
            // In this order of arguments, even what is no number ends up in the range.
            const float steps = std::max<float>(Steps::min(), std::min<float>(Steps::max(), value[i] * 100));
            Proxy<int16_t>::Serialize(stream, static_cast<int16_t>(steps));
        }
    }

    [[gnu::always_inline]] static ShortVector3 Deserialize(PayloadReader& stream)
    {
        const auto next = [&] { return stream.Read<int16_t>() * 0.01f; };
        return {next(), next(), next()}; // braces keep the order
    }
};

/// Writes the length of a text or list; raises ArgumentError when it is more than two bytes can say.
void SerializeCount(Payload& stream, std::size_t count);

/// A text is sent in UTF-16.
template <> struct Proxy<std::string>
{
    static void Serialize(Payload& stream, std::string_view text);
    static std::string Deserialize(PayloadReader& stream);
};

/// Only in a record can a text be missing; elsewhere it is sent as an empty one.
template <> struct Proxy<std::optional<std::string>> : Proxy<std::string>
{
    static void Serialize(Payload& stream, const std::optional<std::string>& text)
    {
        Proxy<std::string>::Serialize(stream, text ? *text : std::string_view());
    }
};

template <class T> struct Proxy<std::vector<T>>
{
    static void Serialize(Payload& stream, const std::vector<T>& list)
    {
        SerializeCount(stream, list.size());
        for (const auto& element : list)
            Proxy<T>::Serialize(stream, element);
    }

    /// Gives as many elements as the payload says, also beyond its end; 16 bits can't ask for too many.
    static std::vector<T> Deserialize(PayloadReader& stream)
    {
        std::vector<T> list(stream.Read<uint16_t>());
        auto reader = stream; // no byte that is stored can change this one, so it stays in registers
        auto element = list.begin();
        for (; element != list.end() && reader.BytesLeft() > 0; ++element)
            *element = Proxy<T>::Deserialize(reader);
        if (element != list.end())
            std::fill(element, list.end(), Proxy<T>::Deserialize(reader)); // beyond the end all are alike
        stream = reader;
        return list;
    }
};

template <class Key, class Value> struct Proxy<OrderedMap<Key, Value>>
{
    static void Serialize(Payload& stream, const OrderedMap<Key, Value>& map)
    {
        Proxy<int32_t>::Serialize(stream, static_cast<int32_t>(map.size()));
        for (const auto& [key, value] : map)
        {
            Proxy<Key>::Serialize(stream, key);
            Proxy<Value>::Serialize(stream, value);
        }
    }

    /// Raises ArgumentError for a negative count and for a repeated key.
    static OrderedMap<Key, Value> Deserialize(PayloadReader& stream)
    {
        const auto count = stream.Read<int32_t>();
        if (count < 0)
            throw ArgumentError("count", "A map can't have a negative number of entries");
        OrderedMap<Key, Value> map;
        for (int32_t i = 0; i < count; ++i) // no made-up count goes on for long: past the payload all keys are alike
        {
            const auto key = Proxy<Key>::Deserialize(stream);
            map.Insert(key, Proxy<Value>::Deserialize(stream));
        }
        return map;
    }
};
