#include "economy/trade/TradeItemUIItem.h"

#include "core/settings/Settings.h"
#include "core/text/CatalogueTexts.h"
#include "core/util/ExtensionsColor.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"
#include "web/cache/GameDataManager.h"

Ref<Toggle> TradeItemUIItem::Toggle() const
{
    return Object().Get<::Toggle>();
}

void TradeItemUIItem::Clear()
{
    m_Kind = InventoryItemUIType::None;
    m_ItemId.reset();
    m_ItemNameText->Object().SetActive(false);
    m_ItemSkinText->Object().SetActive(false);
    for (const auto& mark : m_ItemRarityParent->Children())
        mark->SetActive(false);
    if (!m_ItemIcon)
        return;

    m_ItemIcon->SetPicture(nullptr);
    m_ItemIcon->Object().SetActive(false);
}

void TradeItemUIItem::Show(InventoryItemUIType kind, const std::optional<std::string>& id,
                           const std::optional<std::string>& name)
{
    Clear();
    m_Kind = kind;
    m_ItemId = id;
    m_ItemNameText->SetText(CatalogueTexts::Name(name));
    m_ItemNameText->Object().SetActive(true);
    if (!m_ItemIcon)
        return;

    m_ItemIcon->SetPicture(ItemSettings::GetIconSprite(id.value_or("")));
    m_ItemIcon->Object().SetActive(true);
}

void TradeItemUIItem::ShowSkin(const std::optional<std::string>& name, Rarity rarity)
{
    const auto colour = ExtensionsColor::ToHex(Settings::Item()->ColoursOf(rarity).Highlight);
    m_ItemSkinText->SetText(Format("<color={1}>{0}</color>", CatalogueTexts::Name(name), colour));
    m_ItemSkinText->Object().SetActive(true);
}

void TradeItemUIItem::SetSupplyCrate(const Models::Crate& crate)
{
    Show(InventoryItemUIType::SupplyCrate, crate.Id, crate.Name);
}

void TradeItemUIItem::SetWeaponSkin(const Models::WeaponSkin& skin)
{
    Show(InventoryItemUIType::WeaponSkin, skin.Id, GameDataManager::Weapons.At(skin.WeaponId.value_or(""))->Name);
    ShowSkin(skin.Name, RarityOf(skin.Rarity));
}

void TradeItemUIItem::SetCharacterSkin(const Models::CharacterSkin& skin)
{
    const auto character = GameDataManager::Characters.At(skin.CharacterId.value_or(""));
    Show(InventoryItemUIType::CharacterSkin, skin.Id, character->Name);
    ShowSkin(skin.Name, RarityOf(skin.Rarity));
    for (const auto& mark : m_ItemRarityParent->Children())
        mark->SetActive(mark->Name == skin.Rarity);
}

COMPONENT(TradeItemUIItem)
