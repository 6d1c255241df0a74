#pragma once

#include "core/util/UpdateOrder.h"
#include "engine/audio/AudioSource.h"
#include "net/protocol/MatchEnumerations.h"
#include "net/protocol/RoomEnumerations.h"
#include "web/records/Weapons.h"

class BaseAvatar;
class BaseWeapon;

/// The logic of the weapon that an avatar holds: when it may fire, and what each shot does. The local player's reads
/// the input and tells the room and the HUD; that of any other is simulated, and only makes what is seen and heard.
/// Its object, which comes from a pool, also carries a BaseWeapon and an AudioSource.
class BaseShooter : public Component
{
public:
    static constexpr int ORDER = UpdateOrder::Shooters;

    /// Becomes the weapon of the avatar's active slot.
    virtual void Initialize(Ref<BaseAvatar> avatar);

    /// Lets go of the avatar and goes back to the pool.
    virtual void Dispose();

    /// Ends all that the weapon is doing, and makes it ready to fire.
    virtual void Reset();

    /// Takes the weapon in hand, and puts it away.
    virtual void Equip();
    virtual void Unequip();

    /// Allows or forbids firing; the component goes on running.
    void SetFiringEnabled(bool isEnabled) { m_IsEnabled = isEnabled; }

    /// Fires a shot or begins a burst; false when the weapon can't now.
    bool TryFire();

    /// Takes note whether the trigger is held.
    void IsShooting(bool shooting);

    /// Begins to reload, if that makes sense now. The room ends it.
    void Reload();

    /// Takes note that the room has counted the rounds anew, which ends reloading.
    void OnAmmoPoolChanged();

    /// Ends reloading.
    void ReloadDone() { m_IsReloading = false; }

    /// Raises or lowers the scope.
    void ToggleScope(bool enable);

    /// What the weapon is doing.
    bool IsEquipped() const { return m_IsEquipped; }
    bool IsReloading() const { return m_IsReloading; }
    bool Scoping() const { return m_Scoping && !m_IsReloading; }

    /// The name of the weapon's templates, without their ending.
    const std::string& PrefabName() const { return m_PrefabName; }

    /// What is seen of the weapon.
    Ref<BaseWeapon> Weapon() const { return m_BaseWeapon; }

    /// What the weapon does at its level, and its kind.
    const Models::WeaponProperties& Properties() const { return m_Properties; }
    WeaponType Type() const { return m_Type; }

    /// The seconds from one shot to the next.
    float FireInterval() const;

    DESCRIBE_AFTER(Component, BaseShooter, m_ShakeDistance, m_ShakeSpeed, m_ShakeDecay, m_ShakeDisplacement,
                   m_ShakeRotation, m_FireSounds, m_DryFireSound, m_ReloadSound)

protected:
    void OnCreate() override;
    void OnUpdate() override;

    /// Begins a burst, whose first shot comes with the next frame.
    virtual void BurstFire();

    /// One shot; a subclass adds what flies or strikes.
    virtual void Fire();

    /// The click of an empty weapon.
    virtual void DryFire();

    virtual void PerformReload();

    /// Ends the trails, locks and hits that are under way.
    virtual void Clear() = 0;

    /// Whether the time between two shots has yet to pass.
    bool IsCoolingDown() const;

    Models::WeaponProperties m_Properties;
    Ref<AudioSource> m_AudioSource;
    Ref<BaseWeapon> m_BaseWeapon;
    Ref<BaseAvatar> m_BaseAvatar;
    bool m_IsSimulated = false;
    bool m_IsEquipped = false;
    bool m_FiringBurst = false;

private:
    void ContinueBurst();
    void ReadInput();

    /// Ends the burst and lets go of the trigger.
    void CeaseFire();

    /// Whether the magazine is empty; the room doesn't tell that of other players.
    bool IsOutOfRounds() const;
    void SendCommand(PlayerCommandType command, int32_t value = 0) const;
    void RaiseEquipEvent(bool isEquipped) const;
    void UpdateFPSAmmoCounter();

    float m_ShakeDistance = 0; ///< of the camera at each shot; there is none unless all three are above 0
    float m_ShakeSpeed = 0;
    float m_ShakeDecay = 0.5f;
    glm::vec3 m_ShakeDisplacement{0.1f, 0.1f, 0.5f};
    glm::vec3 m_ShakeRotation{-2, 0.3f, 0.5f};
    std::vector<Asset<AudioClip>> m_FireSounds;
    Asset<AudioClip> m_DryFireSound;
    Asset<AudioClip> m_ReloadSound;

    WeaponType m_Type = WeaponType::None;
    std::string m_PrefabName;
    int m_BurstShotsFired = 0;
    float m_NextBurstShot = 0; ///< seconds until then
    double m_NextAllowedFireTime = 0;
    bool m_IsInitialized = false;
    bool m_IsEnabled = false;
    bool m_IsReloading = false; ///< the room was asked for rounds and hasn't answered
    bool m_Scoping = false;
    bool m_IsShooting = false;
};
