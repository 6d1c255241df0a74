#pragma once

#include "engine/scene/Component.h"

class Template;
class VlLocalize;

/// Tiles under a title. Its layout lets it grow and shrink with them.
class InventoryCategoryUIItem : public Component
{
public:
    /// Makes one at the end of a list, with the key of its title.
    static Ref<InventoryCategoryUIItem> Make(const Template& category, const Ref<SceneObject>& list,
                                             std::string titleKey);

    /// Shows the text of a key as the title.
    void SetTitle(std::string key);

    /// What holds the tiles.
    const Ref<SceneObject>& Container() const { return m_ContentContainer; }

    /// Puts something behind the tiles that it has.
    void AddContent(SceneObject& content);

    /// Hides all tiles, so that they can be filled anew.
    void HideTiles();

    /// Shows the first tile that is hidden, or else a new one.
    SceneObject& NextTile(const Template& tile);

    DESCRIBE_AFTER(Component, InventoryCategoryUIItem, m_Title, m_ContentContainer)

private:
    Ref<VlLocalize> m_Title;
    Ref<SceneObject> m_ContentContainer;
};
