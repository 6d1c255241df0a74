#include "engine/http/HttpReply.h"

#include <strings.h>

std::optional<std::string> HttpReply::Header(const std::string& name) const
{
    for (const auto& [each, value] : Headers)
        if (strcasecmp(each.c_str(), name.c_str()) == 0)
            return value;
    return std::nullopt;
}
