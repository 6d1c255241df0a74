#pragma once

#include "engine/ui/LayoutGroup.h"

/// Places rectangles in cells of one size, row by row from the upper left.
class Grid : public LayoutGroup
{
public:
    DESCRIBE_AFTER(LayoutGroup, Grid, m_Cell, m_Columns)

protected:
    glm::vec2 Measure(const Members& members, float width) const override;
    void Arrange(const Members& members, const Area& inside) const override;

private:
    /// How many cells stand side by side within a width; all of them when it is 0.
    int ColumnCount(std::size_t members, float width) const;

    glm::vec2 m_Cell{100, 100}; ///< the size of a cell; a width of 0 shares the whole width among the columns
    int m_Columns = 0;          ///< as many as fit when 0
};
