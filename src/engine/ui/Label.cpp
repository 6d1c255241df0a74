#include "engine/ui/Label.h"

#include "engine/render/Painter.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Layout.h"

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
    const glm::vec2 topLeft(area.Min.x, area.Max.y - free * static_cast<float>(m_VerticalAlign) / 2);
    painter.Write(layout, topLeft, tint);
}

const TextLayout& Label::Set(glm::vec2 space) const
{
    const TextStyle style{m_Font ? &*m_Font : nullptr, m_Size, m_Align, m_HasMarkup, space.x, space.y, m_IsOneLine};
    if (style != m_LaidStyle || m_Text != m_LaidText)
    {
        m_Layout = TextLayout(m_Text, style);
        m_LaidStyle = style;
        m_LaidText = m_Text;
    }
    return m_Layout;
}

COMPONENT(Label)
