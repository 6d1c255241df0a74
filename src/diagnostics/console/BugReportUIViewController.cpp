#include "diagnostics/console/BugReportUIViewController.h"

#include "core/reports/CrashReportingManager.h"
#include "core/settings/Settings.h"
#include "engine/scene/ComponentClass.h"
#include "web/cache/GameDataManager.h"

static constexpr int32_t TAPS = 4;

void BugReportUIViewController::OnStart()
{
    BaseUIViewController::OnStart();
    if (Settings::IsEnterpriseBuild())
        Open(true);
    else
        Object().Destroy();
}

void BugReportUIViewController::OnBugReportButtonPress()
{
    if (++m_TapCount < TAPS)
        return;
    m_TapCount = 0;
    const auto& log = GameDataManager::DebugLog;
    const auto latest = log.Count() > 0 ? log[log.Count() - 1].Type : LogType::Log;
    if (latest == LogType::Error || latest == LogType::Exception)
        CrashReportingManager::Instance()->PostLogToSlack();
}

COMPONENT(BugReportUIViewController)
