/*
 * Turns a text into a set layout on demand and keeps the last one, so that measuring and drawing
 * share the work. Carets, size and drawing all go through Set, which makes a new layout when the
 * text or its style differs. A changed text makes the layout of the widgets due again.
 */
#include "engine/ui/Label.h"

#include "engine/render/Painter.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Layout.h"

static constexpr float SAME_WIDTH = 0.01f; // within which one place is measured, arranged and drawn

void Label::SetText(std::string text)
{
    if (m_Text == text)
        return;
    m_Text = std::move(text);
    Layout::Invalidate();
}

float Label::CaretAt(std::size_t character) const
{
    return Set({0, 0}).Carets.at(character).x;
}

glm::vec2 Label::ContentSize(float width) const
{
    return glm::ceil(Set({width, 0}).Size);
}

void Label::Draw(Painter& painter, const Area& area, const Colour& tint) const
{
    const auto& layout = Set(area.Size());
    const float free = area.Size().y - layout.Size.y;
    // The alignment counts 0, 1, 2 from the top: with 20 units free, the text starts 0, 10 or 20
    // below the upper edge.
    const glm::vec2 topLeft(area.Min.x, area.Max.y - free * static_cast<float>(m_VerticalAlign) / 2);
    painter.Write(layout, topLeft, tint);
}

const TextLayout& Label::Set(glm::vec2 space) const
{
    // Takes over the earlier width when rounding has moved it a little, say 99.995 for 100;
    // otherwise the lines could break elsewhere than they were measured.
    if (m_LaidStyle && std::abs(m_LaidStyle->Width - space.x) < SAME_WIDTH)
        space.x = m_LaidStyle->Width;
    TextStyle style{m_Font ? &*m_Font : nullptr, m_Size, m_Align, m_HasMarkup, space.x, 0, m_IsOneLine};
    const bool isMeasured = style == m_LaidStyle && m_Text == m_LaidText;
    if (isMeasured && (space.y == 0 || m_Layout.Size.y <= space.y))
        return m_Layout; // a limit of the height would leave nothing out

    style.Height = space.y;
    if (style != m_LaidStyle || m_Text != m_LaidText)
    {
        m_Layout = TextLayout(m_Text, style);
        m_LaidStyle = style;
        m_LaidText = m_Text;
    }
    return m_Layout;
}

COMPONENT(Label)
