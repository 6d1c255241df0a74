#include "engine/gui/GuiScreen.h"

#include "engine/gui/GuiLayout.h"
#include "engine/gui/GuiPainter.h"
#include "engine/gui/GuiPass.h"
#include "engine/input/Input.h"
#include "engine/render/Screen.h"
#include "engine/scene/Time.h"

#include <glm/geometric.hpp>
#include <imgui.h>
#include <set>

static constexpr float SLOP = 8; ///< how far a finger may slip before it drags
static constexpr float SHORTEST_FRAME = 0.001f;
static const ImVec2 NOWHERE(-FLT_MAX, -FLT_MAX);

static std::vector<Area> s_Touchable; ///< in the pixels of touches
static std::set<int> s_Fingers;       ///< that came down on the GUI

struct GuiScreen::State
{
    std::unique_ptr<ImGuiContext, void (*)(ImGuiContext*)> Context{ImGui::CreateContext(), ImGui::DestroyContext};
    GuiPainter Painter;

    struct
    {
        std::optional<int> Finger; ///< the one that uses the GUI; others that come down on it are ignored
        glm::vec2 Start{0};        ///< where it came down
        bool IsDragging = false;
    } Use;
};

GuiScreen::GuiScreen() : m_State(std::make_unique<State>())
{
    ImGui::SetCurrentContext(m_State->Context.get());
    ImGui::GetIO().IniFilename = nullptr;
    ImGui::GetIO().Fonts->Build(); // the library insists on letters, though it writes nothing here
    auto& style = ImGui::GetStyle();
    style.WindowPadding = style.ItemSpacing = {0, 0};
    style.WindowMinSize = {1, 1};
    style.WindowBorderSize = style.ChildBorderSize = 0;
}

GuiScreen::~GuiScreen() = default;

bool GuiScreen::Owns(const Touch& touch)
{
    if (touch.Phase == TouchPhase::Began)
    {
        s_Fingers.erase(touch.Finger);
        if (std::ranges::any_of(s_Touchable, [&](const Area& place) { return place.Contains(touch.Position); }))
            s_Fingers.insert(touch.Finger);
    }
    return s_Fingers.contains(touch.Finger);
}

void GuiScreen::Draw(Painter& painter)
{
    const auto parts = GuiPass::Parts();
    GuiPainter& windows = m_State->Painter;
    windows.Controls.Editor.Update(parts);
    if (parts.empty())
        return s_Touchable.clear();

    ImGui::SetCurrentContext(m_State->Context.get());
    auto& io = ImGui::GetIO();
    io.DisplaySize = {Screen::Size.x, Screen::Size.y};
    io.DeltaTime = std::max(Time::Delta, SHORTEST_FRAME);
    const float pixelsPerUnit = GuiPass::PixelsPerUnit();
    GuiLayout::Arrange(parts, Screen::Size / pixelsPerUnit);
    ReadTouches();

    ImGui::NewFrame();
    painter.Begin(Screen::Size, Screen::NativeSize);
    windows.Draw(parts, pixelsPerUnit, painter);
    painter.End();
    ImGui::EndFrame();
    s_Touchable = windows.Touchable;
}

void GuiScreen::ReadTouches()
{
    auto& [finger, start, isDragging] = m_State->Use;
    auto& io = ImGui::GetIO();
    io.MouseDown[0] = false;
    io.MousePos = NOWHERE;
    m_State->Painter.Drag = 0;
    for (const Touch& touch : Input::Touches())
    {
        const bool isOwned = Owns(touch);
        if (touch.Phase == TouchPhase::Began && !isOwned)
            m_State->Painter.Controls.Editor.Close();
        if (touch.Phase == TouchPhase::Began && isOwned && !finger)
            m_State->Use = {touch.Finger, touch.Position};
        if (touch.Finger != finger)
            continue;

        io.MouseDown[0] = !touch.IsOver();
        if (touch.Phase != TouchPhase::Cancelled)
            io.MousePos = {touch.Position.x, Screen::Size.y - touch.Position.y};
        isDragging |= glm::distance(touch.Position, start) > SLOP * GuiPass::PixelsPerUnit();
        if (isDragging)
            m_State->Painter.Drag = -touch.Delta.y;
    }
    if (!io.MouseDown[0])
        finger.reset();
}
