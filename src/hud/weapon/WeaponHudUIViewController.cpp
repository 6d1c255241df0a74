#include "hud/weapon/WeaponHudUIViewController.h"

#include "avatar/players/LocalAvatar.h"
#include "combat/kits/AimingSimulation.h"
#include "combat/kits/BaseDeployable.h"
#include "combat/kits/BaseKit.h"
#include "combat/kits/KitManager.h"
#include "core/flow/GameManager.h"
#include "core/settings/ItemSettings.h"
#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

static constexpr auto TELEPORTER = "standard_teleport";

static bool IsMe(uint8_t photonNumber)
{
    return GameManager::GameState()->IsMe(photonNumber);
}

void WeaponHudUIViewController::OnCreate()
{
    BaseUIViewController::OnCreate();
    AimingSimulation::OnDeployOffered.Add(this, &WeaponHudUIViewController::ShowDeployButton);
}

void WeaponHudUIViewController::OnOpenStart()
{
    OnMatchStart({});
    ShowKitButton();
    ShowAmmo();
}

void WeaponHudUIViewController::OnMatchStart(const MatchStartEvent&)
{
    ShowWeaponSwitchButton();
    UpdateMeleeToggleButton();
    ShowDeployButton(false);
    SetReloadButtonState();
}

void WeaponHudUIViewController::OnMatchEnd(const MatchEndEvent&)
{
    StopTask(m_Cooldown);
    KitCooldownDone();
}

void WeaponHudUIViewController::OnPlayerDied(const PlayerDiedEvent& event)
{
    if (!IsMe(event.PhotonNumber))
        return;
    ResetDeployButton();
    StopTask(m_Cooldown);
    ShowKitButton();
    ShowReloadButton();
}

void WeaponHudUIViewController::OnPlayerRespawn(const PlayerRespawnEvent& event)
{
    if (!IsMe(event.PhotonNumber))
        return;
    KitCooldownDone();
    m_Rules.Avatar = GameManager::GameState()->MyAvatar;
    SetKitButtonImages();
    ShowReloadButton();
    ShowWeaponSwitchButton();
    UpdateMeleeToggleButton();
    ShowAmmo();
    m_IsScoping = false;
}

void WeaponHudUIViewController::OnWeaponEquip(const WeaponEquipEvent& event)
{
    if (!m_Rules.Avatar || !IsMe(event.PhotonNumber) || !event.IsEquipped)
        return;
    SetKitButtonImages();
    SetReloadButtonState();
    ShowAmmo();
    ShowWeaponSwitchButton();
    UpdateMeleeToggleButton();
}

void WeaponHudUIViewController::OnWeaponFire(const WeaponFireEvent& event)
{
    if (!IsMe(event.PhotonNumber))
        return;
    SetReloadButtonState();
    ShowAmmo();
}

void WeaponHudUIViewController::OnWeaponReload(const WeaponReloadEvent& event)
{
    if (!IsMe(event.PhotonNumber))
        return;
    m_ReloadButton->SetActive(false);
    ShowAmmo();
}

void WeaponHudUIViewController::OnKitEmissionStart(const KitEmissionStartEvent& event)
{
    if (IsMe(event.PhotonNumber))
        ShowKitButton();
}

void WeaponHudUIViewController::OnKitDeployed(const KitDeployedEvent& event)
{
    if (!m_Rules.Avatar || !IsMe(event.PhotonNumber))
        return;
    if (GameManager::GameState()->KitManager().CanEmitKit())
    {
        StopTask(m_Cooldown);
        m_Cooldown = StartTask(RunKitCooldown());
    }
    m_DeployButton->SetActive(event.KitId == TELEPORTER); // also the last one of a life must be usable
    if (event.KitId == TELEPORTER)
        m_DeployButtonText->SetText(LocalisationManager::Get("hud.button_teleport"));
}

void WeaponHudUIViewController::OnTeleport(const TeleportEvent& event)
{
    if (m_Rules.Avatar && IsMe(event.PhotonNumber))
        ResetDeployButton();
}

void WeaponHudUIViewController::OnFuelRodEvent(const FuelRodEvent& event)
{
    using enum FuelRodEventType;
    if (event.Type != Dropped && event.Type != PickedUp && event.Type != Deposited)
        return;
    UpdateMeleeToggleButton();
    SetKitButtonImages();
}

void WeaponHudUIViewController::OnAreaChange(const AreaChangeEvent& event)
{
    m_Rules.ForceMeleeOn = event.Area == GameArea::PitArea;
    UpdateMeleeToggleButton();
    ShowKitButton();
    ShowAmmo();
    ShowWeaponSwitchButton();
}

void WeaponHudUIViewController::OnCustomHUDToggle(const CustomHUDToggleEvent& event)
{
    m_Rules.IsCustomizing = event.Enabled;
    ShowReloadButton();
    UpdateMeleeToggleButton();
    ShowWeaponSwitchButton();
    ShowKitButton();
}

void WeaponHudUIViewController::ShowAmmo() const
{
    const auto& avatar = m_Rules.Avatar;
    m_AmmoLabel->SetText(
        m_Rules.HasGun() ? Format("{0} / {1}", avatar->GetCurrentMagazine(), avatar->GetCurrentAmmoPool()) : "- / -");
    m_NoAmmo->SetActive(m_Rules.ValidateNoAmmoWarning());
    m_LowAmmoHUD->SetActive(m_Rules.ValidateLowAmmoWarning());
}

void WeaponHudUIViewController::SetReloadButtonState() const
{
    if (m_Rules.Avatar && m_Rules.Avatar->WeaponShooter)
        ShowReloadButton();
}

void WeaponHudUIViewController::UpdateMeleeToggleButton() const
{
    const bool isMelee = m_Rules.Avatar && m_Rules.Avatar->ActiveWeaponSlot() == WeaponSlotType::MeleeWeapon;
    m_MeleeToggleButton->SetActive(m_Rules.ValidateMeleeToggle());
    m_MeleeToggleIcon->SetPicture(isMelee ? m_RangedIcon : m_MeleeIcon);
}

void WeaponHudUIViewController::SetKitButtonImages()
{
    const bool isAtHand = m_Rules.IsKitAtHand();
    m_KitButton->SetActive(isAtHand);
    if (!isAtHand || m_Rules.Avatar->Kit()->Id == m_CurrentKitId)
        return;
    m_CurrentKitId = *m_Rules.Avatar->Kit()->Id;
    m_KitImage->SetPicture(ItemSettings::GetIconSprite(m_CurrentKitId));
    m_KitCancelButton->SetActive(false);
}

void WeaponHudUIViewController::ShowDeployButton(bool isEnabled)
{
    const auto& avatar = m_Rules.Avatar;
    m_KitCancelButton->SetActive(avatar && avatar->HasKitInHand() && !avatar->BaseKit->IsThrowable());
    if (avatar && avatar->ActiveTeleporter)
        return;
    m_DeployButton->SetActive(isEnabled && avatar && avatar->Team() != TeamID::Infected &&
                              avatar->Mode == AvatarMode::FirstPerson);
}

void WeaponHudUIViewController::ResetDeployButton() const
{
    m_DeployButton->SetActive(false);
    m_DeployButtonText->SetText(LocalisationManager::Get("hud.button_deploy"));
}

Task WeaponHudUIViewController::RunKitCooldown()
{
    m_IsOnCooldown = true;
    const auto kit = m_Rules.Avatar->BaseKit;
    const float seconds = kit ? static_cast<float>(kit->Cooldown) / 1000 : 0;
    for (float elapsed = 0; elapsed < seconds && m_IsOnCooldown; elapsed += Time::Delta)
    {
        m_KitImage->SetFill(elapsed / seconds);
        co_await EndOfFrame();
    }
    KitCooldownDone();
}

void WeaponHudUIViewController::KitCooldownDone()
{
    m_KitImage->SetFill(1);
    m_IsOnCooldown = false;
}

COMPONENT(WeaponHudUIViewController)
