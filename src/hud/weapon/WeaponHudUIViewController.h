#pragma once

#include "hud/weapon/WeaponHudRules.h"
#include "ui/views/BaseUIViewController.h"

class Image;
class Label;
class Texture;

/// The local player's ammunition, and the buttons for reloading, his other weapons and his kit; each has its twin on
/// the gamepad.
class WeaponHudUIViewController : public BaseUIViewController<WeaponHudUIViewController>
{
public:
    /// Shows or hides the button that places the kit in hand; while a teleporter stands, it stays for that.
    void ShowDeployButton(bool isEnabled);

    DESCRIBE_AFTER(BaseUIViewController, WeaponHudUIViewController, m_KitImage, m_KitButton, m_KitCancelButton,
                   m_DeployButton, m_DeployButtonText, m_ReloadButton, m_LowAmmoHUD, m_AmmoLabel, m_NoAmmo,
                   m_SwitchWeaponButton, m_MeleeToggleButton, m_MeleeToggleIcon, m_MeleeIcon, m_RangedIcon,
                   OnKitButtonPress, OnKitButtonRelease, OnKitDeployButtonPress, OnReloadPress, NextWeapon, ToggleMelee)

private:
    // What the player does; WeaponHudButtons.cpp.
    void OnUpdate() override;
    void OnKitButtonPress();
    void OnKitButtonRelease();
    void OnKitDeployButtonPress();
    void OnReloadPress();
    void NextWeapon();
    void ToggleMelee();

    bool MayUseKit() const;
    bool MayHandleWeapons() const;
    void ReadKitButton();
    void ReadWeaponButtons();

    // What happens.
    bool SubscribeEvents() const override { return true; }
    void OnCreate() override;
    void OnOpenStart() override;
    void OnMatchStart(const MatchStartEvent&) override;
    void OnMatchEnd(const MatchEndEvent&) override;
    void OnPlayerDied(const PlayerDiedEvent& event) override;
    void OnPlayerRespawn(const PlayerRespawnEvent& event) override;
    void OnWeaponEquip(const WeaponEquipEvent& event) override;
    void OnWeaponFire(const WeaponFireEvent& event) override;
    void OnWeaponReload(const WeaponReloadEvent& event) override;
    void OnWeaponScope(const WeaponScopeEvent& event) override { m_IsScoping = event.Enabled; }
    void OnKitEmissionStart(const KitEmissionStartEvent& event) override;
    void OnKitDeployed(const KitDeployedEvent& event) override;
    void OnTeleport(const TeleportEvent& event) override;
    void OnFuelRodEvent(const FuelRodEvent& event) override;
    void OnAreaChange(const AreaChangeEvent& event) override;
    void OnCustomHUDToggle(const CustomHUDToggleEvent& event) override;

    // What is shown.
    void ShowAmmo() const;
    void ShowReloadButton() const { m_ReloadButton->SetActive(m_Rules.ValidateReloadButton()); }
    void ShowWeaponSwitchButton() const { m_SwitchWeaponButton->SetActive(m_Rules.ValidateWeaponSwitchButton()); }
    void ShowKitButton() const { m_KitButton->SetActive(m_Rules.ValidateKitButton()); }
    void SetReloadButtonState() const;
    void UpdateMeleeToggleButton() const;
    void SetKitButtonImages();
    void ResetDeployButton() const;
    Task RunKitCooldown();
    void KitCooldownDone();

    Ref<Image> m_KitImage; ///< fills while the kit cools down
    Ref<SceneObject> m_KitButton;
    Ref<SceneObject> m_KitCancelButton;
    Ref<SceneObject> m_DeployButton;
    Ref<Label> m_DeployButtonText;
    Ref<SceneObject> m_ReloadButton;
    Ref<SceneObject> m_LowAmmoHUD;
    Ref<Label> m_AmmoLabel;
    Ref<SceneObject> m_NoAmmo;
    Ref<SceneObject> m_SwitchWeaponButton;
    Ref<SceneObject> m_MeleeToggleButton;
    Ref<Image> m_MeleeToggleIcon;
    Asset<Texture> m_MeleeIcon;
    Asset<Texture> m_RangedIcon;

    WeaponHudRules m_Rules;
    std::string m_CurrentKitId;
    TaskHandle m_Cooldown;
    bool m_IsOnCooldown = false;
    bool m_IsScoping = false;

    // Which buttons of the gamepad are held.
    bool m_GamepadStartThrowing = false;
    bool m_GamepadSwitchingWeapon = false;
    bool m_GamepadTogglingMelee = false;
};
