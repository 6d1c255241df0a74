#pragma once

#include "hud/aim/LockUIItem.h"
#include "hud/aim/ReticleHUDs.h"
#include "ui/views/BaseUIViewController.h"

/// The crosshair of the weapon in hand, the sign of a hit, and a ring over each enemy that the weapon locks on to.
class ReticleUIViewController : public BaseUIViewController<ReticleUIViewController>
{
public:
    static constexpr float HIT_INDICATOR_SHOW_TIME = 0.2f; ///< seconds

    /// Opens the view, unless the player is where weapons stay down.
    void Open(bool skipAnimation = false) override;

    /// Shows the crosshair of a kind, or else the first one.
    void SetReticle(ReticleType type, float size);

    /// Shows the crosshair if the player may aim, or hides it.
    void SetReticleEnabled(bool isEnabled) const;
    bool ValidateReticle() const;

    /// Colours it as an enemy is in it, or none.
    void SetReticleActive(bool isActive) const;

    void ShowTargetHit(bool isShown);
    void SetOutOfRangeActive(bool isActive) const { m_OutOfRangeIndicator->SetActive(isActive); }

    /// Spreads the crosshair, from 0 to 1.
    void UpdateReticle(float amount) const { Current().UpdateReticle(amount); }

    /// A ring that was used before, or a new one.
    Ref<LockUIItem> GetLock();

    /// Put away the ring of a player, or all.
    void RemoveLock(uint8_t photonNumber);
    void CleanLocks();

    DESCRIBE_AFTER(BaseUIViewController, ReticleUIViewController, m_NormalState, m_ActivateState, m_LockTemplate,
                   m_LockContainer, m_TargetHitIndicator, m_OutOfRangeIndicator)

private:
    bool SubscribeEvents() const override { return true; }
    void OnCreate() override;
    void OnLateUpdate() override;
    void OnOpenStart() override;
    void OnPlayerStateChanged(const PlayerStateChangedEvent& event) override;
    void OnPlayerRespawn(const PlayerRespawnEvent& event) override;
    void OnPlayerDied(const PlayerDiedEvent& event) override;
    void OnPlayerHealth(const PlayerHealthEvent& event) override;
    void OnWeaponEquip(const WeaponEquipEvent& event) override;
    void OnWeaponReload(const WeaponReloadEvent&) override { LoseTargets(); }
    void OnWeaponFire(const WeaponFireEvent& event) override;
    void OnWeaponScope(const WeaponScopeEvent& event) override { SetReticleEnabled(!event.Enabled); }
    void OnWeaponReticle(const WeaponReticleEvent& event) override;
    void OnWeaponLockProgress(const WeaponLockProgressEvent& event) override;
    void OnAreaChange(const AreaChangeEvent& event) override { event.Area == GameArea::CommonArea ? Close() : Open(); }

    BaseReticleHUD& Current() const { return *m_ReticleHuds.at(m_CurrentReticle); }
    bool ShowsLocks() const;
    void AddLock(uint8_t photonNumber);
    void LoseTargets();

    Colour m_NormalState;
    Colour m_ActivateState;
    Ref<LockUIItem> m_LockTemplate;
    Ref<SceneObject> m_LockContainer;
    Ref<Image> m_TargetHitIndicator;
    Ref<SceneObject> m_OutOfRangeIndicator;

    std::vector<Ref<BaseReticleHUD>> m_ReticleHuds;
    std::size_t m_CurrentReticle = 0;
    float m_HitIndicatorTimer = 0;
    std::map<uint8_t, Ref<LockUIItem>> m_Locks;
    std::vector<Ref<LockUIItem>> m_StoredLocks;
    Ref<BaseAvatar> m_BaseAvatar;
};
