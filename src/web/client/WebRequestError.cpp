#include "web/client/WebRequestError.h"

#include "core/text/LocalisationManager.h"
#include "engine/base/Format.h"

static std::string Describe(const WebRequestError& error, const std::string& url)
{
    return Format("{0}\n{1} [Status:{2}]", error.Message, url, error.HttpStatusCode);
}

/// Where the parameters begin; an address that begins with a "?" counts as one without them.
static std::size_t FindParameters(const std::string& url)
{
    const auto mark = url.find('?');
    return mark == 0 ? url.npos : mark;
}

std::string WebRequestError::ToString() const
{
    return Describe(*this, GetUrlBase());
}

std::string WebRequestError::Explain(std::string failure) const
{
    if (IsInDoubt)
        return LocalisationManager::Get("global.no_answer");
    return failure.empty() ? ToString() : failure;
}

std::string WebRequestError::ToStringDetailed() const
{
    return Describe(*this, Url);
}

std::string WebRequestError::GetUrlBase() const
{
    return Url.substr(0, FindParameters(Url));
}

std::string WebRequestError::GetUrlParameters() const
{
    return Url.substr(std::min(FindParameters(Url), Url.size()));
}

OnWebError UnlessMade(std::function<bool()> isMade, std::function<void()> onMade, OnWebError onError)
{
    return [=](const WebRequestError& error) {
        const bool isDone = error.IsInDoubt && isMade();
        isDone ? onMade() : onError(error);
    };
}
