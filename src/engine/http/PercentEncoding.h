#pragma once

#include <span>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

/// A text as one segment of an address's path or one value of its query, whatever characters it has.
std::string PercentEncode(std::string_view text);

/// What a part of an address stood for before it was encoded.
std::string PercentDecode(std::string_view text);

/// The body of a form with these fields, in their order.
std::string EncodeForm(std::span<const std::pair<std::string, std::string>> fields);

/// The fields of a form's body, in their order.
std::vector<std::pair<std::string, std::string>> DecodeForm(std::string_view form);
