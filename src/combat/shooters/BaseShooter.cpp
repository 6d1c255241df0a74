#include "combat/shooters/BaseShooter.h"

#include "avatar/camera/GameCamera.h"
#include "avatar/input/GamepadManager.h"
#include "avatar/input/InputManager.h"
#include "avatar/motor/CharacterMotor.h"
#include "avatar/players/RemoteAvatar.h"
#include "combat/weapons/FirstPersonWeapon.h"
#include "core/pools/ObjectPoolManager.h"
#include "core/settings/Settings.h"
#include "core/sound/AudioManager.h"
#include "core/util/Spatial.h"
#include "engine/scene/Time.h"
#include "engine/world/Camera.h"
#include "match/flow/MultiplayerGameState.h"
#include "ui/events/UIEventManager.h"
#include "web/cache/GameDataManager.h"
#include "web/records/SharedRules.h"

static constexpr float SCOPED_MOBILITY = 0.5f;

void BaseShooter::OnCreate()
{
    m_AudioSource = Object().Get<AudioSource>();
    m_BaseWeapon = Object().Get<BaseWeapon>();
}

void BaseShooter::Initialize(Ref<BaseAvatar> avatar)
{
    const auto& weapon = *avatar->Weapon();
    const auto properties = GameDataManager::GetWeaponProperties(weapon);
    m_BaseAvatar = avatar;
    m_PrefabName = GameDataManager::Weapons.At(weapon.Id.value_or(""))->Prefab.value_or("");
    m_Properties = properties ? *properties : Models::WeaponProperties();
    m_Type = GameDataManager::GetWeaponType(weapon.Id);
    m_IsSimulated = static_cast<bool>(avatar.As<RemoteAvatar>());

    Object().SetParent(&avatar->Object());
    Object().LocalPosition = {};
    Object().LocalRotation = Spatial::NO_ROTATION;
    m_BaseWeapon->Initialize(avatar);

    m_NextAllowedFireTime = Time::Now;
    UpdateFPSAmmoCounter();
    m_IsEnabled = true;
    m_IsInitialized = true;
}

void BaseShooter::Dispose()
{
    CeaseFire();
    Clear();
    m_IsEquipped = m_IsReloading = m_Scoping = m_IsInitialized = false;
    m_BaseAvatar = {};
    m_BaseWeapon->Dispose();
    ObjectPoolManager::Instance()->Recycle(&Object());
}

void BaseShooter::Reset()
{
    m_NextAllowedFireTime = Time::Now;
    CeaseFire();
    UpdateFPSAmmoCounter();
    m_BaseWeapon->SetVisible(true);
    Clear();
}

void BaseShooter::Equip()
{
    if (!m_IsInitialized)
        return Log::Warning("Cannot equip this weapon as it is not initialized.", this);
    m_BaseWeapon->Equip();
    m_Scoping = false;
    m_IsEquipped = true;
    UpdateFPSAmmoCounter();
    RaiseEquipEvent(true);
}

void BaseShooter::Unequip()
{
    CeaseFire();
    if (m_Scoping)
        ToggleScope(false); // or the HUD and the look would wait for it for ever
    m_BaseWeapon->Unequip();
    m_IsEquipped = m_IsReloading = false;
    Clear();
    RaiseEquipEvent(false);
}

void BaseShooter::OnUpdate()
{
    if (!m_IsInitialized)
        return;
    if (m_FiringBurst)
        ContinueBurst();
    if (!m_IsSimulated)
        ReadInput();
    else if (m_Type == WeaponType::MachineGun && m_IsShooting)
        TryFire();
}

void BaseShooter::ContinueBurst()
{
    m_NextBurstShot -= Time::PHYSICS_STEP;
    if (m_NextBurstShot > 0)
        return;
    m_NextBurstShot = m_Properties.BurstSpeed;
    Fire();
}

void BaseShooter::ReadInput()
{
    const auto input = InputManager::Instance();
    if (!m_IsEquipped || m_FiringBurst)
        return;
    const bool canShoot = m_IsEnabled && input->IsInputEnabled() && !IsReloading() && !IsOutOfRounds();
    IsShooting(canShoot && input->IsShooting());
    if (!input->IsInputEnabled() || Time::Now <= m_NextAllowedFireTime)
        return;

    const bool isPulled = (input->TapToShoot() ? input->HasTap() : input->HasClick()) ||
                          (input->PressureTouchToggle() && input->HasPressureTouch()) ||
                          GamepadManager::Instance()->IsPressed(GamepadButtonMapping::Shoot);
    if (isPulled && !TryFire() && IsOutOfRounds() && m_BaseAvatar->GetCurrentAmmoPool() == 0)
        DryFire();
    if (IsOutOfRounds() && m_Properties.ReloadTimeSecs > 0)
        Reload();
}

bool BaseShooter::TryFire()
{
    if (!m_IsInitialized || !m_IsEquipped || !m_IsEnabled || IsReloading() || m_FiringBurst || IsCoolingDown())
        return false;
    if (IsOutOfRounds() || (!m_IsSimulated && !InputManager::Instance()->IsListening()))
        return false;
    m_Properties.Burstmode ? BurstFire() : Fire();
    return true;
}

void BaseShooter::BurstFire()
{
    m_BurstShotsFired = 0;
    m_NextBurstShot = 0;
    m_FiringBurst = true;
}

void BaseShooter::Fire()
{
    AudioManager::Instance()->PlayRandomSFX(m_FireSounds, m_AudioSource);
    if (!m_IsSimulated && m_ShakeSpeed > 0 && m_ShakeDistance > 0 && m_ShakeDecay > 0)
        GameCamera::Instance()->ShakeCamera(1, m_ShakeDistance, m_ShakeSpeed, m_ShakeDecay, m_ShakeDisplacement,
                                            m_ShakeRotation);
    if (m_Type != WeaponType::MachineGun)
        SendCommand(PlayerCommandType::Fire);
    m_BaseWeapon->Fire();
    if (m_Properties.MagSize > 0)
    {
        m_BaseAvatar->Shoot();
        UpdateFPSAmmoCounter();
    }
    m_NextAllowedFireTime = Time::Now + FireInterval();
    if (m_FiringBurst && (++m_BurstShotsFired >= SharedRules::SHOTS_PER_BURST || IsOutOfRounds()))
        m_FiringBurst = false;
    if (!m_IsSimulated)
        UIEventManager::OnWeaponFire({m_BaseAvatar->PhotonNumber()});
}

void BaseShooter::DryFire()
{
    AudioManager::Instance()->PlaySFX(m_DryFireSound, m_AudioSource);
    m_NextAllowedFireTime = Time::Now + FireInterval();
}

void BaseShooter::IsShooting(bool shooting)
{
    if (std::exchange(m_IsShooting, shooting) == shooting)
        return;
    if (!m_IsSimulated)
        InputManager::Instance()->EnablePrecisionAim(shooting);
    if (m_Type != WeaponType::MachineGun)
        return;
    if (m_IsEquipped)
        m_BaseWeapon->IsShooting(shooting);
    SendCommand(PlayerCommandType::MachinegunFire, shooting);
}

void BaseShooter::CeaseFire()
{
    m_FiringBurst = false;
    IsShooting(false);
}

void BaseShooter::Reload()
{
    if (!m_IsEquipped || !InputManager::Instance()->IsInputEnabled() || IsReloading())
        return;
    const bool hasRoom = m_Properties.MagSize != 0 && m_BaseAvatar->GetCurrentMagazine() != m_Properties.MagSize;
    if (hasRoom && m_BaseAvatar->GetCurrentAmmoPool() != 0)
        PerformReload();
}

void BaseShooter::PerformReload()
{
    AudioManager::Instance()->PlaySFX(m_ReloadSound, m_AudioSource);
    SendCommand(PlayerCommandType::Reload);
    if (Scoping())
        ToggleScope(false);
    m_BaseWeapon->Reload();
    m_IsReloading = !m_IsSimulated; // nobody would tell when another player's rounds have come
}

void BaseShooter::OnAmmoPoolChanged()
{
    UpdateFPSAmmoCounter();
    ReloadDone();
    if (!m_IsSimulated)
        UIEventManager::OnWeaponReload({m_BaseAvatar->PhotonNumber()});
}

void BaseShooter::ToggleScope(bool enable)
{
    const auto camera = GameCamera::Instance();
    if (!IsReloading() && m_BaseAvatar && !m_BaseAvatar->IsDead && m_BaseAvatar->IsVisible)
    {
        const bool isThirdPerson = m_BaseAvatar->Mode == AvatarMode::ThirdPerson;
        const auto usualView = isThirdPerson ? CameraStateType::ThirdPerson : CameraStateType::FirstPerson;
        m_Scoping = enable;
        camera->SetCameraState(enable ? CameraStateType::Scope : usualView);
        CharacterMotor::Instance()->SetWeaponMobility(m_Properties.MovementModifier * (enable ? SCOPED_MOBILITY : 1));
        m_BaseWeapon->SetVisible(!enable);
        UIEventManager::OnWeaponScope({enable, m_Properties.ScopeMin, m_Properties.ScopeMax});
    }
    const float zoom = camera->Camera()->FieldOfView / Settings::Camera()->FpsDefaultFOV; // as the HUD has just set it
    InputManager::Instance()->EnableScoping(enable && Scoping(), zoom);
}

float BaseShooter::FireInterval() const
{
    return 60.0f / std::max(m_Properties.RoundsPerMinute, 1);
}

bool BaseShooter::IsCoolingDown() const
{
    return Time::Now < m_NextAllowedFireTime;
}

bool BaseShooter::IsOutOfRounds() const
{
    return !m_IsSimulated && m_Properties.MagSize > 0 && m_BaseAvatar->GetCurrentMagazine() <= 0;
}

void BaseShooter::SendCommand(PlayerCommandType command, int32_t value) const
{
    if (const auto room = MultiplayerGameState::CurrentRoom(); room && !m_IsSimulated)
        room->SendPlayerCommand({m_BaseAvatar->PhotonNumber(), command, value});
}

void BaseShooter::RaiseEquipEvent(bool isEquipped) const
{
    if (!m_IsSimulated && m_BaseAvatar)
        UIEventManager::OnWeaponEquip({m_BaseAvatar->PhotonNumber(), m_BaseAvatar->Weapon(), isEquipped});
}

void BaseShooter::UpdateFPSAmmoCounter()
{
    if (const auto weapon = m_BaseWeapon.As<FirstPersonWeapon>(); weapon && m_BaseAvatar)
        weapon->SetAmmoCounter(m_BaseAvatar->GetCurrentMagazine());
}
