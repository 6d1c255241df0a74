#include "engine/gui/Gui.h"

#include "engine/base/Format.h"
#include "engine/gui/GuiField.h"
#include "engine/gui/GuiLetters.h"
#include "engine/gui/GuiScreen.h"
#include "engine/render/Screen.h"

#include <imgui.h>
#include <imgui_internal.h>

static constexpr int AREA = ImGuiWindowFlags_NoResize | ImGuiWindowFlags_NoMove | ImGuiWindowFlags_NoCollapse |
                            ImGuiWindowFlags_NoSavedSettings | ImGuiWindowFlags_NoFocusOnAppearing |
                            ImGuiWindowFlags_NoBringToFrontOnFocus;
static constexpr float REST = -FLT_MIN; ///< the width that is left
static constexpr float SHEER = 0.8f;    ///< the opacity of what lies over a running game

/// Ends a part that the library has just shown.
static void Show(GuiPart part)
{
    GuiLetters::Add(part.Text);
    part.IsEnabled = !(ImGui::GetCurrentContext()->CurrentItemFlags & ImGuiItemFlags_Disabled);
    if (GuiPart::OnShown)
        GuiPart::OnShown(part);
}

/// Goes to the place of the next part, and gives the size that it asks for; 0 leaves that to the library.
static ImVec2 Place(const GuiOptions& options)
{
    GuiScreen::Begin();
    if (!options.At)
        return {options.Width, 0};
    ImGui::SetCursorPos({options.At->X, options.At->Y});
    return {options.At->Width, options.At->Height};
}

/// What the library knows the next part by: its place, since the same text may stand on several.
static std::string PlaceName()
{
    const ImVec2 place = ImGui::GetCursorPos();
    return Format("{0},{1}", place.x, place.y);
}

/// Shows a control of the library that the user can touch.
template <class Control> static void Use(Control control)
{
    ImGui::PushID(PlaceName().c_str());
    control();
    ImGui::PopID();
    GuiScreen::AddTouchableItem();
}

static bool EditText(std::string& text, const GuiOptions& options, bool isMultiline)
{
    const ImVec2 size = Place(options);
    const std::string before = text;
    Use([&] { GuiField::Edit(text, isMultiline, size.x); });
    Show({.Text = text, .Edited = &text});
    return text != before;
}

GuiRect Gui::Screen()
{
    return FromPixels({{0, 0}, ::Screen::Size});
}

GuiRect Gui::FromPixels(const ::Area& pixels)
{
    const float scale = GuiScreen::PixelsPerUnit();
    const auto size = pixels.Size() / scale;
    return {pixels.Min.x / scale, (::Screen::Size.y - pixels.Max.y) / scale, size.x, size.y};
}

GuiScope Gui::Area(const GuiRect& place, std::string_view title)
{
    GuiScreen::Begin();
    ImGui::SetNextWindowPos({place.X, place.Y});
    ImGui::SetNextWindowSize({place.Width, place.Height});
    ImGui::SetNextWindowBgAlpha(title.empty() ? SHEER : 1);
    const int flags = title.empty() ? AREA | ImGuiWindowFlags_NoTitleBar : AREA;
    ImGui::Begin(Format("{0}###{1},{2}", title, place.X, place.Y).c_str(), nullptr, flags);
    ImGui::BringWindowToDisplayFront(ImGui::GetCurrentWindow());
    Show({.Text = std::string(title), .Options = {.At = place}});
    return GuiScope([] {
        GuiScreen::AddTouchableWindow();
        ImGui::End();
    });
}

GuiScope Gui::ScrollView(const GuiOptions& options)
{
    const ImVec2 size = Place(options);
    ImGui::BeginChild(PlaceName().c_str(), size);
    return GuiScope([] {
        GuiScreen::AddTouchableWindow();
        ImGui::EndChild();
    });
}

GuiScope Gui::Row()
{
    GuiScreen::Begin();
    ImGui::AlignTextToFramePadding();
    ImGui::GetCurrentWindow()->DC.LayoutType = ImGuiLayoutType_Horizontal;
    return GuiScope([] {
        ImGui::GetCurrentWindow()->DC.LayoutType = ImGuiLayoutType_Vertical;
        ImGui::NewLine();
    });
}

GuiScope Gui::Enable(bool isEnabled)
{
    GuiScreen::Begin();
    ImGui::BeginDisabled(!isEnabled);
    return GuiScope(ImGui::EndDisabled);
}

GuiScope Gui::Monospace()
{
    GuiScreen::Begin();
    ImGui::PushFont(ImGui::GetIO().Fonts->Fonts.back());
    return GuiScope(ImGui::PopFont);
}

void Gui::Label(std::string_view text, const GuiOptions& options)
{
    Place(options);
    const auto& [r, g, b, a] = options.Tint;
    const ImVec4 letters = ImGui::GetStyleColorVec4(ImGuiCol_Text);
    ImGui::PushStyleColor(ImGuiCol_Text, {r * letters.x, g * letters.y, b * letters.z, a * letters.w});
    ImGui::PushTextWrapPos(0);
    ImGui::TextUnformatted(text.data(), text.data() + text.size());
    ImGui::PopTextWrapPos();
    ImGui::PopStyleColor();
    Show({.Text = std::string(text), .Options = options});
}

void Gui::Picture(const Texture& picture, const GuiOptions& options)
{
    ImVec2 size = Place(options);
    if (size.y == 0)
        size.y = size.x * picture.Size.y / picture.Size.x;
    const auto& [r, g, b, a] = options.Tint;
    ImGui::Image(const_cast<Texture*>(&picture), size, {0, 0}, {1, 1}, {r, g, b, a});
    Show({.Options = options});
}

bool Gui::Button(std::string_view text, const GuiOptions& options)
{
    bool isPressed = false;
    ImVec2 size = Place(options);
    if (size.x == 0 && ImGui::GetCurrentWindow()->DC.LayoutType == ImGuiLayoutType_Vertical)
        size.x = REST;
    GuiPart part{.Text = std::string(text), .IsPressed = &isPressed};
    Use([&] { isPressed = ImGui::Button(part.Text.c_str(), size); });
    Show(std::move(part));
    return isPressed;
}

bool Gui::TextField(std::string& text, const GuiOptions& options)
{
    return EditText(text, options, false);
}

bool Gui::TextArea(std::string& text)
{
    return EditText(text, {}, true);
}

bool Gui::Slider(float& value, float lowest, float highest)
{
    const float before = value;
    Place({});
    ImGui::SetNextItemWidth(REST);
    Use([&] { ImGui::SliderFloat("##", &value, lowest, highest, ""); });
    Show({.Value = &value});
    return value != before;
}

bool Gui::SelectionGrid(int& chosen, std::span<const std::string> names, int perRow)
{
    Place({});
    const int before = chosen;
    const float gap = ImGui::GetStyle().ItemSpacing.x;
    const float width = (ImGui::GetContentRegionAvail().x + gap) / static_cast<float>(perRow) - gap;
    auto& layout = ImGui::GetCurrentWindow()->DC.LayoutType;
    const auto outerLayout = std::exchange(layout, ImGuiLayoutType_Vertical);
    ImGui::BeginGroup();
    for (int i = 0; i < static_cast<int>(names.size()); ++i)
    {
        if (i % perRow > 0)
            ImGui::SameLine();
        const bool isChosen = i == before;
        ImGui::PushStyleColor(ImGuiCol_Button, ImGui::GetColorU32(isChosen ? ImGuiCol_CheckMark : ImGuiCol_Button));
        ImGui::PushStyleColor(ImGuiCol_Text, ImGui::GetColorU32(isChosen ? ImGuiCol_FrameBg : ImGuiCol_Text));
        if (Button(names[i], {.Width = width}))
            chosen = i;
        ImGui::PopStyleColor(2);
    }
    layout = outerLayout;
    ImGui::EndGroup();
    return chosen != before;
}
