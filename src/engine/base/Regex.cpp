#include "engine/base/Regex.h"

#include "engine/base/Errors.h"

#define PCRE2_CODE_UNIT_WIDTH 8
#include <pcre2.h>

// Enough for long texts, and still done within a frame when a pattern goes astray.
static constexpr uint32_t MOST_STEPS = 200'000;
static constexpr uint32_t MOST_MEMORY_KB = 4096;

/// Marks a hyphen right after \w and its like as plain. Patterns in use have them ([\w-.]), and the library refuses
/// to guess that no range is meant.
static std::string WithPlainHyphens(std::string_view pattern)
{
    constexpr std::string_view CLASSES = "wWdDsS";
    std::string result;
    for (std::size_t i = 0; i < pattern.size(); ++i)
    {
        result += pattern[i];
        if (pattern[i] != '\\' || i + 1 == pattern.size())
            continue;
        result += pattern[++i];
        if (CLASSES.find(pattern[i]) != CLASSES.npos && i + 1 < pattern.size() && pattern[i + 1] == '-')
            result += '\\';
    }
    return result;
}

Regex::Regex(std::string_view pattern)
{
    const auto text = WithPlainHyphens(pattern);
    int error = 0;
    std::size_t position = 0;
    auto* const code = pcre2_compile(reinterpret_cast<PCRE2_SPTR>(text.data()), text.size(),
                                     PCRE2_UCP | PCRE2_MATCH_INVALID_UTF, &error, &position, nullptr);
    if (!code)
    {
        char reason[256] = {};
        pcre2_get_error_message(error, reinterpret_cast<PCRE2_UCHAR*>(reason), sizeof(reason));
        throw ParseError("The pattern \"" + std::string(pattern) + "\" can't be read: " + reason);
    }
    m_Code.reset(code, pcre2_code_free);
}

std::optional<std::string_view> Regex::Find(std::string_view text) const
{
    const auto* const code = static_cast<const pcre2_code*>(m_Code.get());
    const std::unique_ptr<pcre2_match_context, void (*)(pcre2_match_context*)> limits(
        pcre2_match_context_create(nullptr), pcre2_match_context_free);
    pcre2_set_match_limit(limits.get(), MOST_STEPS);
    pcre2_set_heap_limit(limits.get(), MOST_MEMORY_KB);
    const std::unique_ptr<pcre2_match_data, void (*)(pcre2_match_data*)> match(pcre2_match_data_create(1, nullptr),
                                                                               pcre2_match_data_free);

    const int result =
        pcre2_match(code, reinterpret_cast<PCRE2_SPTR>(text.data()), text.size(), 0, 0, match.get(), limits.get());
    if (result < 0)
        return {};
    const auto* const ends = pcre2_get_ovector_pointer(match.get());
    return text.substr(ends[0], ends[1] - ends[0]);
}
