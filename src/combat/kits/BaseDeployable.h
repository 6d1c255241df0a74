#pragma once

#include "combat/bullets/IDamageable.h"
#include "engine/audio/AudioSource.h"
#include "web/records/Kits.h"

class BaseAvatar;

/// A kit that has left the hand. The room says where it comes to rest, and when it is armed, goes off and is gone.
class BaseDeployable : public Component, public IDamageable
{
public:
    Ref<::AudioSource> AudioSource;
    uint8_t PhotonNumber = 0; ///< of its owner
    int32_t Id = 0;           ///< in the room; 0 until that has given one
    std::string KitId;
    std::shared_ptr<const Models::KitProperties> Properties;
    bool IsLocal = false;  ///< it is the local player's
    bool IsActive = false; ///< it is armed

    void OnHit() override;

    /// Goes back to the pool, without any effect.
    virtual void Dispose();

    /// Takes the id that the room has given.
    virtual void SetPhotonId(int32_t id) { Id = id; }

    /// When it has just left a player's hand.
    virtual void OnDeploy(uint8_t) {}

    /// Comes to rest at a place, turned by angles in degrees; it isn't armed yet.
    virtual void Deploy(const glm::vec3& position, const glm::vec3& rotation);

    /// Is armed.
    virtual void Activate();

    /// Acts on the avatar that has set it off, right before it goes off.
    virtual void OnTriggeredBy(BaseAvatar&) {}

    /// Goes off.
    virtual void Trigger();

    /// Vanishes with its effect, and goes back to the pool.
    virtual void Remove();

    DESCRIBE_AFTER(Component, BaseDeployable, m_ActivationSound, m_TriggerEffect, m_TriggerSoundEffect, m_RemovalEffect,
                   m_RemovalSoundEffect)

protected:
    void OnCreate() override;

private:
    void ShowEffect(const std::string& effect, const Asset<AudioClip>& sound) const;

    Asset<AudioClip> m_ActivationSound;
    std::string m_TriggerEffect; ///< a pool; empty for none
    Asset<AudioClip> m_TriggerSoundEffect;
    std::string m_RemovalEffect;
    Asset<AudioClip> m_RemovalSoundEffect;
};
