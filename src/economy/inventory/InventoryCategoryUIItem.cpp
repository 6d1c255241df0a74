#include "economy/inventory/InventoryCategoryUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "ui/widgets/VlLocalize.h"

Ref<InventoryCategoryUIItem> InventoryCategoryUIItem::Make(const Template& category, const Ref<SceneObject>& list,
                                                           std::string titleKey)
{
    const auto made = category.Instantiate(list)->Get<InventoryCategoryUIItem>();
    made->SetTitle(std::move(titleKey));
    return made;
}

void InventoryCategoryUIItem::SetTitle(std::string key)
{
    m_Title->SetKey(std::move(key));
}

void InventoryCategoryUIItem::AddContent(SceneObject& content)
{
    content.SetParent(m_ContentContainer);
}

void InventoryCategoryUIItem::HideTiles()
{
    for (const auto& tile : m_ContentContainer->Children())
        tile->SetActive(false);
}

SceneObject& InventoryCategoryUIItem::NextTile(const Template& tile)
{
    for (const auto& spare : m_ContentContainer->Children())
    {
        if (spare->IsActiveSelf())
            continue;
        spare->SetActive(true);
        return *spare;
    }
    return *tile.Instantiate(m_ContentContainer);
}

COMPONENT(InventoryCategoryUIItem)
