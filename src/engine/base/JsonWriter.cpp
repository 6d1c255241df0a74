/*
 * Turns a value into JSON by following its Type description: Write picks the form by kind, and
 * optionals, lists, maps and records call it again for their parts, so nested data becomes
 * recursion. Everything is appended to m_Text, and several steps look back at that text to decide
 * what comes next. A kind without a JSON form ends the walk with NotSupported.
 */
#include "engine/base/JsonWriter.h"

#include <boost/json/serialize.hpp>
#include <charconv>
#include <cmath>

static std::string Quote(std::string_view text)
{
    return boost::json::serialize(boost::json::string_view(text.data(), text.size()));
}

static std::string IntegerText(const Type& type, const void* value)
{
    const auto number = ReadInteger(type, value);
    // An unsigned number above the range of int64_t arrives negative; the cast restores it, so -1
    // is written as 18446744073709551615.
    return type.IsSigned ? std::to_string(number) : std::to_string(static_cast<uint64_t>(number));
}

/// The shortest text that reads back as the same number.
template <class Number> static std::string DecimalText(Number number)
{
    if (!std::isfinite(number))
        return "null"; // JSON has no other word for them
    // The shortest form of a double takes at most 24 characters, as in -2.2250738585072014e-308,
    // so the conversion can't run out of room.
    std::array<char, 32> text;
    return {text.data(), std::to_chars(text.begin(), text.end(), number).ptr};
}

void JsonWriter::Write(const Type& type, void* value)
{
    switch (type.Is)
    {
    case Type::Kind::Bool:
        m_Text += *static_cast<bool*>(value) ? "true" : "false";
        break;
    case Type::Kind::Integer:
        m_Text += IntegerText(type, value);
        break;
    case Type::Kind::Decimal:
        // A float is converted as a float: 0.1f gives 0.1, while widened to double it would give
        // 0.10000000149011612.
        m_Text += type.Size == sizeof(float) ? DecimalText(*static_cast<float*>(value))
                                             : DecimalText(*static_cast<double*>(value));
        break;
    case Type::Kind::Text:
        m_Text += Quote(*static_cast<std::string*>(value));
        break;
    case Type::Kind::Enumeration:
        m_Text += m_Form == JsonForm::Own ? IntegerText(type, value)
                                          : Quote(FindEnumName(type.Entries, ReadInteger(type, value)));
        break;
    case Type::Kind::Scalar:
        m_Text += Quote(type.ToText(value));
        break;
    case Type::Kind::Optional:
        return WriteOptional(type, value);
    case Type::Kind::List:
        return WriteList(type, value);
    case Type::Kind::Map:
        return WriteMap(type, value);
    case Type::Kind::Record:
        return WriteRecord(type, value);
    default:
        throw NotSupported("JSON has no form for " + std::string(type.Name));
    }
}

void JsonWriter::WriteOptional(const Type& type, void* value)
{
    const auto start = m_Text.size();
    type.Each(value, [&](const void*, void* element) { Write(type.Element(), element); });
    // Write adds at least one character for a value, so an unchanged length means that the
    // optional was empty.
    if (m_Text.size() == start)
        m_Text += m_Form == JsonForm::Own && type.Element().Is == Type::Kind::Text ? "\"\"" : "null";
}

void JsonWriter::WriteList(const Type& type, void* value)
{
    m_Text += '[';
    type.Each(value, [&](const void*, void* element) {
        Write(type.Element(), element);
        m_Text += ',';
    });
    Close(']');
}

void JsonWriter::WriteMap(const Type& type, void* value)
{
    m_Text += '{';
    type.Each(value, [&](const void* key, void* element) {
        WriteKey(type.Key(), const_cast<void*>(key));
        Write(type.Element(), element);
        m_Text += ',';
    });
    Close('}');
}

/// Writes the key of an entry, which is a text whatever its type.
void JsonWriter::WriteKey(const Type& type, void* key)
{
    const auto start = m_Text.size();
    Write(type, key);
    // A text key comes quoted already; a number such as 5 gets its quotes here and becomes "5".
    if (m_Text[start] != '"')
        m_Text.insert(start, 1, '"') += '"';
    m_Text += ':';
}

void JsonWriter::WriteRecord(const Type& type, void* value)
{
    m_Text += '{';
    const auto& keys = m_Keys.Of(type);
    // Key i belongs to field i, so both lists must keep the same order.
    for (std::size_t i = 0; i < keys.size(); ++i)
    {
        m_Text += '"' + keys[i] + "\":";
        Write(type.Fields[i].Holds(), type.Fields[i].Address(value));
        m_Text += ',';
    }
    Close('}');
}

/// Ends a list or object in place of the comma behind its last part.
void JsonWriter::Close(char end)
{
    // Turns [1,2, into [1,2] and leaves the [ of an empty list alone. A comma inside a text isn't
    // mistaken for a separator, since a written text ends in a quote.
    if (m_Text.back() == ',')
        m_Text.pop_back();
    m_Text += end;
}
