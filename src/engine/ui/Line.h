#pragma once

#include "engine/base/Enumeration.h"
#include "engine/ui/LayoutGroup.h"

/// Where the members of a line stand that don't fill it.
enum class LineAlign
{
    Start,
    Centre,
    End
};
ENUMERATION(LineAlign, Start, Centre, End)

/// Places rectangles one after the other. Across the line each fills it or keeps to one side, as its anchor says.
class Line : public LayoutGroup
{
public:
    DESCRIBE_AFTER(LayoutGroup, Line, m_Align)

protected:
    explicit Line(int axis) : m_Axis(axis) {}

    glm::vec2 Measure(const Members& members, float width) const override;
    void Arrange(const Members& members, const Area& inside) const override;

private:
    /// The sizes of all members within a space; 0 for no limit.
    std::vector<glm::vec2> Sizes(const Members& members, glm::vec2 space) const;

    int m_Axis; ///< 0 along x, 1 along y
    LineAlign m_Align = LineAlign::Start;
};

/// Places rectangles from left to right.
class Row : public Line
{
public:
    Row() : Line(0) {}

    DESCRIBE_AFTER(Line, Row)
};

/// Places rectangles from top to bottom.
class Column : public Line
{
public:
    Column() : Line(1) {}

    DESCRIBE_AFTER(Line, Column)
};
