#include "engine/base/Base64.h"

#include <sodium.h>

static constexpr int VARIANT = sodium_base64_VARIANT_ORIGINAL;

std::string ToBase64(std::span<const uint8_t> bytes)
{
    std::string text(sodium_base64_ENCODED_LEN(bytes.size(), VARIANT), '\0');
    sodium_bin2base64(text.data(), text.size(), bytes.data(), bytes.size(), VARIANT);
    text.pop_back(); // the end mark
    return text;
}

std::optional<std::vector<uint8_t>> FromBase64(std::string_view text)
{
    if (text.empty())
        return std::vector<uint8_t>();
    std::vector<uint8_t> bytes(text.size());
    std::size_t size = 0;
    const char* end = nullptr;
    const int result =
        sodium_base642bin(bytes.data(), bytes.size(), text.data(), text.size(), nullptr, &size, &end, VARIANT);
    if (result != 0 || end != text.data() + text.size())
        return {};
    bytes.resize(size);
    return bytes;
}
