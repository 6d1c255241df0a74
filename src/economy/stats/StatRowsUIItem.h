#pragma once

#include "engine/scene/Template.h"

class StatNumericUIItem;
class StatUIItem;

/// The statistics of an item: bars, and after them the row of a magazine. Each is made once and used again.
class StatRowsUIItem : public Component
{
public:
    /// Hides them all.
    void Reset();

    /// The first bar that isn't in use.
    StatUIItem& NextBar();

    /// The row of the magazine, behind all bars.
    StatNumericUIItem& Magazine();

    DESCRIBE_AFTER(Component, StatRowsUIItem, m_StatContainer, m_StatPrefab, m_MagazinePrefab)

private:
    Ref<SceneObject> m_StatContainer;
    Asset<Template> m_StatPrefab;
    Asset<Template> m_MagazinePrefab;
    std::vector<Ref<StatUIItem>> m_Stats;
    Ref<StatNumericUIItem> m_MagazineStat;
};
