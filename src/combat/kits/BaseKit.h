#pragma once

#include "engine/audio/AudioSource.h"
#include "web/records/Kits.h"

class AimingSimulation;
class BaseAvatar;

/// The logic of the kit that an avatar holds: whether it may be deployed now, and where.
class BaseKit : public Component
{
public:
    bool IsEquipped = false;
    bool IsReady = false; ///< it was activated
    bool IsDeploying = false;
    int32_t Cooldown = 0; ///< milliseconds from one deploy to the next

    /// Becomes the avatar's kit.
    virtual void Initialize(Ref<BaseAvatar> avatar, std::shared_ptr<const Models::Kit> kit);

    /// Lets go of the avatar and goes back to the pool.
    virtual void Dispose() = 0;

    /// Takes the kit in hand, and puts it away.
    virtual void Equip();
    virtual void Unequip() { IsEquipped = false; }

    /// Makes the kit ready.
    virtual void Activate();

    /// Begins to deploy the kit; false, and the reason in the log, when that can't be now.
    bool TryDeploy();

    /// Begins to deploy the kit without asking.
    virtual void InitDeploy() { Deploy(); }

    /// Puts the kit into the world where it is aimed at.
    virtual void Deploy();

    /// Whether the kit is being aimed, and at a place where it can go.
    bool IsAiming() const;
    bool IsAimingTargetValid() const;

    /// Whether the kit is thrown, not placed.
    bool IsThrowable() const;

    /// Whether the last deploy was too recent for another.
    bool IsCoolingDown() const;

    DESCRIBE_AFTER(Component, BaseKit, m_ActivateSound, m_EquipSound, m_UnequipSound)

protected:
    Ref<AimingSimulation> m_AimingSimulation;
    std::shared_ptr<const Models::Kit> m_Kit;
    Ref<BaseAvatar> m_BaseAvatar;
    double m_NextAllowedActivateTime = 0;
    bool m_IsSimulated = false; ///< it is another player's, and never deploys

private:
    Asset<AudioClip> m_ActivateSound;
    Asset<AudioClip> m_EquipSound;
    Asset<AudioClip> m_UnequipSound;
    Ref<AudioSource> m_AudioSource;
    bool m_IsInitialized = false;
};
