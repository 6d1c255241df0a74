#pragma once

#include "avatar/players/AvatarAmmunition.h"
#include "avatar/players/AvatarEffects.h"
#include "avatar/state/AvatarMode.h"
#include "avatar/state/BaseCharacterState.h"
#include "core/util/LayerUtil.h"
#include "core/util/UpdateOrder.h"
#include "engine/scene/SceneObject.h"

class AvatarAudio;
class BaseDeployable;
class BaseKit;
class BaseShooter;
class CharacterLimb;
class Explodable;
class FPSHands;
class MecanimController;
class Ragdoll;

/// A player's body in a match: what he looks like and carries, and what the room says happens to him. All that it
/// shows comes from the pools.
class BaseAvatar : public Component
{
public:
    static constexpr int ORDER = UpdateOrder::Avatars;

    std::shared_ptr<BaseCharacterState> CharacterState;
    bool IsMe = false;
    bool IsVisible = false;
    bool IsDead = false;
    bool IsCrouched = false;

    AvatarMode Mode = AvatarMode::None;
    Layers DefaultLayer = Layers::RemotePlayer;

    Ref<SceneObject> Head;
    Ref<SceneObject> Body;
    Ref<SceneObject> Feet;
    Ref<::MecanimController> MecanimController; ///< the figure, in third person
    Ref<::FPSHands> FPSHands;                   ///< the hands, in first person
    Ref<BaseShooter> WeaponShooter;
    Ref<::BaseKit> BaseKit;
    Lease<BaseDeployable> ActiveTeleporter; ///< the one that the player has set up
    Ref<SceneObject> FuelRod;               ///< the one that he carries

    /// Parts of the player's state.
    const std::shared_ptr<Models::LoadoutWeapon>& Weapon() const { return CharacterState->ActiveWeapon(); }
    const std::shared_ptr<Models::LoadoutCharacter>& Character() const { return CharacterState->Character; }
    const std::shared_ptr<Models::LoadoutKit>& Kit() const { return CharacterState->Kit; }
    WeaponSlotType ActiveWeaponSlot() const { return CharacterState->WeaponSlot; }
    TeamID Team() const { return CharacterState->Team; }
    uint8_t PhotonNumber() const { return CharacterState->PhotonNumber; }

    /// Whether this is another player whom the dead can watch.
    bool CanBeWatched() const { return !IsMe && !IsDead && IsVisible; }

    /// Whether he carries a fuel rod.
    bool IsCarryingFuelRod() const { return static_cast<bool>(FuelRod); }

    /// Whether he holds his kit in the place of the weapon.
    bool HasKitInHand() const;

    /// Takes the player whose body this is.
    virtual void Initialize(std::shared_ptr<BaseCharacterState> state);

    /// Gives all back to the pools and destroys the object.
    virtual void Dispose();

    /// Brings the player to life as the room says, or at a place with all else as it was.
    virtual void RespawnPlayer(const PhotonPlayerRespawn& respawn, AvatarMode mode);
    void RespawnPlayer(const glm::vec3& position, const glm::quat& rotation, AvatarMode mode);
    void RespawnPlayer(const Transform& place, AvatarMode mode);

    /// Take what the room says has happened to the player.
    virtual void ReceivedDamage(uint8_t enemyPhotonNumber, int32_t damage);
    void ReceivedHealth(int32_t health) { ChangeHealth(PhotonNumber(), health); }
    void ReceivedEffect(const PhotonActiveEffect& effect) { m_Effects.Begin(effect); }
    void ReceivedEffectExpiration(const std::string& source) { m_Effects.End(source); }
    virtual void PlayerDied(const PhotonPlayerDeath& death);

    /// Builds figure or hands, weapon, kit and voice anew: with another loadout, or with the same and its ammunition.
    void SetAvatarMode(AvatarMode mode, const Models::Loadout& loadout, WeaponSlotType slot, bool initializeAmmoPool);
    void SetAvatarMode(AvatarMode mode, WeaponSlotType slot);

    /// Build one of these anew.
    void UpdateCharacter();
    virtual void SetWeapon(WeaponSlotType slot);
    void UpdateKit();
    void UpdateAudio();

    /// Give one of these back to its pool.
    void DisposeCharacter();
    void DisposeWeapon();
    void DisposeKit();
    void DisposeAudio();

    /// Takes the kit in hand in the place of the weapon, or the weapon again.
    void ToggleKit(bool isKitInHand);

    /// Shows or hides the player. The weapon is hidden either way, until its shooter is reset or equipped.
    void SetVisible(bool isVisible);

    /// Gives each weapon the ammunition that it starts with.
    void InitializeAmmoPool() { m_Ammunition.Initialize(*CharacterState); }

    /// The rounds in the weapon in hand, and in reserve for it.
    int32_t GetCurrentMagazine() const { return m_Ammunition.Magazine(ActiveWeaponSlot()); }
    int32_t GetCurrentAmmoPool() const { return m_Ammunition.Reserve(ActiveWeaponSlot()); }

    /// Takes a round from the weapon in hand, which ends the protection after a respawn.
    void Shoot();

    /// Adds whole magazines to the reserve of a weapon.
    void AddMagazines(int32_t magazineAmount, WeaponSlotType slot) { m_Ammunition.AddMagazines(magazineAmount, slot); }

    /// Takes over the ammunition that the room has counted.
    void OnAmmoPoolChanged(const PhotonAmmoPool& pool);

    /// Whether such an effect is in force.
    bool HasEffect(EffectType effect) const { return m_Effects.Has(effect); }

    /// Whether the local player sees this one through walls; and lets him, whatever the teams are.
    bool IsTraceable() const;
    void SetTraceable(bool isTraceable) { m_Traceable = isTraceable; }

    /// Switches the outline behind walls; one that is on keeps its colour.
    void SetHighlightEnabled(bool isEnabled, bool isFriendly);

    /// Sends the player to his teleporter, if that is ready.
    void TriggerActiveTeleporter();

    /// Leave a body or its fragments behind, thrown by a force; empty when the pool has none.
    Ref<Ragdoll> CreateRagdoll(const glm::vec3& force, BodyPart bodyPart);
    Ref<Explodable> CreateExplodable(const glm::vec3& force);

    // AvatarPresence: what is seen and heard of what the player does.

    /// Parts of the figure; empty in first person.
    Ref<SceneObject> RightHand() const;
    Ref<SceneObject> LeftHand() const;
    Ref<SceneObject> LeftUpperArm() const;
    Ref<CharacterLimb> GetLimb(BodyPart bodyPart) const;

    /// Tell the figure, if there is one, what the player does.
    void Fire() { IsShooting(true); }
    void IsShooting(bool isShooting);
    void Reload();
    void OnReloadDone();
    void SetFalling(bool isFalling);
    void SetFlying(bool isFlying);
    void SetCarryingItem(bool isCarrying);
    void SetRootMotion(bool isEnabled);
    void SetShadow(bool isEnabled);

    /// The player comes down: softly, hard and perhaps to his death, or never.
    void Land();
    void LandHard(bool isDead);
    void FallDeath();

    /// Let the player say that he has killed somebody, or that he is back.
    void PlayKilledCharacterAudio();
    void PlaySpawnedAudio();

    DESCRIBE_AFTER(Component, BaseAvatar, m_DebugTrace)

protected:
    void OnUpdate() override;

    /// The firearm that was in hand, or else the primary weapon, which is the only one of the infected.
    WeaponSlotType SlotAfterRespawn(const Models::Loadout& loadout) const;

    /// Whether such a death leaves fragments instead of a body.
    static bool BlowsApart(PlayerDeathType deathType);

    /// Tells the figure how the player moves and where he looks.
    void MoveFigure(const glm::vec3& velocity) const;

    /// Jolts the view, as a hit or a hard landing does.
    static void Jolt();

private:
    /// Whether there is a mode to show such a thing in; an error in the log when not.
    bool CanEquip(std::string_view thing) const;

    /// The pool of a weapon or kit as it is seen in this mode, and the name that those of the character are made of.
    std::string PoolOfItem(const std::optional<std::string>& prefab) const;
    std::string CharacterPrefab() const;

    /// Gives something that the player has from a pool back, as it came.
    template <class T> void GiveBack(Ref<T>& part);
    void UnequipAll();

    void ChangeHealth(uint8_t dealerPhotonNumber, int32_t health);

    /// Lets the player cry out as he dies.
    void PlayDeathAudio();
    void PlayFootsteps();

    bool m_DebugTrace = false; ///< the player is always seen through walls
    bool m_Traceable = false;
    bool m_IsHighlighted = false;
    AvatarEffects m_Effects{*this};
    AvatarAmmunition m_Ammunition;

    Ref<AvatarAudio> m_Audio;
    bool m_WasGrounded = false;
    float m_FootstepTimer = 0; ///< seconds walked since the last step was heard
};
