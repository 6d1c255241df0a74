#pragma once

#include <algorithm>
#include <array>
#include <bit>
#include <cstdint>
#include <cstring>
#include <span>
#include <utility>

static_assert(std::endian::native == std::endian::little, "Numbers travel as these machines hold them");

/// Takes numbers from the start of a payload on. Past its end, a single byte reads as 255 and all else as zeros.
class PayloadReader
{
public:
    explicit PayloadReader(std::span<const uint8_t> payload) : m_Next(payload.data()), m_End(m_Next + payload.size()) {}

    /// How many bytes are left.
    std::size_t BytesLeft() const { return m_End - m_Next; }

    /// Takes the next number.
    template <class T> T Read()
    {
        if (BytesLeft() < sizeof(T)) [[unlikely]]
            return Padded<T>(std::exchange(m_Next, m_End), m_End);
        T number;
        std::memcpy(&number, m_Next, sizeof(T));
        m_Next += sizeof(T);
        return number;
    }

private:
    /// Apart from the reader, which can then stay in registers.
    template <class T> [[gnu::noinline]] static T Padded(const uint8_t* rest, const uint8_t* end)
    {
        std::array<uint8_t, sizeof(T)> bytes{sizeof(T) == 1 ? 255 : 0};
        std::copy(rest, end, bytes.begin());
        return std::bit_cast<T>(bytes);
    }

    const uint8_t* m_Next;
    const uint8_t* m_End;
};
