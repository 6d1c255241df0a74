#pragma once

#include "economy/cards/CardBaseUIItem.h"
#include "engine/scene/Component.h"
#include "web/records/Kits.h"

class Label;
struct CatalogueItem;

/// The head of an item's screen: its name, its picture, and what there is to say of it.
class InventoryBasicInfoUIItem : public Component
{
public:
    /// Shows nothing.
    virtual void Clear();

    /// Show an item. Only weapons can be tried.
    void SetInfo(const Models::Kit& kit);
    virtual void SetInfo(const CatalogueItem& item);

    /// Set the parts one by one.
    void SetBasicInfo(std::string name, std::string description);
    void SetItemIcon(std::string_view name);
    void SetTryButton(bool isShown);

    DESCRIBE_AFTER(Component, InventoryBasicInfoUIItem, m_ItemName, m_ItemDescription, m_ItemIcon, m_TryButton)

private:
    Ref<Label> m_ItemName;
    Ref<Label> m_ItemDescription;
    Ref<CardBaseUIItem> m_ItemIcon;
    Ref<SceneObject> m_TryButton; ///< may be missing
};
