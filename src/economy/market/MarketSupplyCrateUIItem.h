#pragma once

#include "engine/scene/Component.h"
#include "web/records/Crates.h"

class Image;
class Label;

/// The tile of a type of crates that is for sale.
class MarketSupplyCrateUIItem : public Component
{
public:
    /// Shows a type, at its price in the player's league.
    void Setup(std::shared_ptr<Models::Crate> supplyCrate);

    /// Shows what has changed in that, or in the player's credits.
    void UpdateItem();

    DESCRIBE_AFTER(Component, MarketSupplyCrateUIItem, m_Icon, m_ProductLabel, m_LeagueLabel, m_CostLabel,
                   OnPurchaseClicked)

private:
    void OnPurchaseClicked();

    Ref<Image> m_Icon;
    Ref<Label> m_ProductLabel;
    Ref<Label> m_LeagueLabel;
    Ref<Label> m_CostLabel;
    std::shared_ptr<Models::Crate> m_Crate;
};
