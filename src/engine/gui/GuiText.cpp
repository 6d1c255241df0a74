#include "engine/gui/GuiText.h"

#include "engine/base/Utf.h"
#include "engine/render/Font.h"

#include <glm/geometric.hpp>

static constexpr float MONOSPACED = 0.82f; ///< the size of wide letters beside the usual ones

static TextLayout Set(const GuiPart& part, std::string_view text, float width)
{
    if (!part.IsMonospaced)
        return {text, {.Size = GuiText::LINE, .Width = width}};
    const auto font = Resources::Load<Font>("Mono");
    return {text, {.Face = font ? &*font : nullptr, .Size = GuiText::LINE * MONOSPACED, .Width = width}};
}

GuiText::GuiText(const GuiPart& part, std::string_view text, float width) : Layout(Set(part, text, width)), m_Text(text)
{
}

glm::vec2 GuiText::PlaceOf(std::size_t byte) const
{
    return Layout.Carets[CountCharacters(m_Text.substr(0, byte))];
}

std::size_t GuiText::ByteAt(glm::vec2 place) const
{
    const auto distance = [&](glm::vec2 caret) {
        const glm::vec2 way = glm::abs(place - caret - glm::vec2(0, LINE / 2));
        return way.x + way.y * 1'000; // the line counts first
    };
    auto nearest = std::ranges::min_element(Layout.Carets, {}, distance) - Layout.Carets.begin();
    auto rest = m_Text;
    for (; nearest > 0; --nearest)
        TakeCharacter(rest);
    return m_Text.size() - rest.size();
}
