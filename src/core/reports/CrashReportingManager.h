#pragma once

#include "core/util/MonoSingleton.h"

/// Tells the developers' chat of the first error that nobody handles in a run on a phone, and sends them the log when
/// the player asks for it. Nothing leaves the device unless the deployment has a web hook for reports.
class CrashReportingManager : public MonoSingleton<CrashReportingManager>
{
public:
    /// Reports an error, with a picture of the screen once the player is known; one that lacks a text isn't reported.
    void ReportCrashToSlack(const std::string& errorMessage, const std::string& stackTrace);

    /// Posts a finished report of a crash, or the last one again.
    void PostCrashReportToSlack(const std::string& report);
    void PostCurrentReportToSlack();

    /// Uploads the log and reports it while the player waits, then tells him how it went. One is sent at a time.
    void PostLogToSlack();

    std::string CrashReport; ///< the last one that was posted

    DESCRIBE_AFTER(MonoSingleton, CrashReportingManager, PostCurrentReportToSlack, PostLogToSlack)

private:
    void OnCreate() override;

    void LogMessageReceived(const LogMessage& message);

    /// Ends the wait for the log, with the result of its post or the reason why there was none.
    void EndLogReport(const std::string& result);

    bool m_HasCrashed = false;
    bool m_IsPostingReport = false; ///< of the log
};
