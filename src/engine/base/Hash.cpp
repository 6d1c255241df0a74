#include "engine/base/Hash.h"

#include "engine/base/Utf.h"

#include <array>
#include <sodium.h>

std::string Sha256(std::string_view text)
{
    std::array<uint8_t, crypto_hash_sha256_BYTES> hash;
    crypto_hash_sha256(hash.data(), reinterpret_cast<const uint8_t*>(text.data()), text.size());
    return ToHex(hash);
}

int32_t HashText(std::string_view text)
{
    uint32_t hash = 0;
    for (const char16_t unit : ToUtf16(text))
        hash = hash * 31 + unit;
    return static_cast<int32_t>(hash);
}

std::string ToHex(std::span<const uint8_t> bytes)
{
    std::string text(bytes.size() * 2 + 1, '\0');
    sodium_bin2hex(text.data(), text.size(), bytes.data(), bytes.size());
    text.pop_back(); // the end mark
    return text;
}
