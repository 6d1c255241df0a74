#include "profile/account/AccountLinks.h"

#include "core/reports/CrashReportingManager.h"
#include "core/settings/Settings.h"
#include "engine/device/Device.h"
#include "engine/http/PercentEncoding.h"
#include "ui/modals/ProgressModalUIViewController.h"
#include "web/cache/GameDataManager.h"
#include "web/client/WebApi.h"
#include "web/client/WebRequestError.h"
#include "web/records/Session.h"

static constexpr auto SIGN_ON = "/sso/discourse_login?player_id={own}&nonce={nonce}&session_token={token}";

static void Open(const std::string& address)
{
    if (!address.empty())
        Device::Current().OpenAddress(address);
}

static std::string DescribeGame()
{
    const auto& game = *Settings::Global();
    const auto& device = Device::Current();
    const auto profile = GameDataManager::Profile();
    const auto& id = GameDataManager::PlayerId;
    return Format("--- Please do not delete this information - it will help us track your bug ---\n"
                  "v{0}\nPlatform: {1}\nRevisionNumber: {2}\nPlayerName: {3}\nPlayerId: {4}\n",
                  game.Version, device.Platform, game.GitRevision, profile ? profile->Name : "Unknown",
                  id.empty() ? "Unknown" : id) +
           Format("Device Info: {0}/{1}\nOS:{2}, MEM:{3}\nBuildNumber: {4}", device.Model, device.Kind,
                  device.SystemName, device.MemoryMegabytes, game.BuildNumber);
}

void AccountLinks::OpenForum()
{
    const auto progress = ProgressModalUIViewController::Instance();
    progress->Open({});
    WebClient::GetForumNonce(
        [progress](const std::shared_ptr<Models::ForumNonce>& reply) {
            progress->Close();
            Open(WebClient::BaseUrl() + WebApi::Fill(SIGN_ON, {{"nonce", reply->nonce.value_or("")}}));
        },
        [progress](const WebRequestError& error) {
            progress->Close();
            Log::Error(error.ToString());
        });
}

void AccountLinks::OpenCommunityChat()
{
    Open(Settings::Deployment()->CommunityChatUrl);
}

void AccountLinks::OpenRegistration()
{
    Open(Settings::Deployment()->RegistrationUrl);
}

void AccountLinks::ReportBug()
{
    const auto& deployment = *Settings::Deployment();
    if (!deployment.SupportEmail.empty())
        Open(Format("mailto:{0}?subject={1}&body={2}", deployment.SupportEmail,
                    PercentEncode(deployment.SupportSubject), PercentEncode(DescribeGame())));
    CrashReportingManager::Instance()->PostLogToSlack();
}
