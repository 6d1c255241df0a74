#pragma once

#include <algorithm>
#include <array>
#include <bit>
#include <cstdint>
#include <span>

static_assert(std::endian::native == std::endian::little, "Numbers travel as these machines hold them");

/// Takes numbers from the start of a payload on. Past its end, a single byte reads as 255 and all else as zeros.
class PayloadReader
{
public:
    explicit PayloadReader(std::span<const uint8_t> payload) : m_Rest(payload) {}

    /// How many bytes are left.
    std::size_t BytesLeft() const { return m_Rest.size(); }

    /// Takes the next number.
    template <class T> T Read()
    {
        std::array<uint8_t, sizeof(T)> bytes{};
        if (m_Rest.size() >= sizeof(T))
        {
            std::copy_n(m_Rest.begin(), sizeof(T), bytes.begin());
            m_Rest = m_Rest.subspan(sizeof(T));
            return std::bit_cast<T>(bytes);
        }
        if (sizeof(T) == 1)
            return static_cast<T>(255);
        std::ranges::copy(m_Rest, bytes.begin());
        m_Rest = {};
        return std::bit_cast<T>(bytes);
    }

private:
    std::span<const uint8_t> m_Rest;
};
