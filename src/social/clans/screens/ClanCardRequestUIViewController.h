#pragma once

#include "engine/scene/Asset.h"
#include "ui/views/BaseUIViewController.h"

class InventoryItemUIItem;
class Template;
class ToggleGroup;

/// Lets the player pick what he wants cards for, among his characters, weapons and kits. No service takes such a wish,
/// so both of its buttons only close it.
class ClanCardRequestUIViewController : public BaseUIViewController<ClanCardRequestUIViewController>
{
public:
    /// Takes note that a card is picked.
    void OnSelect(const std::string& itemId);

    UIGroup Group() const override { return UIGroup::MainMenuModal; }

    DESCRIBE_AFTER(BaseUIViewController, ClanCardRequestUIViewController, m_InventoryGroup, m_CardTemplate,
                   m_InventoryContent, m_AcceptButton, OnCancel, OnRequest)

private:
    void OnOpenStart() override;
    void OnCancel() { Close(); }
    void OnRequest() { Close(); }

    /// The card at a place of the list, which is made when the list ends there.
    InventoryItemUIItem& CardAt(std::size_t place);

    Ref<ToggleGroup> m_InventoryGroup;
    Asset<Template> m_CardTemplate; ///< a tile of the inventory with a toggle
    Ref<SceneObject> m_InventoryContent;
    Ref<SceneObject> m_AcceptButton;
    std::vector<Ref<InventoryItemUIItem>> m_Cards;
};
