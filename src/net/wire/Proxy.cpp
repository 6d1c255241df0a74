#include "net/wire/Proxy.h"

#include "engine/base/Utf.h"

void SerializeCount(Payload& stream, std::size_t count)
{
    if (count > std::numeric_limits<uint16_t>::max())
        throw ArgumentError("count", "The text or list is too long for a payload");
    Proxy<uint16_t>::Serialize(stream, static_cast<uint16_t>(count));
}

void Proxy<std::string>::Serialize(Payload& stream, std::string_view text)
{
    const auto units = ToUtf16(text);
    SerializeCount(stream, units.size());
    for (const auto unit : units)
        Proxy<char16_t>::Serialize(stream, unit);
}

std::string Proxy<std::string>::Deserialize(PayloadReader& stream)
{
    std::u16string units(stream.Read<uint16_t>(), 0);
    for (auto unit = units.begin(); unit != units.end() && stream.BytesLeft() > 0; ++unit)
        *unit = stream.Read<char16_t>();
    return FromUtf16(units);
}
