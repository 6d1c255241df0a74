#include "web/records/Session.h"

namespace Velunor::Api::Models
{
std::string AppConfig::Validate() const
{
    if (IsEmpty(Status))
        return "Status is null.";
    if (IsEmpty(ApiUrl))
        return "API URL is null.";
    if (IsEmpty(GameCloudAppId))
        return "Game Cloud App ID is null.";
    if (IsEmpty(ChatCloudAppId))
        return "Chat Cloud App ID is null.";
    return "";
}

ApiStatusType AppConfig::GetStatus() const
{
    if (Status == "ok")
        return ApiStatusType::Ok;
    if (Status == "maintenance")
        return ApiStatusType::Maintenance;
    if (Status == "deprecated")
        return ApiStatusType::Deprecated;
    return ApiStatusType::InvalidData;
}

std::string PlayerSession::Validate() const
{
    if (IsEmpty(PlayerId))
        return "PlayerId is null.";
    if (IsEmpty(SessionToken))
        return "SessionToken is null.";
    if (IsEmpty(PassKey))
        return "PassKey is null.";
    return "";
}
}
