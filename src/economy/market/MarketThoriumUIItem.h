#pragma once

#include "engine/scene/Component.h"
#include "web/records/Shop.h"

class Image;
class Label;

/// The tile of a pack of thorium.
class MarketThoriumUIItem : public Component
{
public:
    /// Shows a pack.
    void Setup(std::shared_ptr<Models::ThoriumPackage> package);

    /// Shows whether the player can pay for it now.
    void UpdateItem();

    DESCRIBE_AFTER(Component, MarketThoriumUIItem, m_NameLabel, m_Icon, m_AmountLabel, m_CostLabel, m_NotForSale,
                   StartPurchase)

private:
    void StartPurchase();

    Ref<Label> m_NameLabel;
    Ref<Image> m_Icon;
    Ref<Label> m_AmountLabel;
    Ref<Label> m_CostLabel;
    Ref<SceneObject> m_NotForSale;
    std::shared_ptr<Models::ThoriumPackage> m_Package;
};
