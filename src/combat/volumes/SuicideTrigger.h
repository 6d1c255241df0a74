#pragma once

#include "combat/volumes/TriggerVolume.h"
#include "net/protocol/RoomEnumerations.h"

/// A place that the local player doesn't survive.
class SuicideTrigger : public TriggerVolume
{
public:
    DESCRIBE_AFTER(TriggerVolume, SuicideTrigger, m_DeathType)

private:
    void OnPlayerEnter() override;
    void OnPlayerExit() override { m_IsPlayerDead = false; }

    PlayerDeathType m_DeathType{};
    bool m_IsPlayerDead = false;
};
