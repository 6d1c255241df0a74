#pragma once

#include "combat/volumes/TriggerVolume.h"
#include "core/settings/MapSettings.h"

/// A place with a gravity and a grip of its own.
class EnvironmentTrigger : public TriggerVolume
{
public:
    DESCRIBE_AFTER(TriggerVolume, EnvironmentTrigger, m_EnvironmentSettings)

private:
    void OnPlayerEnter() override;
    void OnPlayerExit() override;

    EnvironmentSettings m_EnvironmentSettings;
};
