#include "server/web/Call.h"

#include "engine/base/ParseNumber.h"

std::string Call::Get(std::string_view name) const
{
    const auto found = Fields.find(name);
    return found == Fields.end() ? "" : found->second;
}

int Call::GetNumber(std::string_view name) const
{
    const auto text = Get(name);
    const auto number = ParseNumber<int>(text);
    if (!number)
        throw Refusal(HttpStatusCode::BadRequest, "'" + text + "' is no number for " + std::string(name));
    return *number;
}
