#pragma once

#include "combat/skins/SkinWearer.h"
#include "combat/weapons/WeaponEnumerations.h"
#include "engine/scene/SceneObject.h"
#include "net/protocol/RoomEnumerations.h"

#include <map>

class Animator;
class BaseAvatar;
class BaseWeapon;
class CharacterLimb;
class ModelRenderer;
class Rig;
class Clip;

/// How a figure holds a kind of weapon, and what it does with each shot; a blow is its animator's affair.
struct WeaponPose
{
    Asset<Clip> Hold;
    Asset<Clip> Shot;

    DESCRIBE(WeaponPose, Hold, Shot)
};

/// A player's figure as others see it: tells its animator in every frame what he does, and knows its limbs.
class MecanimController : public Component
{
public:
    using LimbMap = std::map<BodyPart, Ref<CharacterLimb>>;

    /// Makes the figure that of an avatar, with his skin.
    void Initialize(const Ref<BaseAvatar>& avatar);

    /// Gives the figure back to its pool.
    void Dispose();

    const LimbMap& Limbs() const { return m_Limbs; }
    const Ref<SceneObject>& LeftHand() const { return m_LeftHand; }
    const Ref<SceneObject>& RightHand() const { return m_RightHand; }
    const Ref<Animator>& BodyAnimator() const { return m_BodyAnimator; }

    /// Whether the figure can flinch, and carry something.
    bool HasHitAnimation() const { return m_HasHitAnimation; }
    bool HasCarryingItemAnimation() const { return m_HasCarryingItemAnimation; }

    /// Take how the player moves in the world, and how many degrees he looks down.
    void SetVelocity(const glm::vec3& velocity);
    void SetVerticalLook(float angle);

    /// Holds the arms as this weapon needs it.
    void SetWeaponType(const Ref<BaseWeapon>& weapon);

    /// Shows a shot; with a minigun, shots until it is told that they have ended.
    void IsShooting(bool isShooting) { m_IsShooting = isShooting; }

    /// Shows a reload, during which the figure doesn't aim.
    void Reload();
    void ReloadDone() { IKAimEnabled(true); }

    /// Flinches in one of four ways.
    void Hit();

    void SetFalling(bool isFalling);
    void SetFlying(bool isFlying) { m_IsFlying = isFlying; }
    void SetCarryingItem(bool isCarrying) { m_IsCarryingItem = isCarrying; }
    void SetShadow(bool isShown);

    /// Whether animations may move the figure away from its avatar.
    void SetRootMotion(bool isEnabled);

    /// Whether the upper body turns to where the player looks.
    void IKAimEnabled(bool isEnabled) { m_IsAiming = isEnabled; }

    DESCRIBE_AFTER(Component, MecanimController, m_ZVelocityDamping, m_XVelocityDamping, m_LeftHand, m_RightHand,
                   m_WeaponPoses, m_CarryingPose, m_FallingPose, m_FlyingPose, m_Flinches)

private:
    void OnCreate() override;
    void OnUpdate() override;

    void WriteParameters() const;
    void Pose() const;

    float m_ZVelocityDamping = 10; ///< per second, as below
    float m_XVelocityDamping = 10;
    Ref<SceneObject> m_LeftHand;
    Ref<SceneObject> m_RightHand;
    std::map<WeaponAnimType, WeaponPose> m_WeaponPoses;
    Asset<Clip> m_CarryingPose;
    Asset<Clip> m_FallingPose;
    Asset<Clip> m_FlyingPose;
    std::vector<Asset<Clip>> m_Flinches;

    Ref<Animator> m_BodyAnimator;
    Ref<Rig> m_Rig;
    Ref<ModelRenderer> m_Renderer;
    SkinWearer m_Skin{SkinPaths::CHARACTERS};
    float m_BlobRadius = 0; ///< of the shadow, while it is shown
    LimbMap m_Limbs;
    bool m_HasHitAnimation = false;
    bool m_HasCarryingItemAnimation = false;

    glm::vec3 m_XZVelocity{0}; ///< as the figure sees it
    float m_SpineAim = 0;      ///< 1 while both hands hold the weapon
    WeaponAnimType m_EquippedType = WeaponAnimType::Fists;
    int32_t m_HitType = 0;
    bool m_IsShooting = false;
    bool m_IsReloading = false;
    bool m_IsFalling = false;
    bool m_IsFlying = false;
    bool m_IsCarryingItem = false;
    bool m_IsAiming = true;
};
