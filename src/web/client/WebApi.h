#pragma once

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

    /// Fetches what is at an endpoint.
    template <class T>
    static void Get(std::string_view address, Parts parts, std::function<void(T)> onSuccess, OnWebError onError)
    {
        Send(address, parts, {}, std::move(onSuccess), std::move(onError));
    }

    /// Sends a form to an endpoint.
    template <class T>
    static void Post(std::string_view address, Parts parts, HttpFields form, std::function<void(T)> onSuccess,
                     OnWebError onError)
    {
        Send(address, parts, std::move(form), std::move(onSuccess), std::move(onError));
    }

private:
    template <class T>
    static void Send(std::string_view address, Parts parts, std::optional<HttpFields> form,
                     std::function<void(T)> onSuccess, OnWebError onError)
    {
        WebClient::Instance()->MakeRequest(WebClient::BaseUrl() + Fill(address, parts), std::move(onSuccess),
                                           std::move(onError), std::move(form));
    }
};
