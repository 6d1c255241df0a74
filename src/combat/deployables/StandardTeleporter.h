#pragma once

#include "combat/kits/BaseDeployable.h"
#include "engine/scene/SceneObject.h"

/// A pad to which its owner can go back once, from anywhere.
class StandardTeleporter : public BaseDeployable
{
public:
    /// Puts an avatar on the pad, if it is the local player's.
    void TeleportPlayer(BaseAvatar& avatar) const;

    // What the base says.
    void OnDeploy(uint8_t photonNumber) override;
    void Activate() override;
    void OnTriggeredBy(BaseAvatar& avatar) override;
    void Trigger() override;
    void Dispose() override;

    DESCRIBE_AFTER(BaseDeployable, StandardTeleporter, m_SpawnTarget, m_ActiveEffect)

private:
    void EndEffect();

    Ref<SceneObject> m_SpawnTarget;
    std::string m_ActiveEffect; ///< a pool; empty for none
    Lease<SceneObject> m_ActiveEffectInstance;
};
