#include "engine/gui/GuiText.h"

#include "engine/base/Utf.h"

#include <imgui.h>

GuiText::GuiText(const GuiPart& part, std::string_view text, float width)
    : Font(ImGui::GetIO().Fonts->Fonts[part.IsMonospaced])
{
    for (bool isLast = false; !isLast;)
    {
        std::string_view rest = text.substr(0, text.find('\n'));
        isLast = rest.size() == text.size();
        text.remove_prefix(isLast ? 0 : rest.size() + 1);
        do
        {
            const char* end = rest.data() + rest.size();
            const char* stop = Font->CalcWordWrapPositionA(LINE / Font->FontSize, rest.data(), end, width);
            std::string_view after = rest.substr(stop - rest.data());
            if (after.size() == rest.size() && !rest.empty())
                TakeCharacter(after); // a line holds at least one, however narrow it is
            Lines.push_back(rest.substr(0, rest.size() - after.size()));
            rest = after.substr(std::min(after.find_first_not_of(' '), after.size()));
        } while (!rest.empty());
    }
    for (const auto line : Lines)
        Size.x = std::max(Size.x, std::ceil(WidthOf(line)));
    Size.y = LINE * static_cast<float>(Lines.size());
}

float GuiText::WidthOf(std::string_view line) const
{
    return Font->CalcTextSizeA(LINE, INFINITY, 0, line.data(), line.data() + line.size()).x;
}

glm::vec2 GuiText::PlaceOf(std::size_t byte) const
{
    const char* character = Lines.front().data() + byte;
    std::size_t line = Lines.size() - 1;
    while (line > 0 && Lines[line].data() > character)
        --line;
    const std::size_t before = std::min<std::size_t>(character - Lines[line].data(), Lines[line].size());
    return {WidthOf(Lines[line].substr(0, before)), LINE * static_cast<float>(line)};
}

std::size_t GuiText::ByteAt(glm::vec2 place) const
{
    const float last = static_cast<float>(Lines.size() - 1);
    const auto line = Lines[static_cast<std::size_t>(std::clamp(place.y / LINE, 0.0f, last))];
    std::string_view rest = line;
    while (!rest.empty())
    {
        std::string_view after = rest;
        TakeCharacter(after);
        const float left = WidthOf(line.substr(0, line.size() - rest.size()));
        const float right = WidthOf(line.substr(0, line.size() - after.size()));
        if (place.x < (left + right) / 2)
            break;
        rest = after;
    }
    return rest.data() - Lines.front().data();
}
