#include "web/client/WebApi.h"

#include "engine/http/PercentEncoding.h"
#include "web/cache/GameDataManager.h"
#include "web/client/WebRequestError.h"

static std::string_view FindPart(std::string_view name, WebApi::Parts parts)
{
    if (name == "token")
        return GameDataManager::SessionToken;
    if (name == "own")
        return GameDataManager::PlayerId;
    const auto part = std::ranges::find(parts, name, [](const auto& each) { return each.first; });
    if (part == parts.end())
        throw MissingKey("An address has no part \"" + std::string(name) + "\"");
    return part->second;
}

OnWebError WebApi::WatchSession(OnWebError onError)
{
    return [onError, session = GameDataManager::SessionToken](const WebRequestError& error) {
        if (onError)
            onError(error);
        if (error.HttpStatusCode == HttpStatusCode::Unauthorized && session == GameDataManager::SessionToken)
            OnSessionEnded();
    };
}

OnWebError WebApi::WatchChange(OnWebError onError)
{
    return [onError](WebRequestError error) {
        ++s_AnswerCount;
        error.IsInDoubt = error.HttpStatusCode < HttpStatusCode::BadRequest; // nobody has refused it
        onError(error);
        OnChangeFailed();
    };
}

std::string WebApi::Fill(std::string_view address, Parts parts)
{
    std::string filled;
    for (auto brace = address.find('{'); brace != address.npos; brace = address.find('{'))
    {
        const auto end = address.find('}', brace);
        filled += address.substr(0, brace);
        filled += PercentEncode(FindPart(address.substr(brace + 1, end - brace - 1), parts));
        address.remove_prefix(end + 1);
    }
    return filled += address;
}
