/*
 * Hands the deployment's attribution key to the device's attribution service; with an empty key
 * nothing is set, and in the editor the application id is left out.
 */
#include "core/reports/StatsModuleAcquisition.h"

#include "core/settings/Settings.h"
#include "engine/device/Device.h"

static constexpr auto APPLICATION_ID = "com.velunor.skarnfell";

void StatsModuleAcquisition::StartTracking() const
{
    const auto& key = Settings::Deployment()->AttributionKey;
    if (key.empty())
        return;
    auto& device = Device::Current();
    device.Attribution.SetDeveloperKey(key);
    if (!device.IsEditor)
        device.Attribution.SetApplicationId(APPLICATION_ID);
}
