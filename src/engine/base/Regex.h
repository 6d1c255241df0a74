#pragma once

#include <memory>
#include <optional>
#include <string_view>

/// A regular expression that counts whole characters and knows the letters and digits of all scripts.
class Regex
{
public:
    /// Reads a pattern; a bad one raises ParseError.
    explicit Regex(std::string_view pattern);

    /// The first stretch of the text that matches, or none. A search that would take too long finds nothing.
    std::optional<std::string_view> Find(std::string_view text) const;

    /// Whether any stretch of the text matches.
    bool Matches(std::string_view text) const { return Find(text).has_value(); }

private:
    std::shared_ptr<const void> m_Code;
};
