#pragma once

#include "combat/volumes/TriggerVolume.h"

/// The way out of the training ground.
class MainMenuGatewayTrigger : public TriggerVolume
{
public:
    DESCRIBE_AFTER(TriggerVolume, MainMenuGatewayTrigger)

private:
    void OnCreate() override;
    void OnPlayerEnter() override;
};
