#pragma once

#include "combat/weapons/WeaponEnumerations.h"
#include "engine/audio/AudioClip.h"
#include "engine/scene/SceneObject.h"

class BaseAvatar;
class BaseShooter;

/// What is seen of a weapon. The shooter on the same object tells it what to show.
class BaseWeapon : public Component
{
public:
    /// Goes into the hands of an avatar, and comes back from there.
    virtual void Initialize(Ref<BaseAvatar> avatar) { m_BaseAvatar = avatar; }
    virtual void Dispose() { m_BaseAvatar = {}; }

    /// Shows or hides the weapon, where it would be in the way of the view.
    virtual void SetVisible(bool) {}

    /// Show the weapon being taken in hand and put away.
    virtual void Equip() = 0;
    virtual void Unequip() = 0;

    /// Show a shot, whether the trigger of a machine gun is held, and reloading.
    virtual void Fire() = 0;
    virtual void IsShooting(bool shooting) = 0;
    virtual void Reload() = 0;

    /// What the weapon is doing, as its shooter knows.
    bool IsEquipped() const;
    bool IsReloading() const;

    /// Ends reloading.
    void ReloadDone();

    /// How the weapon is held.
    ::WeaponAnimType WeaponAnimType() const { return m_WeaponAnimType; }

    /// Where shots leave the weapon, and the first such place or none.
    const std::vector<Ref<SceneObject>>& Muzzles() const { return m_Muzzles; }
    Ref<SceneObject> Muzzle() const { return m_Muzzles.empty() ? Ref<SceneObject>() : m_Muzzles.front(); }

    DESCRIBE_AFTER(Component, BaseWeapon, m_WeaponAnimType, m_EquipSound, m_UnequipSound, ReloadDone)

protected:
    void OnCreate() override;

    /// Lets the avatar's figure show that it reloads.
    void ReloadAvatar();

    Ref<BaseAvatar> m_BaseAvatar;

private:
    ::WeaponAnimType m_WeaponAnimType = ::WeaponAnimType::Fists;
    Asset<AudioClip> m_EquipSound;
    Asset<AudioClip> m_UnequipSound;
    std::vector<Ref<SceneObject>> m_Muzzles;
    Ref<BaseShooter> m_Shooter;
};
