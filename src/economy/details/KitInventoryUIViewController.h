#pragma once

#include "ui/views/BaseUIViewController.h"
#include "web/records/Inventory.h"

class InventoryBasicInfoUIItem;
class ItemPreviewUIItem;
class Label;

namespace Velunor::Api::Models
{
struct Kit;
}

/// The screen of a kit, on which the player buys it and takes it along.
class KitInventoryUIViewController : public BaseUIViewController<KitInventoryUIViewController>
{
public:
    /// The kit that it shows, or null.
    std::shared_ptr<Models::Kit> SelectedKit;

    /// Opens with a kit.
    void ShowKit(std::shared_ptr<Models::Kit> kit);

    /// Whether the player has the kit.
    bool IsKitOwned() const;

    /// Shows the kit, and what can be done with it now.
    void UpdateDetails();

    UIGroup Group() const override { return UIGroup::MainMenuModal; }
    std::set<UITag> Tags() const override { return {UITag::Kits}; }

    DESCRIBE_AFTER(BaseUIViewController, KitInventoryUIViewController, m_BaseInfo, m_UnlockedGroup, m_OwnedGroup,
                   m_EquipButton, m_KitNameLabel, m_PriceLabel, m_Preview, OnBuyPress, OnSelectKit, OnClose)

private:
    void OnOpenStart() override;
    void OnCloseStart() override;
    void OnCloseFinish() override;

    void OnBuyPress();
    void OnSelectKit();
    void OnClose() { Close(); }

    Ref<InventoryBasicInfoUIItem> m_BaseInfo;
    Ref<SceneObject> m_UnlockedGroup; ///< while it isn't owned
    Ref<SceneObject> m_OwnedGroup;
    Ref<SceneObject> m_EquipButton;
    Ref<Label> m_KitNameLabel;
    Ref<Label> m_PriceLabel;
    Ref<ItemPreviewUIItem> m_Preview;
};
