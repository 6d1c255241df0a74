#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>

/// The SHA-256 hash of a text's bytes, in 64 lower-case hexadecimal digits.
std::string Sha256(std::string_view text);

/// The 32-bit hash that stands for a text on the wire and in animators, such as the id of a prop.
int32_t HashText(std::string_view text);

/// Bytes as lower-case hexadecimal digits, two each.
std::string ToHex(std::span<const uint8_t> bytes);
