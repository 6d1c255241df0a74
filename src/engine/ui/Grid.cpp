/*
 * Lays members out in rows of equal cells. Measure and Arrange both take their columns from
 * ColumnCount, so for the same width the measured height fits the rows placed.
 */
#include "engine/ui/Grid.h"

#include "engine/scene/ComponentClass.h"
#include "engine/ui/Rect.h"

int Grid::ColumnCount(std::size_t members, float width) const
{
    if (m_Columns > 0)
        return m_Columns;
    const int all = std::max(static_cast<int>(members), 1);
    const float pitch = m_Cell.x + Spacing();
    // A row has one gap fewer than cells, so a gap is added before dividing: width 320, cells of
    // 100 and gaps of 10 give 330 / 110 = 3. The count is at least 1, as others divide by it.
    return width > 0 && pitch > 0 ? std::clamp(static_cast<int>((width + Spacing()) / pitch), 1, all) : all;
}

glm::vec2 Grid::Measure(const Members& members, float width) const
{
    const int columns = ColumnCount(members.size(), width);
    // Rounds up: 7 members in 3 columns take (7 + 2) / 3 = 3 rows.
    const int rows = (static_cast<int>(members.size()) + columns - 1) / columns;
    return glm::max(glm::vec2(columns, rows) * (m_Cell + Spacing()) - Spacing(), 0.0f);
}

void Grid::Arrange(const Members& members, const Area& inside) const
{
    const float width = inside.Size().x;
    const int columns = ColumnCount(members.size(), width);
    const float shared = (width + Spacing()) / static_cast<float>(columns) - Spacing();
    const glm::vec2 cell(m_Cell.x > 0 ? m_Cell.x : shared, m_Cell.y);
    for (int i = 0; i < static_cast<int>(members.size()); ++i)
    {
        const auto passed = glm::vec2(i % columns, i / columns) * (cell + Spacing());
        // As y points up, rows are counted down from the upper edge, and the cell's height leads
        // to its lower corner.
        const glm::vec2 corner(inside.Min.x + passed.x, inside.Max.y - passed.y - cell.y);
        members[i]->Place({corner, corner + cell});
    }
}

COMPONENT(Grid)
