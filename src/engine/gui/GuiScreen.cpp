#include "engine/gui/GuiScreen.h"

#include "engine/gui/GuiField.h"
#include "engine/gui/GuiLetters.h"
#include "engine/input/Input.h"
#include "engine/render/Colour.h"
#include "engine/render/Screen.h"
#include "engine/scene/Time.h"

#include <imgui.h>
#include <imgui_internal.h>
#include <set>

static constexpr float HEIGHT = 360;        ///< of a screen that lies on its side
static constexpr float LEAST_PIXELS = 0.5f; ///< in a unit
static constexpr float SLOP = 8;            ///< how far a finger may slip before it drags
static constexpr float SHORTEST_FRAME = 0.001f;
static constexpr float NOWHERE = -FLT_MAX;

static constexpr std::pair<ImGuiCol, std::string_view> COLOURS[] = {
    {ImGuiCol_Text, "text"},           {ImGuiCol_WindowBg, "panel"},          {ImGuiCol_Border, "line"},
    {ImGuiCol_TitleBg, "raised"},      {ImGuiCol_TitleBgActive, "raised"},    {ImGuiCol_Button, "raised"},
    {ImGuiCol_ButtonHovered, "line"},  {ImGuiCol_ButtonActive, "line"},       {ImGuiCol_FrameBg, "background"},
    {ImGuiCol_FrameBgHovered, "line"}, {ImGuiCol_FrameBgActive, "line"},      {ImGuiCol_CheckMark, "accent"},
    {ImGuiCol_SliderGrab, "accent"},   {ImGuiCol_SliderGrabActive, "accent"}, {ImGuiCol_ScrollbarGrab, "dim"}};

static constexpr int SCREEN = ImGuiWindowFlags_NoDecoration | ImGuiWindowFlags_NoBackground | ImGuiWindowFlags_NoMove |
                              ImGuiWindowFlags_NoSavedSettings | ImGuiWindowFlags_NoBringToFrontOnFocus;

static uint32_t s_Frame = 0; ///< in which the library works
static std::vector<ImRect> s_Touchable;
static std::set<int> s_Fingers; ///< that came down on the GUI

/// The place of a touch, as the library counts it.
static ImVec2 PlaceOf(const Touch& touch)
{
    const float scale = GuiScreen::PixelsPerUnit();
    return {touch.Position.x / scale, (Screen::Size.y - touch.Position.y) / scale};
}

static void SetUpLibrary()
{
    ImGui::CreateContext();
    ImGui::GetIO().IniFilename = nullptr;
    ImGui::GetIO().MouseDragThreshold = SLOP;
    auto& style = ImGui::GetStyle();
    style.WindowPadding = {4, 4};
    style.FramePadding = {8, 5};
    style.ItemSpacing = {4, 3};
    style.WindowMinSize = {1, 1};
    style.WindowTitleAlign = {0.5f, 0.5f};
    style.ScrollbarSize = 4;
    style.GrabMinSize = 16;
    for (const auto& [part, name] : COLOURS)
    {
        const auto colour = Colour::Parse(name).value_or(Colour());
        style.Colors[part] = {colour.r, colour.g, colour.b, colour.a};
    }
    style.Colors[ImGuiCol_ScrollbarBg] = {};
}

/// Has the first finger that came down on the GUI work as the library's mouse.
static void ReadTouches()
{
    auto& io = ImGui::GetIO();
    const auto touches = Input::Touches();
    const auto touch = std::ranges::find_if(touches, GuiScreen::Owns);
    io.MouseDown[0] = touch != touches.end() && !touch->IsOver();
    io.MousePos =
        touch == touches.end() || touch->Phase == TouchPhase::Cancelled ? ImVec2(NOWHERE, NOWHERE) : PlaceOf(*touch);
}

/// Lets a finger pull what the window shows on which it came down.
static void Scroll()
{
    static ImGuiWindow* s_Held = nullptr;
    const auto& library = *ImGui::GetCurrentContext();
    if (ImGui::IsMouseClicked(ImGuiMouseButton_Left))
        s_Held = library.HoveredWindow;
    while (s_Held && !s_Held->ScrollbarY)
        s_Held = s_Held->ParentWindow;
    const bool isSliding = library.ActiveIdUsingNavDirMask != 0;
    if (!s_Held || isSliding || !ImGui::IsMouseDragging(ImGuiMouseButton_Left))
        return;
    ImGui::SetScrollY(s_Held, s_Held->Scroll.y - library.IO.MouseDelta.y);
    ImGui::ClearActiveID(); // what the finger came down on isn't pressed after all
}

void GuiScreen::Begin()
{
    if (std::exchange(s_Frame, Time::Frame) == Time::Frame)
        return;
    if (!ImGui::GetCurrentContext())
        SetUpLibrary();
    End(); // the last one, if nobody has drawn it

    auto& io = ImGui::GetIO();
    const auto size = glm::max(Screen::Size, 1.0f) / PixelsPerUnit(); // a minimised window may have no size at all
    const auto pixels = glm::max(Screen::NativeSize, 1.0f) / size;
    io.DisplaySize = {size.x, size.y};
    io.DisplayFramebufferScale = {pixels.x, pixels.y};
    io.DeltaTime = std::max(Time::Delta, SHORTEST_FRAME);
    GuiLetters::Update(pixels.y);
    ReadTouches();
    s_Touchable.clear();
    ImGui::NewFrame();
    Scroll();

    ImGui::SetNextWindowPos({0, 0});
    ImGui::SetNextWindowSize(io.DisplaySize);
    ImGui::PushStyleVar(ImGuiStyleVar_WindowPadding, {0, 0}); // its parts go up to the edges
    ImGui::PushStyleVar(ImGuiStyleVar_WindowBorderSize, 0);
    ImGui::Begin("Screen", nullptr, SCREEN);
    ImGui::PopStyleVar(2);
}

void GuiScreen::End()
{
    if (!ImGui::GetCurrentContext()->WithinFrameScope)
        return;
    ImGui::End();
    ImGui::Render();
}

void GuiScreen::Draw()
{
    GuiField::EndFrame();
    if (s_Frame != Time::Frame)
        return s_Touchable.clear();
    End();
    m_Device.Draw(*ImGui::GetDrawData());
}

bool GuiScreen::Owns(const Touch& touch)
{
    if (touch.Phase == TouchPhase::Began)
    {
        const ImVec2 place = PlaceOf(touch);
        s_Fingers.erase(touch.Finger);
        if (std::ranges::any_of(s_Touchable, [&](const ImRect& part) { return part.Contains(place); }))
            s_Fingers.insert(touch.Finger);
    }
    return s_Fingers.contains(touch.Finger);
}

float GuiScreen::PixelsPerUnit()
{
    return std::max(std::min(Screen::Size.x, Screen::Size.y) / HEIGHT, LEAST_PIXELS);
}

static void AddTouchable(ImRect place)
{
    place.ClipWith(ImGui::GetCurrentWindow()->ClipRect);
    s_Touchable.push_back(place);
}

void GuiScreen::AddTouchableItem()
{
    AddTouchable(ImGui::GetCurrentContext()->LastItemData.Rect);
}

void GuiScreen::AddTouchableWindow()
{
    const auto& window = *ImGui::GetCurrentWindow();
    if (window.ScrollbarY || !(window.Flags & (ImGuiWindowFlags_NoTitleBar | ImGuiWindowFlags_ChildWindow)))
        s_Touchable.push_back(window.OuterRectClipped);
}
