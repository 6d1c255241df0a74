#pragma once

#include "economy/cards/CardBaseUIItem.h"
#include "economy/cards/InventoryItemUIType.h"
#include "engine/base/Event.h"
#include "menus/badges/NotificationBadgeUIItem.h"
#include "ui/widgets/ProgressUIItem.h"
#include "web/records/Characters.h"
#include "web/records/Kits.h"
#include "web/records/Weapons.h"

struct CatalogueItem;
class Toggle;

/// The tile of a character, weapon or kit: whether the player has it or may get it, and how far he has brought it.
class InventoryItemUIItem : public CardBaseUIItem
{
public:
    /// Raised with the item's id when the tile's toggle is switched on.
    Event<const std::string&> OnChosen;

    /// Show an item.
    void SetWeapon(const Models::Weapon& weapon);
    void SetCharacter(const Models::Character& character);
    void SetItem(const CatalogueItem& item);
    void SetKit(const Models::Kit& kit);

    void Clear() override;

    /// What it shows; the id is empty while that is nothing.
    InventoryItemUIType Kind() const { return m_Kind; }
    const std::string& ItemId() const { return m_ItemId; }

    /// Whether a tap leads to the item's screen.
    bool Owned() const { return m_Owned; }

    /// The toggle beside it, where it is one of several to choose from.
    Ref<::Toggle> Toggle();

    DESCRIBE_AFTER(CardBaseUIItem, InventoryItemUIItem, m_ItemSkinText, m_ItemProgress, m_ItemLevel, m_LockedGroup,
                   m_UnlockedGroup, m_OwnedGroup, m_LevelRequirementLabel, m_NotificationBadge, OnSelect, OnToggle)

private:
    /// Begins to show something.
    void Show(InventoryItemUIType kind, const std::string& id, const std::string& name, Rarity rarity);
    void ShowGroups(bool isLocked, bool isOwned);
    void ShowDetails(const CatalogueItem& item);

    void OnSelect();
    void OnToggle(bool isOn);

    Ref<Label> m_ItemSkinText;          ///< may be missing
    Ref<ProgressUIItem> m_ItemProgress; ///< may be missing; the tile shows no details then
    Ref<Label> m_ItemLevel;
    Ref<SceneObject> m_LockedGroup;
    Ref<SceneObject> m_UnlockedGroup; ///< for what the player may get
    Ref<SceneObject> m_OwnedGroup;
    Ref<Label> m_LevelRequirementLabel;
    Ref<NotificationBadgeUIItem> m_NotificationBadge; ///< may be missing

    Ref<::Toggle> m_Toggle;
    InventoryItemUIType m_Kind{};
    std::string m_ItemId;
    bool m_Owned = false;
};
