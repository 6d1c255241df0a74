#pragma once

#include "combat/volumes/TriggerVolume.h"

/// The way out of the training ground.
class MainMenuGatewayTrigger : public TriggerVolume
{
public:
    DESCRIBE_AFTER(TriggerVolume, MainMenuGatewayTrigger)

private:
    void OnTriggerEnter(Ref<Collider> visitor) override;
    void OnPlayerEnter() override;
};
