#include "engine/gui/GuiLayout.h"

static constexpr float SHORTEST = 30; ///< of a label in a row that is too narrow
static constexpr int HALVINGS = 16;   ///< until a length is found to a fraction of a pixel

using Parts = std::vector<GuiPart*>;

enum Axis
{
    X,
    Y
};

/// Of the parts beside each other, those with the highest number share what is left of a length; at 0 none does.
static int Greed(const GuiPart& part, Axis axis)
{
    if (part.Kind == GuiKind::FlexibleSpace)
        return 2;
    if (axis == Y)
        return part.IsTall ? 3 : 0;
    switch (part.Kind)
    {
    case GuiKind::Space:
    case GuiKind::Label:
    case GuiKind::Picture:
        return 0;
    case GuiKind::Button:
        return 1;
    default:
        return 3;
    }
}

/// The length of parts that stand one after the other.
static float Length(const Parts& parts, Axis axis)
{
    float length = 0;
    int gaps = -1;
    for (const GuiPart* part : parts)
    {
        length += part->Size[axis];
        gaps += !part->IsSpace();
    }
    return length + GuiLayout::GAP * static_cast<float>(std::max(gaps, 0));
}

/// Finds one length that, given to all parts as far as each takes it on, makes them fill a place.
template <class Resize> static void Fill(const Parts& parts, Axis axis, float place, Resize resize)
{
    const float rest = place - Length(parts, axis);
    float enough = 0;
    float tooMuch = place;
    for (int step = 0; step < HALVINGS; ++step)
    {
        const float length = (enough + tooMuch) / 2;
        float growth = 0;
        for (const GuiPart* part : parts)
            growth += resize(*part, length) - part->Size[axis];
        (growth > rest ? tooMuch : enough) = length;
    }
    for (GuiPart* part : parts)
        part->Size[axis] = resize(*part, enough);
}

/// Lets the greediest parts take what is left of a place.
static void Stretch(const Parts& parts, Axis axis, float place)
{
    int greed = 1;
    for (const GuiPart* part : parts)
        greed = std::max(greed, Greed(*part, axis));
    Fill(parts, axis, place, [&](const GuiPart& part, float length) {
        const float most = axis == X ? part.Options.MaxWidth : part.Options.MaxHeight;
        return Greed(part, axis) == greed ? std::clamp(length, part.Size[axis], most) : part.Size[axis];
    });
}

/// Makes the parts of a row fit, the longest first. Labels give way before others, since they can have more lines.
static void Squeeze(const Parts& parts, float place)
{
    Fill(parts, X, place, [](const GuiPart& part, float length) {
        return part.Kind == GuiKind::Label ? std::min(part.Size.x, std::max(length, SHORTEST)) : part.Size.x;
    });
    Fill(parts, X, place, [](const GuiPart& part, float length) { return std::min(part.Size.x, length); });
}

/// The corner of a part as those in it see it: they count from the nearest area, below its title.
static glm::vec2 Corner(const GuiPart& part)
{
    return part.Kind == GuiKind::Area ? glm::vec2(0) : part.Position;
}

/// Where in a part the others stand.
static GuiRect Content(const GuiPart& part)
{
    const bool isFramed = part.Kind == GuiKind::Area && part.Options.Style != GuiStyle::Plain;
    const float title = part.Options.Style == GuiStyle::Window ? GuiLayout::ROW : 0;
    const float height = part.Size.y - title;
    const float side = isFramed ? GuiLayout::PADDING : 0;
    const float top = std::clamp((height - GuiLayout::ROW) / 2, 0.0f, side); // a low strip has room for a row, too
    const glm::vec2 corner = Corner(part);
    const float bar = part.Kind == GuiKind::Area && !part.Options.At ? GuiLayout::PADDING : 0;
    return {corner.x + side, corner.y + top, part.Size.x - 2 * side - bar, height - 2 * top};
}

void GuiLayout::Arrange(std::span<GuiPart> parts, glm::vec2 screen)
{
    const GuiLayout layout(parts);
    for (GuiPart& part : parts)
        if (const auto& at = part.Options.At)
            part.Size = {at->Width, at->Height};
    parts.front().Size = screen;

    for (const GuiPart& part : parts)
        layout.FindWidths(part);
    for (auto part = parts.rbegin(); part != parts.rend() - 1; ++part)
        layout.FindHeight(*part);
    for (const GuiPart& part : parts)
        layout.PlaceInside(part);
}

Parts GuiLayout::Inside(const GuiPart& part) const
{
    Parts inside;
    for (std::size_t i = part.FirstChild; i; i = m_Parts[i].Next)
        if (!m_Parts[i].Options.At)
            inside.push_back(&m_Parts[i]);
    return inside;
}

void GuiLayout::FindWidths(const GuiPart& part) const
{
    const Parts inside = Inside(part);
    const float width = Content(part).Width;
    const bool isRow = part.Kind == GuiKind::Row && part.Value == 0;
    const bool isScreen = &part == &m_Parts.front();
    const float perRow = std::max(part.Value, 1.0f);
    for (GuiPart* each : inside)
    {
        const bool isNatural = isRow || each->Kind == GuiKind::Picture || (isScreen && Greed(*each, X) < 3);
        const float most = std::min(each->Options.MaxWidth, isNatural ? each->NaturalWidth() : INFINITY);
        each->Size.x = isRow ? most : std::min((width + GAP) / perRow - GAP, most);
    }
    if (isRow)
        Length(inside, X) > width ? Squeeze(inside, width) : Stretch(inside, X, width);
}

void GuiLayout::FindHeight(GuiPart& part) const
{
    const Parts inside = Inside(part);
    float height = part.Kind == GuiKind::Column ? Length(inside, Y) : 0;
    if (part.Kind == GuiKind::Row)
        for (const GuiPart* each : inside)
            height = std::max(height, each->IsSpace() ? 0 : each->Size.y);
    part.IsTall = part.Kind == GuiKind::Area || std::ranges::any_of(inside, [&](const GuiPart* each) {
                      return each->IsTall || (part.Kind == GuiKind::Column && each->Kind == GuiKind::FlexibleSpace);
                  });
    if (!part.Options.At)
        part.Size.y = std::min(std::max(part.NaturalHeight(), height), part.Options.MaxHeight);
}

void GuiLayout::PlaceInside(const GuiPart& part) const
{
    const glm::vec2 corner = Corner(part);
    for (std::size_t i = part.FirstChild; i; i = m_Parts[i].Next)
        if (const auto& at = m_Parts[i].Options.At)
            m_Parts[i].Position = corner + glm::vec2(at->X, at->Y);

    const GuiRect content = Content(part);
    const Parts inside = Inside(part);
    const bool isRow = part.Kind == GuiKind::Row;
    if (!isRow && Length(inside, Y) < content.Height)
        Stretch(inside, Y, content.Height);

    glm::vec2 next(content.X, content.Y);
    for (GuiPart* each : inside)
    {
        if (isRow && (each->IsTall || each->Kind == GuiKind::Column))
            each->Size.y = std::min(content.Height, each->Options.MaxHeight);
        const float lower = isRow ? std::round((content.Height - each->Size.y) / 2) : 0;
        each->Position = next + glm::vec2(0, lower);
        next[isRow ? X : Y] += each->Size[isRow ? X : Y] + (each->IsSpace() ? 0 : GAP);
    }
}
