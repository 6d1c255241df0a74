#include "server/web/Call.h"

#include <charconv>

std::string Call::Get(std::string_view name) const
{
    const auto found = Fields.find(name);
    return found == Fields.end() ? "" : found->second;
}

int Call::GetNumber(std::string_view name) const
{
    const auto text = Get(name);
    int number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || end != text.data() + text.size())
        throw Refusal(HttpStatusCode::BadRequest, "'" + text + "' is no number for " + std::string(name));
    return number;
}
