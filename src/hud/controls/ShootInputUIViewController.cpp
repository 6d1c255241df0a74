#include "hud/controls/ShootInputUIViewController.h"

#include "avatar/input/InputManager.h"
#include "avatar/input/TouchManager.h"
#include "avatar/players/LocalAvatar.h"
#include "combat/shooters/BaseShooter.h"
#include "core/flow/GameManager.h"
#include "engine/render/Texture.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Image.h"
#include "engine/ui/Rect.h"

void ShootInputUIViewController::OnShootStart()
{
    if (!GameManager::GameState()->IsPlayingPlayerState() || m_Customizing || !m_BaseAvatar ||
        !m_BaseAvatar->WeaponShooter || m_BaseAvatar->IsDead || m_BaseAvatar->HasKitInHand())
        return;
    m_Shooting = true;
    InputManager::Instance()->SetShooting(true);
    m_BaseAvatar->WeaponShooter->TryFire(); // a tap may be over before the frame is
}

void ShootInputUIViewController::OnShootEnd()
{
    m_Shooting = false;
    m_ShootButtonVisual->SetPosition({});
    InputManager::Instance()->SetShooting(false);
}

void ShootInputUIViewController::SetVisibility() const
{
    m_ShootButton->SetActive(ValidateShootButton());
    m_Icon->SetPicture(m_BaseAvatar && m_BaseAvatar->Team() == TeamID::Infected ? m_ClawsIcon : m_ShootIcon);
}

bool ShootInputUIViewController::ValidateShootButton() const
{
    if (m_Customizing)
        return true;
    return m_BaseAvatar && !m_BaseAvatar->IsDead && m_BaseAvatar->IsFiringEnabled() &&
           (m_BaseAvatar->Mode != AvatarMode::ThirdPerson || m_BaseAvatar->Team() == TeamID::Infected ||
            m_BaseAvatar->ActiveWeaponSlot() == WeaponSlotType::MeleeWeapon);
}

void ShootInputUIViewController::OnLateUpdate()
{
    BaseUIViewController::OnLateUpdate();
    if (m_Shooting && !InputManager::Instance()->IsShooting())
        OnShootEnd(); // a dialog has taken his fingers; one that stays on the button has to press it anew
    if (!m_Shooting || !m_BaseAvatar || !m_BaseAvatar->WeaponShooter)
        return;
    m_BaseAvatar->WeaponShooter->TryFire();
    if (const auto& look = TouchManager::Instance()->LookControl; look.HasTouch())
        m_ShootButtonVisual->MoveToScreen(look.Finger.LastPos);
    else
        m_ShootButtonVisual->SetPosition({});
}

void ShootInputUIViewController::OnOpenStart()
{
    OnShootEnd();
    SetVisibility();
}

void ShootInputUIViewController::OnKitEquip(const KitEquipEvent& event)
{
    if (event.IsEquipped && GameManager::GameState()->IsMe(event.PhotonNumber))
        OnShootEnd();
}

void ShootInputUIViewController::OnCustomHUDToggle(const CustomHUDToggleEvent& event)
{
    m_Customizing = event.Enabled;
    SetVisibility();
}

void ShootInputUIViewController::OnPlayerDied(const PlayerDiedEvent& event)
{
    if (!GameManager::GameState()->IsMe(event.PhotonNumber))
        return;
    SetVisibility();
    OnShootEnd();
}

void ShootInputUIViewController::OnPlayerRespawn(const PlayerRespawnEvent& event)
{
    if (!GameManager::GameState()->IsMe(event.PhotonNumber))
        return;
    m_BaseAvatar = GameManager::GameState()->MyAvatar;
    SetVisibility();
}

void ShootInputUIViewController::OnAreaChange(const AreaChangeEvent& event)
{
    event.Area == GameArea::CommonArea ? Close() : Open();
}

COMPONENT(ShootInputUIViewController)
