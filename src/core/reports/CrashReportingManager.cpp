#include "core/reports/CrashReportingManager.h"

#include "core/reports/ReportTexts.h"
#include "core/settings/Settings.h"
#include "core/text/LocalisationManager.h"
#include "engine/base/Hash.h"
#include "engine/base/Random.h"
#include "engine/device/Device.h"
#include "engine/render/Display.h"
#include "engine/scene/ComponentClass.h"
#include "ui/modals/PopupModalUIViewController.h"
#include "ui/modals/ProgressModalUIViewController.h"
#include "web/cache/GameDataManager.h"
#include "web/client/WebClient.h"
#include "web/client/WebRequestError.h"

static constexpr std::size_t SECRET_BYTES = 16; ///< in the name of a log, which anybody can fetch who knows it

static bool HasHook()
{
    return WebClient::IsHookSet(Settings::Deployment()->ReportWebHook);
}

static void Post(const std::string& text, const std::string& channel,
                 std::function<void(const std::string&)> onCompleted = {})
{
    const auto& settings = *Settings::Deployment();
    WebClient::Instance()->PostToSlack(
        settings.ReportWebHook, {text, channel, settings.ReportUsername, settings.ReportIcon}, std::move(onCompleted));
}

void CrashReportingManager::OnCreate()
{
    MonoSingleton::OnCreate();
    if (Device::Current().IsPhone())
        Log::OnMessage.Add(this, &CrashReportingManager::LogMessageReceived);
}

void CrashReportingManager::LogMessageReceived(const LogMessage& message)
{
    // Noted before the report is made: an error in that comes here, too.
    if (message.Type == LogType::Exception && !std::exchange(m_HasCrashed, true))
        ReportCrashToSlack(message.Text, message.Trace.ToText());
}

void CrashReportingManager::ReportCrashToSlack(const std::string& errorMessage, const std::string& stackTrace)
{
    if (errorMessage.empty() || stackTrace.empty() || !HasHook())
        return;
    const auto report = ReportTexts::CreateCrashReport(errorMessage, stackTrace);
    if (GameDataManager::PlayerId.empty())
        return PostCrashReportToSlack(report);

    const auto stem = Format("{0}-{1}-screenshot", GameDataManager::PlayerId, DateTime::LocalNow().Ticks);
    const auto file = stem + ".jpg";
    const auto link = ReportTexts::CreateLink(Settings::Deployment()->ImageUrl, stem, file);
    WebClient::Instance()->UploadImage(
        file, Display::Capture(), true, [=, this] { PostCrashReportToSlack(report + link); },
        [=, this](const WebRequestError&) { PostCrashReportToSlack(report); });
}

void CrashReportingManager::PostCrashReportToSlack(const std::string& report)
{
    CrashReport = report;
    Post(report, Settings::Deployment()->CrashChannel);
}

void CrashReportingManager::PostCurrentReportToSlack()
{
    if (!CrashReport.empty())
        PostCrashReportToSlack(CrashReport);
}

void CrashReportingManager::PostLogToSlack()
{
    if (m_IsPostingReport)
        return;
    if (!HasHook())
        return EndLogReport(WebClient::NO_HOOK);

    const auto stem = GameDataManager::PlayerId + "-" + ToHex(Random::SecretBytes(SECRET_BYTES));
    const auto link = ReportTexts::CreateLink(Settings::Deployment()->TextUrl, stem, stem);
    const auto report = [=, this] {
        Post(ReportTexts::CreateLogReport() + link, Settings::Deployment()->LogChannel,
             [this](const std::string& result) { EndLogReport(result); });
    };
    ProgressModalUIViewController::Instance()->Open(LocalisationManager::Get("auth.sending_logs"));
    m_IsPostingReport = true;
    WebClient::Instance()->UploadText(stem + ".txt", ReportTexts::CreateLogFile(), report,
                                      [this](const WebRequestError& error) { EndLogReport(error.ToString()); });
}

void CrashReportingManager::EndLogReport(const std::string& result)
{
    if (std::exchange(m_IsPostingReport, false))
        ProgressModalUIViewController::Instance()->Close();
    PopupModalUIViewController::Instance()->ShowMessage(result == WebClient::POSTED
                                                            ? LocalisationManager::Get("auth.logs_sent")
                                                            : LocalisationManager::Get("auth.logs_failed_x", result));
}

COMPONENT(CrashReportingManager)
