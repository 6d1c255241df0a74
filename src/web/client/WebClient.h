#pragma once

#include "core/util/MonoSingleton.h"
#include "engine/base/Type.h"
#include "engine/http/HttpReply.h"
#include "web/client/PlayerRequests.h"
#include "web/client/ShopRequests.h"
#include "web/client/SlackMessage.h"
#include "web/client/SocialRequests.h"

/// The client of the game's web services, for the requests of its three bases and for uploads. Every call is one
/// request that goes out at once and isn't repeated. How it ended is told at the end of a later frame, by one of two
/// callbacks; either may be missing.
class WebClient : public MonoSingleton<WebClient>, public PlayerRequests, public ShopRequests, public SocialRequests
{
public:
    /// The address of the web API, without a "/" at the end; empty until the login sets it.
    static const std::string& BaseUrl() { return s_BaseUrl; }
    static void SetBaseUrl(std::string baseUrl) { s_BaseUrl = std::move(baseUrl); }

    /// Sends a form to an address, or fetches what is there when no form is given, and reads the reply as a T.
    template <class T>
    void MakeRequest(std::string url, std::function<void(T)> onSuccess, OnWebError onError,
                     std::optional<HttpFields> postData = {})
    {
        const auto take = [onSuccess = std::move(onSuccess)](void* reply) {
            if (onSuccess)
                onSuccess(std::move(*static_cast<T*>(reply)));
        };
        StartTask(StartWebRequest(std::move(url), std::move(postData), TypeOf<T>(), take, std::move(onError)));
    }

    /// Uploads a picture: what the screen showed, or else the player's profile picture.
    void UploadImage(const std::string& fileName, const Picture& image, bool isScreenshot,
                     std::function<void()> onSuccess = {}, OnWebError onError = {});

    /// Uploads a part of the log.
    void UploadText(const std::string& fileName, const std::string& textBody, std::function<void()> onSuccess = {},
                    OnWebError onError = {});

    /// The results of a post that has arrived, and of one that wasn't sent for want of a hook.
    static constexpr auto POSTED = "Success!";
    static constexpr auto NO_HOOK = "No web hook is set";

    /// Whether the deployment has a chat, and this token for it.
    static bool IsHookSet(const std::string& webHook);

    /// Posts a message to the chat of the developers, by the web hook with this token. The result is POSTED, or else
    /// tells what went wrong.
    void PostToSlack(const std::string& webHook, const SlackMessage& message,
                     std::function<void(const std::string& result)> onCompleted = {});

    DESCRIBE_AFTER(MonoSingleton, WebClient)

private:
    void OnDestroy() override;

    /// Sends the request, and hands over the address of the value that its reply holds.
    static Task StartWebRequest(std::string url, std::optional<HttpFields> postData, const Type& type,
                                std::function<void(void*)> onSuccess, OnWebError onError);

    static inline std::string s_BaseUrl;
};
