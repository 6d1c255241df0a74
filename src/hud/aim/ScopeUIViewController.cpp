#include "hud/aim/ScopeUIViewController.h"

#include "avatar/camera/GameCamera.h"
#include "avatar/input/GamepadManager.h"
#include "avatar/players/LocalAvatar.h"
#include "combat/shooters/BaseShooter.h"
#include "core/flow/GameManager.h"
#include "core/settings/CameraSettings.h"
#include "core/settings/Settings.h"
#include "engine/input/Input.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Image.h"
#include "engine/world/Camera.h"
#include "web/cache/GameDataManager.h"

/// The local avatar, if it has a weapon.
static Ref<LocalAvatar> FindArmed()
{
    const auto game = GameManager::GameState();
    return game && game->MyAvatar && game->MyAvatar->WeaponShooter ? game->MyAvatar : nullptr;
}

bool ScopeUIViewController::ValidateZoomButton() const
{
    const auto me = FindArmed();
    return m_HUDCustomising || (me && me->WeaponShooter->Properties().HasScope && me->Mode == AvatarMode::FirstPerson);
}

void ScopeUIViewController::OnToggleScope()
{
    const auto me = FindArmed();
    if (m_HUDCustomising || !CanZoom() || !me || me->IsDead || me->HasKitInHand() ||
        GameManager::GameState()->IsWarmupMatchState())
        return;
    CycleZoomState();
    if (!me->WeaponShooter->Scoping())
        SetWeaponScope(true);
    else if (m_CurrentZoomState == ZoomEnum::None)
        SetWeaponScope(false);
    if (me->WeaponShooter->Scoping())
        OnZoom();
}

void ScopeUIViewController::SetWeaponScope(bool isUp)
{
    if (const auto me = FindArmed(); me && GameManager::IsMultiplayer() && me->WeaponShooter->Scoping() != isUp)
        me->WeaponShooter->ToggleScope(isUp);
    if (!isUp)
        m_CurrentZoomState = ZoomEnum::None;
}

void ScopeUIViewController::SetLockProgress(float progress) const
{
    m_LockingProgress->SetFill(progress);
    m_LockingProgress->SetTint(progress >= 1 ? m_LockedColor : m_NormalColor);
    m_Lock->SetProgress(progress);
}

void ScopeUIViewController::OnUpdate()
{
    BaseUIViewController::OnUpdate();
    if (!IsShown() || !CanZoom())
        return;
    const bool isDown = GamepadManager::Instance()->IsPressed(GamepadButtonMapping::ScopeToggle);
    const bool wasPressed = !std::exchange(m_GamepageScopeToggled, isDown) && isDown;
    if ((wasPressed || Input::WasPressed(Key::MouseRight)) && GameManager::GameState()->IsPlayingPlayerState())
        OnToggleScope();
}

void ScopeUIViewController::OnOpenStart()
{
    HideSigns();
    ShowToggleButton();
}

void ScopeUIViewController::OnCloseStart()
{
    SetWeaponScope(false);
    m_Lock->Reset();
}

void ScopeUIViewController::OnCustomHUDToggle(const CustomHUDToggleEvent& event)
{
    m_HUDCustomising = event.Enabled;
    ShowToggleButton();
}

void ScopeUIViewController::OnWeaponEquip(const WeaponEquipEvent& event)
{
    if (!event.IsEquipped || !event.Weapon || !GameManager::GameState()->IsMe(event.PhotonNumber))
        return;
    const auto weapon = GameDataManager::GetWeaponProperties(*event.Weapon);
    Setup(weapon ? weapon->ScopeMin : 1);
    ShowToggleButton();
    if (const auto name = event.Weapon->Id.value_or("") + "_scope"; name != m_CurrentScope)
        LoadScope(name);
}

void ScopeUIViewController::OnWeaponScope(const WeaponScopeEvent& event)
{
    SetLockProgress(0);
    m_Lock->SetVisible(false);
    SetOutOfRangeActive(false);
    SetScopeView(event.Enabled);
    if (event.Enabled)
        OnZoom();
}

void ScopeUIViewController::OnWeaponReload(const WeaponReloadEvent&)
{
    if (m_CurrentZoomState == ZoomEnum::Initial)
        SetWeaponScope(true);
}

void ScopeUIViewController::OnWeaponReticle(const WeaponReticleEvent& event)
{
    if (event.LockChange != ReticleChange::AddLock && event.LockChange != ReticleChange::RemoveLock)
        return SetLockGroupActive(event.LockChange == ReticleChange::OnSight);
    SetLockProgress(0);
    HideSigns();
    if (event.LockChange == ReticleChange::RemoveLock)
        m_Lock->Reset();
    else if (const auto avatar = GameManager::GameState()->FindAvatar(event.PhotonNumber))
    {
        m_Lock->Setup(avatar->Body);
        m_Lock->SetVisible(m_CurrentZoomState != ZoomEnum::None);
    }
}

void ScopeUIViewController::OnWeaponLockProgress(const WeaponLockProgressEvent& event)
{
    if (m_CurrentZoomState == ZoomEnum::None)
        return;
    m_Lock->Setup(event.Target);
    SetLockProgress(event.Progress);
}

void ScopeUIViewController::OnPlayerDied(const PlayerDiedEvent& event)
{
    if (IsShown() && GameManager::GameState()->IsMe(event.PhotonNumber))
        SetScopeView(false);
}

void ScopeUIViewController::OnAreaChange(const AreaChangeEvent&)
{
    SetWeaponScope(false);
    SetScopeView(false);
}

void ScopeUIViewController::Setup(float zoom)
{
    m_Zoom = std::max(zoom, 1.0f);
    m_CurrentZoomState = ZoomEnum::None;
    SetScopeView(false);
    HideSigns();
    m_Lock->SetVisible(false);
}

void ScopeUIViewController::LoadScope(const std::string& name)
{
    m_CurrentScope = name;
    const auto mask =
        std::ranges::find_if(m_ScopeMasks, [&](const auto& each) { return each->Name.ends_with("/" + name); });
    if (mask != m_ScopeMasks.end())
        m_ScopeMask->SetPicture(*mask);
}

void ScopeUIViewController::HideSigns() const
{
    SetLockGroupActive(false);
    SetOutOfRangeActive(false);
}

void ScopeUIViewController::CycleZoomState()
{
    m_CurrentZoomState = m_CurrentZoomState == ZoomEnum::None ? ZoomEnum::Initial : ZoomEnum::None;
}

void ScopeUIViewController::OnZoom() const
{
    ZoomTo(m_CurrentZoomState == ZoomEnum::Initial ? m_Zoom : 1);
}

void ScopeUIViewController::ZoomTo(float factor)
{
    GameCamera::Instance()->Camera()->FieldOfView = Settings::Camera()->FpsDefaultFOV / factor;
}

void ScopeUIViewController::Leave()
{
    if (IsShown())
        Close();
}

COMPONENT(ScopeUIViewController)
