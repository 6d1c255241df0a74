#pragma once

#include <span>
#include <string>
#include <string_view>
#include <utility>

/// A text as one segment of an address's path or one value of its query, whatever characters it has.
std::string PercentEncode(std::string_view text);

/// The body of a form with these fields, in their order.
std::string EncodeForm(std::span<const std::pair<std::string, std::string>> fields);
