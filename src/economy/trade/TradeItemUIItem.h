#pragma once

#include "economy/cards/InventoryItemUIType.h"
#include "economy/items/ItemKind.h"
#include "engine/scene/Component.h"
#include "web/records/Crates.h"

class Image;
class Label;
class Toggle;

/// A row that the player ticks to trade a skin or a crate.
class TradeItemUIItem : public Component
{
public:
    /// Show a crate or a skin of the game.
    void SetSupplyCrate(const Models::Crate& crate);
    void SetWeaponSkin(const Models::WeaponSkin& skin);
    void SetCharacterSkin(const Models::CharacterSkin& skin);

    /// Shows nothing.
    void Clear();

    /// What it shows; the id is missing while that is nothing.
    InventoryItemUIType Kind() const { return m_Kind; }
    const std::optional<std::string>& ItemId() const { return m_ItemId; }

    /// Its switch.
    Ref<::Toggle> Toggle() const;

    DESCRIBE_AFTER(Component, TradeItemUIItem, m_ItemNameText, m_ItemSkinText, m_ItemRarityParent, m_ItemIcon)

private:
    void Show(InventoryItemUIType kind, const std::optional<std::string>& id, const std::optional<std::string>& name);
    void ShowSkin(const std::optional<std::string>& name, Rarity rarity);

    Ref<Label> m_ItemNameText;
    Ref<Label> m_ItemSkinText;
    Ref<SceneObject> m_ItemRarityParent; ///< has a child for each rarity, named after it
    Ref<Image> m_ItemIcon;               ///< may be missing

    InventoryItemUIType m_Kind{};
    std::optional<std::string> m_ItemId;
};
