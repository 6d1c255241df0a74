// What the player does with the buttons of WeaponHudUIViewController, on the screen or on a gamepad.

#include "avatar/input/GamepadManager.h"
#include "avatar/input/PlayerAttention.h"
#include "avatar/players/LocalAvatar.h"
#include "combat/kits/BaseDeployable.h"
#include "combat/kits/BaseKit.h"
#include "combat/shooters/BaseShooter.h"
#include "core/flow/GameManager.h"
#include "hud/weapon/WeaponHudUIViewController.h"
#include "match/flow/MultiplayerGameState.h"
#include "net/rooms/BaseGameRoom.h"

static bool IsPressed(GamepadButtonMapping action)
{
    return GamepadManager::Instance()->IsPressed(action);
}

static void TellRoom(WeaponSlotType slot)
{
    if (const auto room = MultiplayerGameState::CurrentRoom())
        room->SendSetWeaponSlot(slot);
}

void WeaponHudUIViewController::OnUpdate()
{
    BaseUIViewController::OnUpdate();
    const auto& avatar = m_Rules.Avatar;
    if (m_IsScoping || !avatar || !avatar->WeaponShooter || avatar->WeaponShooter->Scoping())
        return;
    if (!PlayerAttention::IsOnMatch()) // though a finger may still hold it
        OnKitButtonRelease();
    if (IsShown() || m_GamepadStartThrowing) // what is held may be let go behind the scoreboard
        ReadKitButton();
    if (IsShown() && !m_GamepadStartThrowing)
        ReadWeaponButtons();
}

// A gamepad has no deploy button: while that is on the screen, its kit button stands for it.
void WeaponHudUIViewController::ReadKitButton()
{
    const bool isDown = IsPressed(GamepadButtonMapping::Kit);
    const bool deploys = m_DeployButton->IsActiveSelf();
    if (isDown == m_GamepadStartThrowing || (isDown && !deploys && !m_KitButton->IsActiveSelf()))
        return;
    m_GamepadStartThrowing = isDown;
    if (!isDown)
        return OnKitButtonRelease();
    deploys ? OnKitDeployButtonPress() : OnKitButtonPress();
}

// Each press acts once, and one of the two buttons is served at a time.
void WeaponHudUIViewController::ReadWeaponButtons()
{
    const bool isSwitchDown = IsPressed(GamepadButtonMapping::SwitchWeapon);
    const bool isMeleeDown = IsPressed(GamepadButtonMapping::ToggleMelee);
    m_GamepadSwitchingWeapon &= isSwitchDown;
    m_GamepadTogglingMelee &= isMeleeDown;
    const bool isFree = !m_GamepadSwitchingWeapon && !m_GamepadTogglingMelee;
    if (isFree && isSwitchDown && m_SwitchWeaponButton->IsActiveSelf())
    {
        m_GamepadSwitchingWeapon = true;
        NextWeapon();
    }
    else if (isFree && isMeleeDown && m_MeleeToggleButton->IsActiveSelf())
    {
        m_GamepadTogglingMelee = true;
        ToggleMelee();
    }
    if (m_ReloadButton->IsActiveSelf() && IsPressed(GamepadButtonMapping::Reload))
        OnReloadPress();
}

bool WeaponHudUIViewController::MayUseKit() const
{
    const auto game = GameManager::GameState();
    const auto& avatar = m_Rules.Avatar;
    return !m_IsScoping && !game->IsWarmupMatchState() && game->IsPlayingPlayerState() && !m_IsOnCooldown && avatar &&
           avatar->BaseKit && !avatar->BaseKit->IsDeploying;
}

void WeaponHudUIViewController::OnKitButtonPress()
{
    const auto& avatar = m_Rules.Avatar;
    if (!MayUseKit() || avatar->ActiveTeleporter || (avatar->WeaponShooter && avatar->WeaponShooter->IsReloading()) ||
        avatar->BaseKit->IsCoolingDown())
        return;
    ResetDeployButton();
    avatar->ToggleKit(!avatar->HasKitInHand());
}

// A kit that is placed stays in hand for the deploy button; one that can't be thrown now, as in a pause, is put back.
void WeaponHudUIViewController::OnKitButtonRelease()
{
    const auto& avatar = m_Rules.Avatar;
    if (!avatar || !avatar->HasKitInHand() || !avatar->BaseKit->IsThrowable() || avatar->BaseKit->IsDeploying)
        return;
    if (!avatar->BaseKit->TryDeploy())
        avatar->ToggleKit(false);
}

void WeaponHudUIViewController::OnKitDeployButtonPress()
{
    const auto& avatar = m_Rules.Avatar;
    if (avatar && avatar->ActiveTeleporter)
        avatar->TriggerActiveTeleporter();
    else if (avatar && avatar->BaseKit)
        avatar->BaseKit->TryDeploy();
}

bool WeaponHudUIViewController::MayHandleWeapons() const
{
    const auto& avatar = m_Rules.Avatar;
    return !m_IsScoping && !m_GamepadStartThrowing && !m_Rules.IsCustomizing && avatar && avatar->WeaponShooter &&
           !avatar->HasKitInHand() && !GameManager::GameState()->IsWarmupMatchState();
}

void WeaponHudUIViewController::OnReloadPress()
{
    if (!MayHandleWeapons())
        return;
    m_Rules.Avatar->WeaponShooter->Reload();
    ShowReloadButton();
}

void WeaponHudUIViewController::NextWeapon()
{
    using enum WeaponSlotType;
    if (!MayHandleWeapons())
        return;
    const auto slot = m_Rules.Avatar->ActiveWeaponSlot() == PrimaryWeapon ? SecondaryWeapon : PrimaryWeapon;
    m_Rules.Avatar->SetWeapon(slot);
    TellRoom(slot);
}

void WeaponHudUIViewController::ToggleMelee()
{
    using enum WeaponSlotType;
    if (!MayHandleWeapons())
        return;
    const auto slot = m_Rules.Avatar->ActiveWeaponSlot() == MeleeWeapon ? PrimaryWeapon : MeleeWeapon;
    m_Rules.Avatar->SetAvatarMode(slot == MeleeWeapon ? AvatarMode::ThirdPerson : AvatarMode::FirstPerson, slot);
    TellRoom(slot);
    UpdateMeleeToggleButton();
}
