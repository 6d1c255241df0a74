#include "avatar/body/MecanimController.h"

#include "avatar/body/CharacterLimb.h"
#include "avatar/body/PositionStabilizer.h"
#include "avatar/players/RemoteAvatar.h"
#include "combat/weapons/FirstPersonWeapon.h"
#include "combat/weapons/InfectedAIWeapon.h"
#include "combat/weapons/InfectedWeapon.h"
#include "combat/weapons/ThirdPersonWeapon.h"
#include "core/pools/ObjectPoolManager.h"
#include "core/util/ExtensionsTransform.h"
#include "core/util/Spatial.h"
#include "engine/animation/Animator.h"
#include "engine/base/Random.h"
#include "engine/posing/Rig.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "engine/world/ModelRenderer.h"

static const AnimatorName VELOCITY_X = "PosVelocityX";
static const AnimatorName VELOCITY_Z = "PosVelocityZ";
static const AnimatorName SPINE_AIM = "SpineAim";
static const AnimatorName EQUIPPED_TYPE = "EquippedType";
static const AnimatorName IS_SHOOTING = "IsShooting";
static const AnimatorName IS_RELOADING = "IsReloading";
static const AnimatorName IS_FALLING = "IsFalling";
static const AnimatorName IS_FLYING = "IsFlying";
static const AnimatorName IS_CARRYING_ITEM = "IsCarryingItem";
static const AnimatorName HIT_TYPE = "HitType";

static constexpr int HIT_TYPES = 4;

void MecanimController::OnCreate()
{
    Component::OnCreate();
    m_BodyAnimator = Object().GetBelow<Animator>();
    m_Rig = Object().GetBelow<Rig>();
    m_Renderer = Object().GetBelow<ModelRenderer>();
    m_BlobRadius = m_Renderer->BlobRadius;
    m_HasHitAnimation = m_BodyAnimator->HasParameter(HIT_TYPE);
    m_HasCarryingItemAnimation = m_BodyAnimator->HasParameter(IS_CARRYING_ITEM);

    for (const auto& limb : Object().GetAllBelow<CharacterLimb>(Which::All))
        if (!m_Limbs.emplace(limb->BodyPart, limb).second)
            Log::Error(
                Format("Cannot add the BodyPart {0} twice. Please check the avatar prefab setup.", limb->BodyPart),
                limb.Get());
}

void MecanimController::Initialize(const Ref<BaseAvatar>& avatar)
{
    LayerUtil::SetLayerRecursively(Object(), avatar->DefaultLayer, Layers::IgnoreHighlight);
    ExtensionsTransform::SetTagRecursively(Object(), "Avatar");
    m_Skin.Wear(avatar->Character()->SkinId.value_or(""), {m_Renderer});
    for (const auto& [part, limb] : m_Limbs)
        limb->Avatar = avatar;
    SetShadow(true);
    Pose();
    m_Rig->Settle();

    if (!avatar.As<RemoteAvatar>())
        return;
    avatar->Head->SetPosition(m_Limbs.at(BodyPart::Head)->Object().Position());
    avatar->Body->SetPosition(m_Limbs.at(BodyPart::Body)->Object().Position());
}

void MecanimController::Dispose()
{
    m_EquippedType = WeaponAnimType::Fists;
    m_XZVelocity = {};
    m_HitType = 0;
    m_IsShooting = m_IsReloading = m_IsCarryingItem = m_IsFalling = m_IsFlying = false;
    WriteParameters();
    SetRootMotion(false);
    IKAimEnabled(true);
    SetVerticalLook(0);
    m_Rig->Action = {};
    m_Skin.TakeOff();
    ObjectPoolManager::Instance()->Recycle(&Object());
}

void MecanimController::OnUpdate()
{
    Component::OnUpdate();
    WriteParameters();
    Pose();
    m_HitType = 0;
    m_IsShooting &= m_EquippedType == WeaponAnimType::Minigun;
    m_IsReloading = false;
}

void MecanimController::WriteParameters() const
{
    Animator& animator = *m_BodyAnimator;
    animator.Set(VELOCITY_X, m_XZVelocity.x);
    animator.Set(VELOCITY_Z, m_XZVelocity.z);
    animator.Set(SPINE_AIM, m_SpineAim);
    animator.Set(EQUIPPED_TYPE, static_cast<float>(m_EquippedType));
    animator.Set(IS_SHOOTING, m_IsShooting);
    animator.Set(IS_RELOADING, m_IsReloading);
    animator.Set(IS_FALLING, m_IsFalling);
    animator.Set(IS_FLYING, m_IsFlying);
    if (m_HasCarryingItemAnimation)
        animator.Set(IS_CARRYING_ITEM, m_IsCarryingItem);
    if (m_HasHitAnimation)
        animator.Set(HIT_TYPE, static_cast<float>(m_HitType));
}

void MecanimController::Pose() const
{
    const auto found = m_WeaponPoses.find(m_EquippedType);
    const WeaponPose weapon = found == m_WeaponPoses.end() ? WeaponPose() : found->second;
    const bool aims = m_IsAiming && !m_IsCarryingItem && m_EquippedType != WeaponAnimType::Fists;

    Rig& rig = *m_Rig;
    rig.Velocity = m_XZVelocity;
    rig.AimWeight = aims ? 1 : 0;
    rig.Legs = m_IsFalling ? m_FallingPose : m_IsFlying ? m_FlyingPose : Asset<Clip>();
    rig.Hold = m_IsCarryingItem ? m_CarryingPose : weapon.Hold;
    if (m_IsShooting && weapon.Shot)
        rig.Play(weapon.Shot);
    if (m_HitType > 0 && !m_Flinches.empty())
        rig.Play(m_Flinches[m_HitType % m_Flinches.size()]);
}

void MecanimController::SetVelocity(const glm::vec3& velocity)
{
    const glm::vec3 own = Object().DirectionFromWorld(Spatial::Flat(velocity));
    m_XZVelocity.x = Spatial::Lerp(m_XZVelocity.x, own.x, Time::Delta * m_XVelocityDamping);
    m_XZVelocity.z = Spatial::Lerp(m_XZVelocity.z, own.z, Time::Delta * m_ZVelocityDamping);
}

void MecanimController::SetVerticalLook(float angle)
{
    m_Rig->Pitch = Spatial::Signed(angle);
}

void MecanimController::SetWeaponType(const Ref<BaseWeapon>& weapon)
{
    if (weapon.As<FirstPersonWeapon>() || weapon.As<InfectedWeapon>() || weapon.As<InfectedAIWeapon>())
        return;
    const auto held = weapon.As<ThirdPersonWeapon>();
    if (!held)
        return Log::Error("Weapon is not a recognizable type. Weapon:" + weapon->Object().Name);
    m_EquippedType = held->WeaponAnimType();
    m_SpineAim = held->Handedness() == Handedness::Both ? 1 : 0;
    m_IsShooting = false;
    m_BodyAnimator->Restart(); // what the last weapon did is over
    IKAimEnabled(true);
    Pose();
}

void MecanimController::Reload()
{
    m_IsReloading = true;
    IKAimEnabled(false);
}

void MecanimController::Hit()
{
    if (m_HasHitAnimation)
        m_HitType = Random::Range(1, HIT_TYPES + 1);
}

void MecanimController::SetFalling(bool isFalling)
{
    if (std::exchange(m_IsFalling, isFalling) != isFalling)
        IKAimEnabled(!isFalling);
}

void MecanimController::SetShadow(bool isShown)
{
    m_Renderer->BlobRadius = isShown ? m_BlobRadius : 0;
}

void MecanimController::SetRootMotion(bool isEnabled)
{
    SceneObject& animated = m_BodyAnimator->Object();
    const auto stabilizer = animated.Get<PositionStabilizer>();
    if (isEnabled && stabilizer)
        stabilizer->Destroy();
    if (!isEnabled && !stabilizer)
        animated.Add<PositionStabilizer>();
}

COMPONENT(MecanimController)
