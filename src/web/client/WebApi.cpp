#include "web/client/WebApi.h"

#include "engine/http/PercentEncoding.h"
#include "engine/scene/Time.h"
#include "web/cache/GameDataManager.h"

std::vector<WebApi::Change> WebApi::s_Doubts;

static std::string_view FindPart(std::string_view name, const WebApi::Parts& parts)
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

/// Whether a change that ended like this may have been made: nobody has refused it.
static bool IsUnanswered(const WebRequestError& error)
{
    const auto status = error.HttpStatusCode;
    return status < HttpStatusCode::BadRequest || status == HttpStatusCode::BadGateway ||
           status == HttpStatusCode::GatewayTimeout;
}

void WebApi::Begin(Change change)
{
    const auto onError = [change, begun = Time::Now](const WebRequestError& error) mutable {
        ++s_EndCount;
        const bool isInDoubt = change.Error.IsInDoubt || IsUnanswered(error); // a refusal may be due to the first try
        change.Error = error;
        change.Error.IsInDoubt = isInDoubt;
        if (change.Error.IsInDoubt)
            s_Doubts.push_back(change);
        else
            change.OnError(error);
        OnStale(static_cast<float>(Time::Now - begun)); // as long again
    };
    change.Send(onError);
    ++s_ChangeCount;
}

void WebApi::NoteAnswer(int number)
{
    if (number < s_LastAnswered)
        OnStale(0); // the balances that it brought were old
    s_LastAnswered = std::max(s_LastAnswered, number);
}

bool WebApi::SendAgain()
{
    const auto known = std::ranges::stable_partition(s_Doubts, std::not_fn(&Change::CanRepeat));
    std::vector<Change> repeated(known.begin(), known.end());
    s_Doubts.erase(known.begin(), known.end());
    for (auto& change : repeated)
    {
        change.CanRepeat = false;
        Begin(change);
    }
    return !repeated.empty();
}

void WebApi::EndDoubts()
{
    for (const auto& change : std::exchange(s_Doubts, {}))
        change.OnError(change.Error);
}

std::string WebApi::Fill(std::string_view address, const Parts& parts)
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
