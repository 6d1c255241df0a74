#pragma once

#include "engine/base/Event.h"
#include "engine/base/TypeOf.h"
#include "web/client/WebClient.h"

/// Sends the requests that the endpoints of the web API are made of. In an address, a name in braces stands for the
/// part that is given under it; {token} and {own} are the session's token and player.
class WebApi
{
public:
    using Parts = std::initializer_list<std::pair<std::string_view, std::string_view>>;

    /// Fills an address in. Whatever a part holds, it stays one segment of the path or one value of the query.
    static std::string Fill(std::string_view address, Parts parts);

    /// Raised when the service no longer knows the session, as after a login on another device.
    static inline Event<> OnSessionEnded;

    /// Raised when a change has failed: what the service holds may differ from what the game shows.
    static inline Event<> OnChangeFailed;

    /// How many changes have been sent, and whether one of them is unanswered.
    static int ChangeCount() { return s_ChangeCount; }
    static bool IsChanging() { return s_AnswerCount < s_ChangeCount; }

    /// Fetches what is at an endpoint.
    template <class T>
    static void Get(std::string_view address, Parts parts, std::function<void(T)> onSuccess, OnWebError onError)
    {
        Send(address, parts, {}, std::move(onSuccess), WatchSession(std::move(onError)));
    }

    /// Changes what the player has, by a form.
    template <class T>
    static void Post(std::string_view address, Parts parts, HttpFields form, std::function<void(T)> onSuccess,
                     OnWebError onError)
    {
        const auto onDone = [onSuccess = std::move(onSuccess)](T reply) {
            ++s_AnswerCount;
            if (onSuccess)
                onSuccess(std::move(reply));
        };
        Send<T>(address, parts, std::move(form), onDone, WatchChange(WatchSession(std::move(onError))));
        ++s_ChangeCount;
    }

    /// Asks something by a form, as the login does.
    template <class T>
    static void Ask(std::string_view address, Parts parts, HttpFields form, std::function<void(T)> onSuccess,
                    OnWebError onError)
    {
        Send(address, parts, std::move(form), std::move(onSuccess), std::move(onError));
    }

private:
    /// Tell of an error what follows from it, besides telling the caller.
    static OnWebError WatchSession(OnWebError onError);
    static OnWebError WatchChange(OnWebError onError);

    template <class T>
    static void Send(std::string_view address, Parts parts, std::optional<HttpFields> form,
                     std::function<void(T)> onSuccess, OnWebError onError)
    {
        WebClient::Instance()->MakeRequest(WebClient::BaseUrl() + Fill(address, parts), std::move(onSuccess),
                                           std::move(onError), std::move(form));
    }

    static inline int s_ChangeCount = 0;
    static inline int s_AnswerCount = 0;
};
