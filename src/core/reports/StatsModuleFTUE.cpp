/*
 * Sends each step as a design event, such as "FTUE:AppLaunch", only while the player's session
 * count is exactly 1.
 */
#include "core/reports/StatsModuleFTUE.h"

#include "engine/device/Device.h"
#include "ui/events/UIEvents.h"
#include "web/cache/GameDataManager.h"

void StatsModuleFTUE::ReachedArea(GameArea area) const
{
    Report("ReachedArea:" + EnumName(area));
}

void StatsModuleFTUE::Report(std::string_view step) const
{
    if (GameDataManager::Player->SessionCount == 1)
        Device::Current().Analytics.ReportDesign(std::string(GetPath()).append(step));
}
