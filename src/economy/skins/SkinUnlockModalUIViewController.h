#pragma once

#include "economy/items/CatalogueSkin.h"
#include "ui/views/BaseUIViewController.h"

class CardBaseUIItem;
class Label;

/// Asks whether the player wants to spend his cards and thorium on a skin.
class SkinUnlockModalUIViewController : public BaseUIViewController<SkinUnlockModalUIViewController>
{
public:
    /// Shows a skin and its price.
    void Setup(const CatalogueSkin& skin);

    /// Whether the service has yet to answer about a skin.
    bool IsUnlocking(const CatalogueSkin& skin) const { return m_Unanswered.contains({skin.Kind, skin.Id}); }

    UIGroup Group() const override { return UIGroup::MainMenuModal; }

    DESCRIBE_AFTER(BaseUIViewController, SkinUnlockModalUIViewController, m_ThoriumCostLabel, m_SkinCard,
                   OnUnlockPressed, OnClose)

private:
    void OnUnlockPressed();
    void OnClose() { Close(); }

    /// Notes whether a skin is being unlocked, and lets its tile show that.
    void SetUnlocking(const CatalogueSkin& skin, bool isUnlocking);

    Ref<Label> m_ThoriumCostLabel;
    Ref<CardBaseUIItem> m_SkinCard;
    CatalogueSkin m_Skin;
    std::set<std::pair<ItemKind, std::string>> m_Unanswered;
};
