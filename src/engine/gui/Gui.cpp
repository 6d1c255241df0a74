#include "engine/gui/Gui.h"

#include "engine/gui/GuiPass.h"
#include "engine/render/Screen.h"

namespace
{

GuiPart& Add(GuiKind kind, std::string_view text, const GuiOptions& options)
{
    return GuiPass::Current().Add(kind, text, options);
}

/// Adds a part and gives the state that puts others inside of it.
GuiState Open(GuiKind kind, const GuiOptions& options, std::string_view title = {})
{
    auto& pass = GuiPass::Current();
    pass.Add(kind, title, options);
    GuiState inside = pass.State;
    inside.Parent = GuiPass::Parts().size() - 1;
    return inside;
}

/// The state with one thing changed.
template <class T> GuiState With(T GuiState::*what, const T& value)
{
    GuiState state = GuiPass::Current().State;
    state.*what = value;
    return state;
}

/// Takes the value that the user gave a control, if any.
template <class T> bool Take(GuiPart& control, T GuiAnswer::*from, T& value)
{
    auto& pass = GuiPass::Current();
    const GuiAnswer* answer = pass.FindAnswer(control);
    if (!answer || answer->*from == value)
        return false;
    value = answer->*from;
    pass.HasChanged = true;
    return true;
}

bool EditText(GuiKind kind, std::string& text, const GuiOptions& options)
{
    auto& field = Add(kind, {}, options);
    const bool hasChanged = Take(field, &GuiAnswer::Text, text);
    field.Text = text;
    return hasChanged;
}

}

GuiRect Gui::Screen()
{
    return FromPixels({{0, 0}, ::Screen::Size});
}

GuiRect Gui::FromPixels(const ::Area& pixels)
{
    const float scale = GuiPass::PixelsPerUnit();
    const glm::vec2 size = pixels.Size() / scale;
    return {pixels.Min.x / scale, (::Screen::Size.y - pixels.Max.y) / scale, size.x, size.y};
}

GuiScope Gui::Area(const GuiRect& place, GuiStyle style, std::string_view title)
{
    return GuiScope(Open(GuiKind::Area, {.At = place, .Style = style}, title));
}

GuiScope Gui::ScrollView(const GuiOptions& options)
{
    return GuiScope(Open(GuiKind::Area, options));
}

GuiScope Gui::Column(const GuiOptions& options)
{
    return GuiScope(Open(GuiKind::Column, options));
}

GuiScope Gui::Row(const GuiOptions& options)
{
    return GuiScope(Open(GuiKind::Row, options));
}

GuiScope Gui::Tint(const Colour& colour)
{
    return GuiScope(With(&GuiState::Tint, colour));
}

GuiScope Gui::Enable(bool isEnabled)
{
    return GuiScope(With(&GuiState::IsEnabled, isEnabled));
}

GuiScope Gui::Monospace()
{
    return GuiScope(With(&GuiState::IsMonospaced, true));
}

void Gui::Label(std::string_view text, const GuiOptions& options)
{
    Add(GuiKind::Label, text, options);
}

void Gui::Box(const GuiRect& place, std::string_view text)
{
    Label(text, {.At = place, .Style = GuiStyle::Box});
}

void Gui::Picture(const Asset<Texture>& picture, const GuiOptions& options)
{
    static_cast<void>(*picture); // a missing one is the caller's error
    Add(GuiKind::Picture, {}, options).Picture = picture;
}

void Gui::Space(float length)
{
    Add(GuiKind::Space, {}, {}).Value = length;
}

void Gui::FlexibleSpace()
{
    Add(GuiKind::FlexibleSpace, {}, {});
}

bool Gui::Button(std::string_view text, const GuiOptions& options)
{
    const auto& button = Add(GuiKind::Button, text, options);
    return GuiPass::Current().FindAnswer(button) != nullptr;
}

bool Gui::TextField(std::string& text, const GuiOptions& options)
{
    return EditText(GuiKind::TextField, text, options);
}

bool Gui::TextArea(std::string& text, const GuiOptions& options)
{
    return EditText(GuiKind::TextArea, text, options);
}

bool Gui::Slider(float& value, float lowest, float highest, const GuiOptions& options)
{
    auto& slider = Add(GuiKind::Slider, {}, options);
    const bool hasChanged = Take(slider, &GuiAnswer::Value, value);
    slider.Value = value;
    slider.Lowest = lowest;
    slider.Highest = highest;
    return hasChanged;
}

bool Gui::SelectionGrid(int& chosen, std::span<const std::string> names, int perRow)
{
    const int before = chosen;
    const int count = static_cast<int>(names.size());
    perRow = std::max(perRow, 1);
    std::size_t chosenButton = 0;
    const auto grid = Column();
    for (int i = 0; i < count;)
    {
        const auto row = Row();
        GuiPass::Parts().back().Value = static_cast<float>(perRow);
        for (const int end = std::min(i + perRow, count); i < end; ++i)
        {
            if (Button(names[i]))
                chosen = i;
            if (chosen == i)
                chosenButton = GuiPass::Parts().size() - 1;
        }
    }
    if (chosenButton)
        GuiPass::Parts()[chosenButton].IsChosen = true;

    const bool hasChanged = chosen != before;
    GuiPass::Current().HasChanged |= hasChanged;
    return hasChanged;
}

bool Gui::HasChanged()
{
    return GuiPass::Current().HasChanged;
}
