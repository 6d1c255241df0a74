#include "engine/realtime/Message.h"

#include <bit>
#include <cstring>

namespace Realtime
{
static_assert(std::endian::native == std::endian::little, "numbers travel as they lie in memory");

// A value travels as the place of its kind in the list of kinds, then its content. Texts, bytes, lists and tables begin
// with their size, in 32 bits.

namespace
{

constexpr int DEEPEST = 16; // tables and lists within each other, far more than any honest message has

class Writer
{
public:
    template <class T>
    requires std::is_arithmetic_v<T>
    void Write(T number)
    {
        const auto* bytes = reinterpret_cast<const uint8_t*>(&number);
        Out.insert(Out.end(), bytes, bytes + sizeof(number));
    }

    void Write(const Value& value)
    {
        Write(static_cast<uint8_t>(value.index()));
        std::visit([this](const auto& content) { Write(content); }, value);
    }

    void Write(std::monostate) {}
    void Write(const std::string& text) { WriteAll(text); }
    void Write(const Bytes& bytes) { WriteAll(bytes); }

    void Write(const ValueList& list)
    {
        Write(static_cast<uint32_t>(list.size()));
        for (const auto& value : list)
            Write(value);
    }

    template <class Key> void Write(const Table<Key>& table)
    {
        Write(static_cast<uint32_t>(table.size()));
        for (const auto& [key, value] : table)
        {
            Write(key);
            Write(value);
        }
    }

    Bytes Out;

private:
    void WriteAll(const auto& bytes)
    {
        Write(static_cast<uint32_t>(bytes.size()));
        Out.insert(Out.end(), bytes.begin(), bytes.end());
    }
};

/// Reads what may be anything: past the end all reads as nothing, and the reader remembers it. Sizes are believed only
/// as far as bytes are left.
class Reader
{
public:
    explicit Reader(std::span<const uint8_t> bytes) : m_Left(bytes) {}

    template <class T>
    requires std::is_arithmetic_v<T>
    void Read(T& number)
    {
        if (const auto bytes = Take(sizeof(number)); !bytes.empty())
            std::memcpy(&number, bytes.data(), sizeof(number));
    }

    void Read(bool& flag) { flag = ReadNumber<uint8_t>() != 0; }

    void Read(Value& value)
    {
        const auto kind = ReadNumber<uint8_t>();
        if (++m_Depth > DEEPEST)
            Fail();
        else
            ReadKind(kind, value, std::make_index_sequence<std::variant_size_v<AnyValue>>());
        --m_Depth;
    }

    void Read(std::monostate&) {}
    void Read(std::string& text) { ReadAll(text); }
    void Read(Bytes& bytes) { ReadAll(bytes); }

    void Read(ValueList& list)
    {
        for (auto count = ReadNumber<uint32_t>(); count > 0 && !m_HasFailed; --count)
            Read(list.emplace_back());
    }

    template <class Key> void Read(Table<Key>& table)
    {
        for (auto count = ReadNumber<uint32_t>(); count > 0 && !m_HasFailed; --count)
        {
            Key key{};
            Read(key);
            Read(table[std::move(key)]);
        }
    }

    template <class T> T ReadNumber()
    {
        T number{};
        Read(number);
        return number;
    }

    /// Whether all that was read was there, and nothing else is.
    bool IsComplete() const { return !m_HasFailed && m_Left.empty(); }

private:
    template <std::size_t... i> void ReadKind(std::size_t kind, Value& value, std::index_sequence<i...>)
    {
        const bool isKnown = ((kind == i && (Read(value.emplace<i>()), true)) || ...);
        if (!isKnown)
            Fail();
    }

    void ReadAll(auto& target)
    {
        const auto bytes = Take(ReadNumber<uint32_t>());
        target.assign(bytes.begin(), bytes.end());
    }

    std::span<const uint8_t> Take(std::size_t count)
    {
        if (count > m_Left.size())
        {
            Fail();
            return {};
        }
        const auto bytes = m_Left.first(count);
        m_Left = m_Left.subspan(count);
        return bytes;
    }

    void Fail()
    {
        m_HasFailed = true;
        m_Left = {};
    }

    std::span<const uint8_t> m_Left;
    int m_Depth = 0;
    bool m_HasFailed = false;
};

}

Bytes Message::ToBytes() const
{
    Writer writer;
    writer.Write(static_cast<uint8_t>(Kind));
    writer.Write(Code);
    if (Kind == MessageKind::Response)
        writer.Write(ReturnCode);
    writer.Write(Parameters);
    return std::move(writer.Out);
}

std::optional<Message> Message::FromBytes(std::span<const uint8_t> bytes)
{
    Reader reader(bytes);
    Message message;
    message.Kind = static_cast<MessageKind>(reader.ReadNumber<uint8_t>());
    reader.Read(message.Code);
    if (message.Kind == MessageKind::Response)
        reader.Read(message.ReturnCode);
    reader.Read(message.Parameters);
    return reader.IsComplete() && message.Kind <= MessageKind::Clock ? std::optional(std::move(message)) : std::nullopt;
}
}
