#pragma once

#include "combat/volumes/TriggerVolume.h"

/// Pushes the local player for as long as he is inside.
class ForcefieldTrigger : public TriggerVolume
{
public:
    DESCRIBE_AFTER(TriggerVolume, ForcefieldTrigger, m_Direction)

private:
    void OnPlayerStay() override;

    glm::vec3 m_Direction{0}; ///< turns with the object
};
