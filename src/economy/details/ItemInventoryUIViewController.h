#pragma once

#include "economy/details/InventoryItemDetails.h"
#include "economy/details/ItemPreviewUIItem.h"
#include "economy/inventory/InventoryCategoryUIItem.h"
#include "economy/items/CatalogueItem.h"
#include "engine/scene/Template.h"
#include "engine/ui/ScrollView.h"
#include "ui/views/UIView.h"

#include <map>

class Label;

/// What the screens of a character and of a weapon share: the item's model, its level and the way to the next, and its
/// skins. The player may try those on as he likes; the service hears of his choice when he leaves.
class ItemInventoryUIViewController : public UIView
{
public:
    /// The screen for a kind of items, or an empty reference while its scene isn't there.
    static Ref<ItemInventoryUIViewController> Of(ItemKind kind) { return s_Screens[kind]; }

    /// Show what has changed: in the item, in its skins, and in the one that it wears.
    void UpdateDetails();
    void UpdateSkins();
    void UpdatePreviewModel();

    /// The skin that the player is looking at, as long as he may change it.
    std::optional<std::string> TriedSkin() const;

    /// Shows what the service holds by now, but leaves the player the skin that he is looking at.
    void Renew(const std::optional<std::string>& triedSkin);

    /// Marks all skins as busy, or none.
    void SetApplyingSkin(bool isApplying);

    UIGroup Group() const override { return UIGroup::MainMenuModal; }

    DESCRIBE_AFTER(UIView, ItemInventoryUIViewController, m_BasePanel, m_NameLabel, m_LvlLabel, m_LevelLabel,
                   m_SkinLabel, m_DetailView, m_UnlockedGroup, m_OwnedGroup, m_EquipButton, m_Preview, m_SkinsCategory,
                   m_SkinPrefab, OnUpgrade, OnClose)

protected:
    /// The keys of what the player is told when the service has refused a skin, or the item's own look.
    struct SkinErrors
    {
        std::string_view Apply;
        std::string_view Remove;
    };

    ItemInventoryUIViewController(ItemKind kind, SkinErrors errors) : m_Kind(kind), m_SkinErrors(errors) {}

    /// Opens with an item.
    void Show(const CatalogueItem& item);

    /// Whether the loadout has the item where the screen would put it.
    virtual bool IsEquipped() const = 0;

    /// Shows what only this kind of items has.
    virtual void ShowParticulars() {}

    /// Tells the service of the skin, if the player has changed it since.
    void UpdateSkin();

    void OnCreate() override;
    void OnOpenStart() override;
    void OnOpenFinish() override;
    void OnCloseStart() override;
    void OnCloseFinish() override;
    void OnPause(bool isPaused) override;
    void OnQuit() override;

    std::optional<CatalogueItem> m_Item; ///< none until the first is shown
    Ref<SceneObject> m_EquipButton;

private:
    void ShowSkinName();
    void OnUpgrade();
    void OnClose() { Close(); }

    static inline std::map<ItemKind, Ref<ItemInventoryUIViewController>> s_Screens;

    Ref<InventoryItemDetails> m_BasePanel;
    Ref<Label> m_NameLabel;
    Ref<Label> m_LvlLabel;   ///< the level that the item is shown at
    Ref<Label> m_LevelLabel; ///< that of the player's own; 0 while he has none
    Ref<Label> m_SkinLabel;
    Ref<ScrollView> m_DetailView;
    Ref<SceneObject> m_UnlockedGroup; ///< while it isn't owned
    Ref<SceneObject> m_OwnedGroup;
    Ref<ItemPreviewUIItem> m_Preview;
    Ref<InventoryCategoryUIItem> m_SkinsCategory;
    Asset<Template> m_SkinPrefab;

    ItemKind m_Kind;
    SkinErrors m_SkinErrors;
    std::string m_CurrentSkinId; ///< as the service knows it
};
