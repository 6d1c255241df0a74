#include "economy/skins/InventorySkinUIItem.h"

#include "core/text/LocalisationManager.h"
#include "economy/common/Prices.h"
#include "economy/details/ItemInventoryUIViewController.h"
#include "economy/inventory/InventoryUIViewController.h"
#include "economy/skins/SkinUnlockModalUIViewController.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"
#include "menus/badges/NotificationBadgeController.h"
#include "menus/badges/NotificationBadgeUIItem.h"
#include "menus/preview/PlayerAvatarViewController.h"
#include "ui/widgets/ProgressUIItem.h"

void InventorySkinUIItem::SetDefault(const CatalogueItem& item)
{
    m_Item = item;
    m_Skin.reset();
    SetName(LocalisationManager::Get("global.skin.default"));
    SetIcon(item.Id);
    SetColors(Rarity::None);
    ShowRarity(false);
    UpdateSkin();
}

void InventorySkinUIItem::SetSkin(const CatalogueItem& item, const CatalogueSkin& skin)
{
    m_Item = item;
    m_Skin = skin;
    SetName(skin.Name);
    SetIcon(skin.Id);
    SetColors(skin.Rarity);
    ShowRarity(true);
    UpdateSkin();

    if (m_NotificationBadge)
    {
        m_NotificationBadge->Setup(skin.Id, UITag::Inventory);
        m_NotificationBadge->SetToManual();
    }
}

void InventorySkinUIItem::UpdateSkin()
{
    const bool isOwned = m_Skin ? m_Skin->IsOwned() : m_Item->IsOwned();
    const bool isLocked = m_Skin && m_Skin->IsLocked();
    const bool canUnlock = m_Skin && m_Skin->CanUnlock();
    m_LockedGroup->SetActive(isLocked);
    m_UnlockedGroup->SetActive(!isLocked && !isOwned && !canUnlock);
    m_OwnedGroup->SetActive(isOwned);
    m_UnlockAvailable->SetActive(canUnlock);
    m_EquippedMarker->SetActive(IsEquipped());
    m_Progress->Object().SetActive(m_Skin && !isOwned);
    if (m_NotificationBadge)
        m_NotificationBadge->Object().SetActive(m_Skin.has_value());
    SetBusy(m_Skin && SkinUnlockModalUIViewController::Instance()->IsUnlocking(*m_Skin));
    if (!m_Skin)
        return;

    m_LockedText->SetText(LocalisationManager::Get("global.level_x", m_Skin->LevelLock));
    m_Progress->SetProgress(m_Skin->Cards(), m_Skin->CardsNeeded());
    Prices::ShowThorium(*m_UnlockCostLabel, m_Skin->Price, Prices::WHITE);
    SetMonochromeEnabled(isLocked || !isOwned);
}

void InventorySkinUIItem::SetBusy(bool isBusy)
{
    m_BusyObject->SetActive(isBusy);
}

void InventorySkinUIItem::OnSelectSkin()
{
    RemoveBadge();
    if (m_BusyObject->IsActiveSelf())
        return;

    if (m_Skin && m_Skin->CanUnlock())
    {
        SkinUnlockModalUIViewController::Instance()->Setup(*m_Skin);
        SkinUnlockModalUIViewController::Instance()->Open();
    }
    else if (IsEquippable() && !IsEquipped())
        Wear();
}

void InventorySkinUIItem::Wear() const
{
    m_Item->Wear(SkinId());

    const auto screen = ItemInventoryUIViewController::Of(m_Item->Kind);
    screen->UpdatePreviewModel();
    InventoryUIViewController::Instance()->UpdateInventory();
    if (m_Item->Kind == ItemKind::Weapon && !m_Skin)
        PlayerAvatarViewController::Instance()->UpdatePlayerAvatar();
    screen->UpdateSkins();
}

void InventorySkinUIItem::OnDisable()
{
    CardBaseUIItem::OnDisable();
    RemoveBadge();
}

void InventorySkinUIItem::RemoveBadge() const
{
    if (const auto badges = NotificationBadgeController::Instance(); badges && m_Skin)
        badges->RemoveBadge(m_Skin->Id);
}

COMPONENT(InventorySkinUIItem)
