#include "economy/inventory/InventoryItemUIItem.h"

#include "core/text/CatalogueTexts.h"
#include "core/text/LocalisationManager.h"
#include "economy/details/CharacterInventoryUIViewController.h"
#include "economy/details/KitInventoryUIViewController.h"
#include "economy/details/WeaponInventoryUIViewController.h"
#include "economy/inventory/InventoryUIViewController.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"
#include "menus/badges/NotificationBadgeController.h"
#include "web/cache/GameDataManager.h"

void InventoryItemUIItem::Clear()
{
    CardBaseUIItem::Clear();
    m_Kind = InventoryItemUIType::None;
    m_ItemId.clear();
    m_Owned = false;

    SetName("");
    SetColors(Rarity::None);
    HideIcon();
    for (const auto& group : {m_LockedGroup, m_UnlockedGroup, m_OwnedGroup})
        group->SetActive(false);
    m_ItemLevel->SetText("");
    if (m_ItemSkinText)
        m_ItemSkinText->Object().SetActive(false);
    if (m_ItemProgress)
        m_ItemProgress->Object().SetActive(false);
}

Ref<Toggle> InventoryItemUIItem::Toggle()
{
    if (!m_Toggle)
        m_Toggle = Object().Get<::Toggle>();
    return m_Toggle;
}

void InventoryItemUIItem::Show(InventoryItemUIType kind, const std::string& id, const std::string& name, Rarity rarity)
{
    Clear();
    m_Kind = kind;
    m_ItemId = id;
    SetName(name);
    SetIcon(id);
    SetColors(rarity);
    Object().SetActive(true);
}

void InventoryItemUIItem::ShowGroups(bool isLocked, bool isOwned)
{
    m_LockedGroup->SetActive(isLocked);
    m_UnlockedGroup->SetActive(!isLocked && !isOwned);
    m_OwnedGroup->SetActive(isOwned);
    m_Owned = isOwned || !isLocked;
}

void InventoryItemUIItem::SetWeapon(const Models::Weapon& weapon)
{
    SetItem(CatalogueItem(weapon));
}

void InventoryItemUIItem::SetCharacter(const Models::Character& character)
{
    SetItem(CatalogueItem(character));
}

void InventoryItemUIItem::SetItem(const CatalogueItem& item)
{
    const bool isWeapon = item.Kind == ItemKind::Weapon;
    Show(isWeapon ? InventoryItemUIType::Weapon : InventoryItemUIType::Character, item.Id, item.Name, Rarity::Common);
    ShowGroups(item.IsLocked(), item.IsOwned());
    m_LevelRequirementLabel->SetText(LocalisationManager::Get("global.level_x", item.LevelLock));
    m_ItemLevel->SetText(std::to_string(item.Level()));

    const bool hasDetails = isWeapon ? m_Owned : !item.IsLocked();
    SetMonochromeEnabled(!hasDetails);
    if (hasDetails && m_ItemProgress)
        ShowDetails(item);

    if (m_NotificationBadge)
    {
        m_NotificationBadge->Setup(item.Id, UITag::Inventory);
        m_NotificationBadge->SetToManual();
    }
}

void InventoryItemUIItem::ShowDetails(const CatalogueItem& item)
{
    const auto skin = item.Skin();
    if (skin)
    {
        SetIcon(skin->Id);
        SetColors(skin->Rarity);
    }
    SetRarityLabel(skin ? skin->Name : LocalisationManager::Get("global.skin.default"));
    m_ItemProgress->SetProgress(item.Cards(), item.CardsNeeded());
    m_ItemProgress->Object().SetActive(item.Kind == ItemKind::Weapon);
}

void InventoryItemUIItem::SetKit(const Models::Kit& kit)
{
    Show(InventoryItemUIType::Kit, kit.Id.value_or(""), CatalogueTexts::Name(kit.Name), Rarity::None);
    ShowRarity(false);
    ShowGroups(false, GameDataManager::InventoryKits.Contains(kit.Id));
}

void InventoryItemUIItem::OnSelect()
{
    if (!m_Owned)
        return;

    InventoryUIViewController::Instance()->ToggleWeaponLoadouts(false);
    const auto id = m_ItemId;
    if (m_Kind == InventoryItemUIType::Kit)
        return KitInventoryUIViewController::Instance()->ShowKit(GameDataManager::Kits.At(id));

    if (m_Kind == InventoryItemUIType::Weapon)
        WeaponInventoryUIViewController::Instance()->ShowWeapon(*GameDataManager::Weapons.At(id));
    else
        CharacterInventoryUIViewController::Instance()->ShowCharacter(*GameDataManager::Characters.At(id));
    NotificationBadgeController::Instance()->RemoveBadge(id);
}

void InventoryItemUIItem::OnToggle(bool isOn)
{
    if (isOn)
        OnChosen(m_ItemId);
}

COMPONENT(InventoryItemUIItem)
