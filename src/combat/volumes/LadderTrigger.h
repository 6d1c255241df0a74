#pragma once

#include "combat/volumes/TriggerVolume.h"

/// The space before a ladder, in which the local player climbs.
class LadderTrigger : public TriggerVolume
{
public:
    DESCRIBE_AFTER(TriggerVolume, LadderTrigger)

private:
    void OnPlayerEnter() override;
    void OnPlayerExit() override;
};
