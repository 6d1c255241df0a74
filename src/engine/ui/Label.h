#pragma once

#include "engine/render/Font.h"
#include "engine/render/TextLayout.h"
#include "engine/ui/Graphic.h"

/// Where a text stands between the upper and lower edge.
enum class VerticalAlign
{
    Top,
    Middle,
    Bottom
};
ENUMERATION(VerticalAlign, Top, Middle, Bottom)

/// A text on the screen.
class Label : public Graphic
{
public:
    Label() { m_IsTouchable = false; }

    const std::string& Text() const { return m_Text; }
    void SetText(std::string text);

    /// How far from the left a caret stands before a character of a text in one line.
    float CaretAt(std::size_t character) const;

    glm::vec2 ContentSize(float width) const override;
    void Draw(Painter& painter, const Area& area, const Colour& tint) const override;

    DESCRIBE_AFTER(Graphic, Label, m_Text, m_Font, m_Size, m_Align, m_VerticalAlign, m_HasMarkup, m_IsOneLine)

private:
    /// The text as set within a space; 0 for no limit.
    const TextLayout& Set(glm::vec2 space) const;

    std::string m_Text;
    Asset<Font> m_Font; ///< the usual one unless set
    float m_Size = 24;
    TextAlign m_Align = TextAlign::Left;
    VerticalAlign m_VerticalAlign = VerticalAlign::Middle;
    bool m_HasMarkup = false; ///< never for texts that players typed
    bool m_IsOneLine = false; ///< cut off at the right instead of broken into lines

    mutable TextLayout m_Layout; ///< the last one made, and what it was made for
    mutable std::string m_LaidText;
    mutable std::optional<TextStyle> m_LaidStyle;
};
