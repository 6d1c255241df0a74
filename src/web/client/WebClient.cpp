#include "web/client/WebClient.h"

#include "core/settings/Settings.h"
#include "engine/base/Format.h"
#include "engine/base/Json.h"
#include "engine/base/Utf.h"
#include "engine/http/Http.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "web/client/WebApi.h"
#include "web/client/WebRequestError.h"
#include "web/records/RecordKeys.h"
#include "web/records/Session.h"

static constexpr int FIRST_ERROR_STATUS = 400;
static constexpr int JPEG_QUALITY = 75;
static constexpr std::chrono::seconds LAST_PATIENCE(2);

static bool HasFailed(const HttpReply& reply)
{
    return !reply.Error.empty() || reply.Status >= FIRST_ERROR_STATUS;
}

static WebRequestError MakeError(const HttpRequest& request, std::string message)
{
    return {request.Url, std::move(message), static_cast<HttpStatusCode>(request.Reply().Status)};
}

static void Report(const WebRequestError& error, const OnWebError& onError)
{
    if (onError)
        onError(error);
}

/// The full name of what a reply should hold, such as Velunor.Api.Models.Profile.
static std::string NameOf(const Type& type)
{
    return ReplaceAll(std::string(type.Element ? type.Element().Name : type.Name), "::", ".");
}

/// Reads the value that a reply holds; when it holds none, the result says why.
static std::optional<std::string> ReadReply(const HttpReply& reply, const Type& type, void* value)
{
    if (HasFailed(reply))
        return reply.Error;
    if (reply.Body.empty())
        return "WebRequest reponse was null.";
    if (!ReadJson(reply.Body, type, value, RECORD_KEYS, JsonForm::Web))
        return Format("Failed to deserialize to {0} type object.", NameOf(type));
    return {};
}

Task WebClient::StartWebRequest(std::string url, std::optional<HttpFields> postData, const Type& type,
                                std::function<void(void*)> onSuccess, OnWebError onError)
{
    const auto request = postData ? Http::Post(url, *postData) : Http::Get(url);
    float elapsed = 0;
    while (!request->IsDone())
    {
        elapsed += Time::Delta;
        if (elapsed > Settings::Global()->ClientAPITimeout)
            request->Abort();
        co_await EndOfFrame();
    }

    const auto& reply = request->Reply();
    Log::Info(Format("[WebClient.WebRequest] Request to {0} took {1:N2}s (Response:{2}, Error:{3})",
                     WebRequestError{url}.GetUrlBase(), elapsed, reply.Status, reply.Error));
    const auto value = type.Make();
    if (const auto problem = ReadReply(reply, type, value.get()))
        Report(MakeError(*request, *problem), onError);
    else
        onSuccess(value.get());
}

namespace
{
constexpr auto LOG = "log"; ///< the one type of file that may be empty

/// A file on its way to the store.
struct Upload
{
    std::string FileName;
    std::string Type; ///< by which the web API chooses its place
    std::string ContentType;
    std::string File;
    bool LogsErrors;
    bool LogsReply;
};
}

/// Asks the web API for an address that takes the file, and puts it there.
static Task StartUpload(Upload upload, std::function<void()> onSuccess, OnWebError onError)
{
    const auto address = WebApi::Fill("/sign_s3/sign_s3?file_name={name}&type={type}",
                                      {{"name", upload.FileName}, {"type", upload.Type}});
    const auto signing = Http::Get(WebClient::BaseUrl() + address);
    while (!signing->IsDone())
        co_await EndOfFrame();

    Models::S3SignResponse place;
    const auto problem = ReadReply(signing->Reply(), TypeOf<Models::S3SignResponse>(), &place);
    if (problem && upload.LogsErrors)
        Log::Error(MakeError(*signing, *problem).ToString());
    if (problem || Models::IsEmpty(place.SignedRequest) || (upload.File.empty() && upload.Type != LOG))
        co_return Report({signing->Url, "Error signing the image", HttpStatusCode::NotFound}, onError);

    const HttpFields headers{{"Content-Type", upload.ContentType}, {"x-amz-acl", "public-read"}};
    const auto storing = Http::Put(*place.SignedRequest, std::move(upload.File), headers);
    while (!storing->IsDone())
        co_await EndOfFrame();

    const auto& reply = storing->Reply();
    const auto error = MakeError(*storing, reply.Error);
    if (HasFailed(reply) && upload.LogsErrors)
        Log::Error(error.ToString());
    if (HasFailed(reply))
        co_return Report(error, onError);
    if (upload.LogsReply)
        Log::Info(reply.Body);
    if (onSuccess)
        onSuccess();
}

void WebClient::OnDestroy()
{
    MonoSingleton::OnDestroy();
    Http::DeliverResults(LAST_PATIENCE); // what the screens have sent as the game ended would be aborted
}

void WebClient::UploadImage(const std::string& fileName, const Picture& image, bool isScreenshot,
                            std::function<void()> onSuccess, OnWebError onError)
{
    const auto jpeg = image.Pixels.empty() ? std::string() : image.ToJpeg(JPEG_QUALITY);
    StartTask(StartUpload(
        {fileName, isScreenshot ? "screenshot" : "profile", "image/jpeg", jpeg, m_IsDebugMode, m_IsDebugMode},
        onSuccess, onError));
}

void WebClient::UploadText(const std::string& fileName, const std::string& textBody, std::function<void()> onSuccess,
                           OnWebError onError)
{
    StartTask(StartUpload({fileName, LOG, "text/plain", textBody, true, false}, onSuccess, onError));
}

bool WebClient::IsHookSet(const std::string& webHook)
{
    return !Settings::Deployment()->WebHookUrl.empty() && !webHook.empty();
}

static Task StartPostToSlack(std::string webHook, std::string payload,
                             std::function<void(const std::string&)> onCompleted)
{
    const auto service = Settings::Deployment()->WebHookUrl + "/services/";
    const bool isSet = WebClient::IsHookSet(webHook);
    const auto request = Http::Post(isSet ? service + webHook : "", {{"payload", payload}}); // "" fails unsent
    while (!request->IsDone())
        co_await EndOfFrame();

    const auto& reply = request->Reply();
    std::string result = WebClient::POSTED;
    if (HasFailed(reply))
    {
        result = !isSet ? WebClient::NO_HOOK : reply.Body.empty() ? reply.Error : reply.Body;
        Log::Error(Format("{0}, failed with the error {1}.", service,
                          ReplaceAll(result, webHook, "..."))); // a page about an error may repeat the address
    }
    else
        Log::Info(Format("[PostToSlack] {0} returned {1}bytes.", service, reply.BytesReceived));
    if (onCompleted)
        onCompleted(result);
}

void WebClient::PostToSlack(const std::string& webHook, const SlackMessage& message,
                            std::function<void(const std::string&)> onCompleted)
{
    StartTask(StartPostToSlack(webHook, WriteWebJson(message, RECORD_KEYS), onCompleted));
}

COMPONENT(WebClient)
