#pragma once

#include "economy/items/CatalogueItem.h"
#include "engine/audio/AudioClip.h"
#include "ui/views/BaseUIViewController.h"

class Image;
class InventoryCharacterStatsUIItem;
class InventoryWeaponStatsUIItem;
class Label;

/// Takes a character or weapon to its next level before the player's eyes. It is set up, opened, and told to upgrade.
class CardUpgradeUIViewController : public BaseUIViewController<CardUpgradeUIViewController>
{
public:
    /// Shows an item of the player's as it is now.
    void Setup(const CatalogueItem& item);

    /// Asks the service for the next level.
    void Upgrade();

    bool IsRemembered() const override { return false; }

    DESCRIBE_AFTER(BaseUIViewController, CardUpgradeUIViewController, m_CardName, m_CardLevel, m_CardQuantity,
                   m_XPGainText, m_CardIcon, m_StatContainer, m_CharacterStats, m_WeaponStats, m_UpgradeAnimator,
                   m_Sound, ShowStats, OnDone)

private:
    void OnOpenStart() override;
    void OnOpenFinish() override;
    void OnCloseFinish() override;

    void ShowStats(bool isShown);
    void Clear();
    Task SpendCards(int32_t held, int32_t cost);

    /// Take the answer to the upgrade that followed a certain set-up.
    void OnUpgraded(const CatalogueItem& item, int setup);
    void OnRefused(int setup);

    void OnDone();

    Ref<Label> m_CardName;
    Ref<Label> m_CardLevel;
    Ref<Label> m_CardQuantity;
    Ref<Label> m_XPGainText;
    Ref<Image> m_CardIcon;
    Ref<SceneObject> m_StatContainer;
    Ref<InventoryCharacterStatsUIItem> m_CharacterStats;
    Ref<InventoryWeaponStatsUIItem> m_WeaponStats;
    Ref<Animator> m_UpgradeAnimator;
    Asset<AudioClip> m_Sound;

    std::optional<CatalogueItem> m_Item;
    int m_SetupCount = 0;
    int32_t m_CurrentCardCount = 0; ///< before the upgrade, as the next one is
    int32_t m_CardCost = 0;
    int32_t m_XPGained = 0; ///< not yet handed on
    bool m_UpgradeDone = false;
};
