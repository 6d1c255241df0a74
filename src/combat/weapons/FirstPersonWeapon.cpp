#include "combat/weapons/FirstPersonWeapon.h"

#include "avatar/body/FPSHands.h"
#include "avatar/motor/CharacterMotor.h"
#include "avatar/players/BaseAvatar.h"
#include "combat/animation/AttackSpeedAnimBehaviour.h"
#include "combat/animation/ReloadAnimBehaviour.h"
#include "combat/shooters/BaseShooter.h"
#include "core/util/Spatial.h"
#include "engine/animation/AnimatorData.h"
#include "engine/posing/Clip.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "engine/world/ModelRenderer.h"
#include "engine/world/WorldText.h"

static constexpr float SWAY_RATE = 5; ///< in each second
static constexpr float WIDEST_SWAY_DEGREES = 15;
static constexpr float STRAFE_ROLL_DEGREES = -6;

void FirstPersonWeapon::Initialize(Ref<BaseAvatar> avatar)
{
    BaseWeapon::Initialize(avatar);
    m_View.Attach(*avatar);
    m_Skin.Wear(avatar->Weapon()->SkinId.value_or(""), m_Renderers);
}

void FirstPersonWeapon::Dispose()
{
    SetVisible(true);
    m_View.Detach(Object());
    m_Skin.TakeOff();
    BaseWeapon::Dispose();
}

void FirstPersonWeapon::SetVisible(bool isVisible)
{
    if (m_VisibleWeaponRoot)
        m_VisibleWeaponRoot->SetActive(isVisible);
    if (m_BaseAvatar && m_BaseAvatar->FPSHands)
        m_BaseAvatar->FPSHands->SetVisible(isVisible);
}

void FirstPersonWeapon::Equip()
{
    SetVisible(true);
    m_View.Show("Equip");
    m_View.Set("EquippedType", static_cast<float>(WeaponAnimType()));
    SetAnimationSpeeds();
    m_StrafeVelocity = m_AngularVelocity = 0;
    m_LastRotation = Yaw();
}

void FirstPersonWeapon::Unequip()
{
    m_View.Hide();
    SetVisible(true);
}

void FirstPersonWeapon::Fire()
{
    if (WeaponAnimType() == WeaponAnimType::Akimbo)
        m_View.Set("Fire LeftRight", m_FireLeftRight = !m_FireLeftRight);
    m_View.Set("Fire", true);
}

void FirstPersonWeapon::IsShooting(bool shooting)
{
    m_View.Set("Fire", shooting);
}

void FirstPersonWeapon::Reload()
{
    m_View.Set("Reload", true);
}

void FirstPersonWeapon::SetAmmoCounter(int32_t rounds)
{
    for (const auto& counter : m_AmmoCounters)
        counter->Text = Format("{0:00}", std::max(rounds, 0));
}

void FirstPersonWeapon::OnUpdate()
{
    if (!IsEquipped())
        return;
    m_View.Walk();

    const float share = Time::Delta * SWAY_RATE;
    const float aside =
        glm::dot(m_BaseAvatar->Head->Right(), Spatial::Normalized(CharacterMotor::Instance()->Velocity()));
    const float yaw = Yaw();
    const float lag = Spatial::Signed(std::exchange(m_LastRotation, yaw) - yaw);
    m_StrafeVelocity = Spatial::Lerp(m_StrafeVelocity, aside, share);
    m_AngularVelocity =
        std::clamp(Spatial::Lerp(m_AngularVelocity, lag, share), -WIDEST_SWAY_DEGREES, WIDEST_SWAY_DEGREES);
    m_View.Sway({0, m_AngularVelocity, m_StrafeVelocity * STRAFE_ROLL_DEGREES});
}

void FirstPersonWeapon::SetAnimationSpeeds() const
{
    const auto& shooter = *m_BaseAvatar->WeaponShooter;
    for (const auto& animator : m_View.Animators())
    {
        for (const auto& behaviour : animator->Behaviours<ReloadAnimBehaviour>())
            behaviour->SetReloadSpeed(shooter.Properties().ReloadTimeSecs);
        for (const auto& behaviour : animator->Behaviours<AttackSpeedAnimBehaviour>())
            behaviour->SetHitSpeed(shooter.FireInterval());
    }
}

float FirstPersonWeapon::Yaw() const
{
    return Spatial::EulerAngles(m_BaseAvatar->Feet->Rotation()).y;
}

COMPONENT(FirstPersonWeapon)
