#include "engine/gui/GuiPart.h"

#include "engine/gui/GuiLayout.h"
#include "engine/gui/GuiText.h"

static constexpr float NARROWEST = 60; ///< of a part that takes on what width is left
static constexpr float LOWEST = 72;    ///< of an area that takes on what height is left

glm::vec2 GuiPart::TextMargin() const
{
    const bool isBare = Kind == GuiKind::Label && Options.Style == GuiStyle::Plain;
    return isBare ? glm::vec2(0) : glm::vec2(2 * GuiLayout::PADDING, GuiLayout::PADDING);
}

float GuiPart::NaturalWidth() const
{
    switch (Kind)
    {
    case GuiKind::Space:
        return Value;
    case GuiKind::FlexibleSpace:
        return 0;
    case GuiKind::Picture:
        return static_cast<float>(Picture->Resolution.x);
    case GuiKind::Label:
    case GuiKind::Button:
        return std::ceil(GuiText(*this, Text).Layout.Size.x) + 2 * TextMargin().x;
    default:
        return NARROWEST;
    }
}

float GuiPart::NaturalHeight() const
{
    switch (Kind)
    {
    case GuiKind::Area:
        return LOWEST;
    case GuiKind::Space:
        return Value;
    case GuiKind::Picture:
        return std::round(Size.x * Picture->Resolution.y / std::max(Picture->Resolution.x, 1));
    case GuiKind::TextField:
    case GuiKind::Slider:
        return GuiLayout::ROW;
    case GuiKind::Label:
    case GuiKind::Button:
    case GuiKind::TextArea:
    {
        const float text = GuiText(*this, Text, Size.x - 2 * TextMargin().x).Layout.Size.y + 2 * TextMargin().y;
        return Kind == GuiKind::Label ? text : std::max(text, GuiLayout::ROW);
    }
    default:
        return 0;
    }
}
