/*
 * Grows a pool of rows to the length of the list, fills those needed and hides the rest.
 */
#include "hud/scoreboards/StandingsTableUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "hud/scoreboards/StandingUIItem.h"

std::span<const Ref<StandingUIItem>> StandingsTableUIItem::PopulateTable(const std::vector<Standing>& standings)
{
    while (m_Rows.size() < standings.size())
        m_Rows.push_back(m_RowTemplate->Instantiate(&Object())->Get<StandingUIItem>());
    // With 5 rows and 3 standings, rows 0 to 2 are filled and rows 3 and 4 hidden.
    for (std::size_t row = 0; row < m_Rows.size(); ++row)
    {
        m_Rows[row]->Object().SetActive(row < standings.size());
        if (row < standings.size())
            m_Rows[row]->SetValues(standings[row], row % 2 == 1);
    }
    // Points into the pool, so use it before the next call, which may move the rows.
    return std::span(m_Rows).first(standings.size());
}

COMPONENT(StandingsTableUIItem)
