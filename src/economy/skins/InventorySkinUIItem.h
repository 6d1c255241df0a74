#pragma once

#include "economy/cards/CardBaseUIItem.h"
#include "economy/items/CatalogueItem.h"

class NotificationBadgeUIItem;
class ProgressUIItem;

/// The tile of a look of a character or weapon. A tap unlocks it, or lets the item wear it.
class InventorySkinUIItem : public CardBaseUIItem
{
public:
    /// Show an item's own look, or a skin of it.
    void SetDefault(const CatalogueItem& item);
    void SetSkin(const CatalogueItem& item, const CatalogueSkin& skin);

    /// Shows what the player has of the look by now.
    void UpdateSkin();

    /// Shows that the service is being asked; meanwhile taps do nothing.
    void SetBusy(bool isBusy);

    DESCRIBE_AFTER(CardBaseUIItem, InventorySkinUIItem, m_LockedGroup, m_UnlockedGroup, m_OwnedGroup, m_LockedText,
                   m_Progress, m_UnlockAvailable, m_UnlockCostLabel, m_BusyObject, m_EquippedMarker,
                   m_NotificationBadge, OnSelectSkin)

private:
    void OnDisable() override;

    std::string SkinId() const { return m_Skin ? m_Skin->Id : ""; }
    bool IsEquippable() const { return m_Item->IsOwned() && (!m_Skin || m_Skin->IsOwned()); }
    bool IsEquipped() const { return IsEquippable() && m_Item->SkinId() == SkinId(); }

    void OnSelectSkin();
    void Wear() const;
    void RemoveBadge() const;

    Ref<SceneObject> m_LockedGroup;
    Ref<SceneObject> m_UnlockedGroup; ///< while its cards are being collected
    Ref<SceneObject> m_OwnedGroup;
    Ref<Label> m_LockedText;
    Ref<ProgressUIItem> m_Progress;
    Ref<SceneObject> m_UnlockAvailable;
    Ref<Label> m_UnlockCostLabel;
    Ref<SceneObject> m_BusyObject;
    Ref<SceneObject> m_EquippedMarker;
    Ref<NotificationBadgeUIItem> m_NotificationBadge; ///< may be missing

    std::optional<CatalogueItem> m_Item;
    std::optional<CatalogueSkin> m_Skin; ///< none for the item's own look
};
