#pragma once

#include "hud/aim/LockUIItem.h"
#include "ui/views/BaseUIViewController.h"

class Texture;

/// The button that raises a weapon's scope, and the view through that.
class ScopeUIViewController : public BaseUIViewController<ScopeUIViewController>
{
public:
    enum class ZoomEnum
    {
        None,
        Initial,
        Count
    };

    /// Raises or lowers the scope, if the player may.
    void OnToggleScope();

    /// Whether the button is shown, and whether it should be.
    bool CanZoom() const { return m_ScopeButton->IsActiveSelf(); }
    bool ValidateZoomButton() const;

    /// Tells the weapon in hand, unless its scope is so already.
    void SetWeaponScope(bool isUp);

    /// Shows how far the weapon has locked on, from 0 to 1.
    void SetLockProgress(float progress) const;

    DESCRIBE_AFTER(BaseUIViewController, ScopeUIViewController, m_ScopeButton, m_ScopeView, m_ScopeMask, m_ScopeMasks,
                   m_LockingProgress, m_LockedGroup, m_OutOfRangeGroup, m_Lock, m_NormalColor, m_LockedColor,
                   OnToggleScope)

private:
    bool SubscribeEvents() const override { return true; }
    void OnUpdate() override;
    void OnOpenStart() override;
    void OnCloseStart() override;
    void OnCustomHUDToggle(const CustomHUDToggleEvent& event) override;
    void OnWeaponEquip(const WeaponEquipEvent& event) override;
    void OnWeaponScope(const WeaponScopeEvent& event) override;
    void OnWeaponReload(const WeaponReloadEvent&) override;
    void OnWeaponFire(const WeaponFireEvent&) override { SetLockProgress(0); }
    void OnWeaponReticle(const WeaponReticleEvent& event) override;
    void OnWeaponLockProgress(const WeaponLockProgressEvent& event) override;
    void OnPlayerDied(const PlayerDiedEvent& event) override;
    void OnMatchEnd(const MatchEndEvent&) override { Leave(); }
    void OnRoundComplete(const RoundCompleteEvent&) override { Leave(); }
    void OnAreaChange(const AreaChangeEvent&) override;

    /// Begins anew for a weapon that magnifies so many times.
    void Setup(float zoom);
    void LoadScope(const std::string& name);
    void ShowToggleButton() const { m_ScopeButton->SetActive(ValidateZoomButton()); }
    void SetScopeView(bool isShown) const { m_ScopeView->SetActive(isShown); }
    void SetLockGroupActive(bool isActive) const { m_LockedGroup->SetActive(isActive); }
    void SetOutOfRangeActive(bool isActive) const { m_OutOfRangeGroup->SetActive(isActive); }
    void HideSigns() const;
    void CycleZoomState();
    void OnZoom() const;
    static void ZoomTo(float factor);
    void Leave();

    Ref<SceneObject> m_ScopeButton;
    Ref<SceneObject> m_ScopeView;
    Ref<Image> m_ScopeMask;
    std::vector<Asset<Texture>> m_ScopeMasks; ///< each named after its weapon's id, with "_scope"
    Ref<Image> m_LockingProgress;
    Ref<SceneObject> m_LockedGroup;
    Ref<SceneObject> m_OutOfRangeGroup;
    Ref<LockUIItem> m_Lock;
    Colour m_NormalColor;
    Colour m_LockedColor;

    std::string m_CurrentScope;
    float m_Zoom = 1;
    ZoomEnum m_CurrentZoomState = ZoomEnum::None;
    bool m_HUDCustomising = false;
    bool m_GamepageScopeToggled = false;
};
