#include "economy/stats/StatRowsUIItem.h"

#include "economy/stats/StatNumericUIItem.h"
#include "economy/stats/StatUIItem.h"
#include "engine/scene/ComponentClass.h"

void StatRowsUIItem::Reset()
{
    for (const auto& bar : m_Stats)
        bar->Reset();
    if (m_MagazineStat)
        m_MagazineStat->Reset();
}

StatUIItem& StatRowsUIItem::NextBar()
{
    for (const auto& bar : m_Stats)
        if (!bar->IsActive())
            return *bar;

    auto& bar = *m_Stats.emplace_back(m_StatPrefab->Instantiate(m_StatContainer)->Get<StatUIItem>());
    bar.Reset();
    return bar;
}

StatNumericUIItem& StatRowsUIItem::Magazine()
{
    if (!m_MagazineStat)
        m_MagazineStat = m_MagazinePrefab->Instantiate(m_StatContainer)->Get<StatNumericUIItem>();
    m_MagazineStat->Object().SetIndex(m_StatContainer->Children().size());
    m_MagazineStat->Reset();
    return *m_MagazineStat;
}

COMPONENT(StatRowsUIItem)
