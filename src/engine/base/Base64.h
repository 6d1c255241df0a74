#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

/// Bytes as Base64 text, with padding and on one line.
std::string ToBase64(std::span<const uint8_t> bytes);

/// The bytes that a Base64 text says; none when it isn't one.
std::optional<std::vector<uint8_t>> FromBase64(std::string_view text);
