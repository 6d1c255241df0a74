#pragma once

#include "engine/base/Event.h"
#include "engine/base/Json.h"
#include "web/client/WebClient.h"
#include "web/client/WebRequestError.h"
#include "web/records/RecordKeys.h"

/// Sends the requests that the endpoints of the web API are made of. In an address, a name in braces stands for the
/// part that is given under it; {token} and {own} are the session's token and player.
///
/// A change that goes unanswered may have been made all the same. Its caller hears of that only when somebody has asked
/// the service what the player has by now, so nothing is paid for twice, and he can tell by it whether it has worked.
class WebApi
{
public:
    using Parts = HttpFields;

    /// Fills an address in. Whatever a part holds, it stays one segment of the path or one value of the query.
    static std::string Fill(std::string_view address, const Parts& parts);

    /// Raised when the service no longer knows the session, as after a login on another device.
    static inline Event<> OnSessionEnded;

    /// Raised when what the service holds may differ from what the game shows: a change has failed, answers have
    /// overtaken each other, or the game has fetched something while a change was on its way. It tells for how many
    /// seconds a service that is late may still be at work on the change.
    static inline Event<float> OnStale;

    /// How many changes have been sent, and whether one of them is on its way.
    static int ChangeCount() { return s_ChangeCount; }
    static bool IsChanging() { return s_EndCount < s_ChangeCount; }

    /// Whether a change went unanswered, and its caller waits to be told.
    static bool IsInDoubt() { return !s_Doubts.empty(); }

    /// Makes the unanswered changes again that say what they brought, each once, and tells whether there were any.
    static bool SendAgain();

    /// Tells the callers of all unanswered changes; what the game shows must be what the service holds.
    static void EndDoubts();

    /// Fetches what is at an endpoint.
    template <class T>
    static void Get(std::string_view address, const Parts& parts, std::function<void(T)> onSuccess, OnWebError onError)
    {
        Send(address, parts, {}, std::move(onSuccess), WatchSession(std::move(onError)));
    }

    /// Changes what the player has, by a form.
    template <class T>
    static void Post(std::string_view address, const Parts& parts, HttpFields form, std::function<void(T)> onSuccess,
                     OnWebError onError)
    {
        Begin({MakeChange(address, parts, std::move(form), std::move(onSuccess)), WatchSession(std::move(onError))});
    }

    /// The same for a change that the service makes once, however often it is asked, and each time tells what it
    /// brought.
    template <class T>
    static void PostOnce(std::string_view address, const Parts& parts, HttpFields form,
                         std::function<void(T)> onSuccess, OnWebError onError)
    {
        Begin({MakeChange(address, parts, std::move(form), std::move(onSuccess)), WatchSession(std::move(onError)),
               true});
    }

    /// Asks something by a form, as the login does.
    template <class T>
    static void Ask(std::string_view address, const Parts& parts, HttpFields form, std::function<void(T)> onSuccess,
                    OnWebError onError)
    {
        Send(address, parts, std::move(form), std::move(onSuccess), WatchSession(std::move(onError)));
    }

private:
    /// A change that was sent.
    struct Change
    {
        std::function<void(OnWebError)> Send;
        OnWebError OnError;
        bool CanRepeat = false;
        WebRequestError Error{}; ///< why it went unanswered
    };

    /// Calls back, and also tells when the session has ended.
    static OnWebError WatchSession(OnWebError onError);

    static void Begin(Change change);

    /// Notes that the game has taken the answer to a change, and tells if that to a later one was quicker.
    static void NoteAnswer(int number);

    /// Whether a reply is a record that holds nothing, which is as good as none.
    template <class T> static bool IsVoid(const T& reply)
    {
        if constexpr (requires { typename T::element_type; })
            return !reply || WriteWebJson(*reply, RECORD_KEYS) == WriteWebJson(typename T::element_type(), RECORD_KEYS);
        return false;
    }

    template <class T>
    static std::function<void(OnWebError)> MakeChange(std::string_view address, const Parts& parts, HttpFields form,
                                                      std::function<void(T)> onSuccess)
    {
        return [=, address = std::string(address)](const OnWebError& onError) {
            const auto url = WebClient::BaseUrl() + Fill(address, parts); // the player may have logged in anew by now
            const auto onReply = [=, number = s_ChangeCount](T reply) {
                if (IsVoid(reply))
                    return onError({url, "The reply says nothing", HttpStatusCode::OK});
                ++s_EndCount;
                if (onSuccess)
                    onSuccess(std::move(reply));
                NoteAnswer(number);
            };
            WebClient::Instance()->MakeRequest<T>(url, onReply, onError, form);
        };
    }

    template <class T>
    static void Send(std::string_view address, const Parts& parts, std::optional<HttpFields> form,
                     std::function<void(T)> onSuccess, OnWebError onError)
    {
        WebClient::Instance()->MakeRequest(WebClient::BaseUrl() + Fill(address, parts), std::move(onSuccess),
                                           std::move(onError), std::move(form));
    }

    static inline int s_ChangeCount = 0;
    static inline int s_EndCount = 0;     ///< of those that were answered or have failed
    static inline int s_LastAnswered = 0; ///< the number of the latest change that was made
    static std::vector<Change> s_Doubts;
};
