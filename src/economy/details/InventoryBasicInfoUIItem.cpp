#include "economy/details/InventoryBasicInfoUIItem.h"

#include "core/text/CatalogueTexts.h"
#include "economy/items/CatalogueItem.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"

void InventoryBasicInfoUIItem::Clear()
{
    SetBasicInfo("", "");
    m_ItemIcon->Object().SetActive(false);
}

void InventoryBasicInfoUIItem::SetInfo(const Models::Kit& kit)
{
    SetBasicInfo(CatalogueTexts::Name(kit.Name), CatalogueTexts::Description(kit.Name, kit.Description));
    SetTryButton(false);
    SetItemIcon(kit.Id.value_or(""));
}

void InventoryBasicInfoUIItem::SetInfo(const CatalogueItem& item)
{
    SetBasicInfo(item.Name, item.Description);
    SetTryButton(item.Kind == ItemKind::Weapon);
    SetItemIcon(item.Id);
}

void InventoryBasicInfoUIItem::SetBasicInfo(std::string name, std::string description)
{
    m_ItemName->SetText(std::move(name));
    m_ItemDescription->SetText(std::move(description));
}

void InventoryBasicInfoUIItem::SetItemIcon(std::string_view name)
{
    m_ItemIcon->SetIcon(name);
    m_ItemIcon->SetColors(Rarity::None);
    m_ItemIcon->Object().SetActive(true);
}

void InventoryBasicInfoUIItem::SetTryButton(bool isShown)
{
    if (m_TryButton)
        m_TryButton->SetActive(isShown);
}

COMPONENT(InventoryBasicInfoUIItem)
