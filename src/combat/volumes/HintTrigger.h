#pragma once

#include "combat/volumes/TriggerVolume.h"

/// Shows a hint to the player who walks into it on the training ground.
class HintTrigger : public TriggerVolume
{
public:
    DESCRIBE_AFTER(TriggerVolume, HintTrigger, m_HintName, m_HintText, m_DisplayTimeInSeconds, m_ShowOnce)

private:
    void OnCreate() override;
    void OnPlayerEnter() override;

    std::string m_HintName; ///< under which it counts as read
    std::string m_HintText; ///< the key of a text
    float m_DisplayTimeInSeconds = 5;
    bool m_ShowOnce = true;
};
