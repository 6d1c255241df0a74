#include "engine/gui/GuiPainter.h"

#include "engine/gui/GuiLayout.h"

#include <imgui.h>

static constexpr int FLAGS = ImGuiWindowFlags_NoDecoration | ImGuiWindowFlags_NoBackground | ImGuiWindowFlags_NoMove |
                             ImGuiWindowFlags_NoScrollWithMouse | ImGuiWindowFlags_NoSavedSettings |
                             ImGuiWindowFlags_NoNav | ImGuiWindowFlags_NoBringToFrontOnFocus;
static constexpr float SCROLL_BAR = 3;
static constexpr float BOX_OPACITY = 0.8f;

static glm::vec2 FromLibrary(ImVec2 place)
{
    return {place.x, place.y};
}

static ImVec2 SizeOf(const Area& place)
{
    return {place.Size().x, place.Size().y};
}

void GuiPainter::Draw(std::span<const GuiPart> parts, float pixelsPerUnit, Painter& painter)
{
    m_Parts = parts;
    m_Brush.Target = &painter;
    m_Brush.PixelsPerUnit = pixelsPerUnit;
    Controls.IsSliding = false;
    if (!ImGui::IsMouseDown(ImGuiMouseButton_Left))
        m_Held = 0;
    Touchable.clear();

    ImGui::SetNextWindowPos({0, 0});
    ImGui::SetNextWindowSize(ImGui::GetIO().DisplaySize);
    ImGui::Begin("Screen", nullptr, FLAGS);
    DrawInside(parts.front());
    ImGui::End();
}

void GuiPainter::DrawInside(const GuiPart& part)
{
    for (const bool isArea : {false, true}) // areas lie above the rest
        for (std::size_t i = part.FirstChild; i; i = m_Parts[i].Next)
            if ((m_Parts[i].Kind == GuiKind::Area) == isArea)
                Draw(m_Parts[i]);
}

void GuiPainter::Draw(const GuiPart& part)
{
    if (part.Kind == GuiKind::Column || part.Kind == GuiKind::Row)
        return DrawInside(part);

    // Both edges are rounded, so that gaps of the same length have the same number of pixels.
    const glm::vec2 min = glm::round(part.Position * m_Brush.PixelsPerUnit);
    const glm::vec2 max = glm::round((part.Position + part.Size) * m_Brush.PixelsPerUnit);
    ImGui::SetCursorPos({min.x, min.y});
    const glm::vec2 corner = FromLibrary(ImGui::GetCursorScreenPos());
    const Area place{corner, corner + max - min};
    if (place.IsEmpty())
        return;
    switch (part.Kind)
    {
    case GuiKind::Space:
    case GuiKind::FlexibleSpace:
        break;
    case GuiKind::Area:
        DrawArea(part, place);
        break;
    case GuiKind::Label:
    {
        ImGui::Dummy(SizeOf(place));
        DrawFrame(part, place);
        const GuiText text(part, part.Text, part.Size.x - 2 * part.TextMargin().x);
        if (part.Options.Style == GuiStyle::Plain)
            m_Brush.Write(text, place.Min, m_Brush.Text * part.Tint);
        else
            m_Brush.WriteCentred(text, place, m_Brush.Text * part.Tint);
        break;
    }
    case GuiKind::Picture:
        ImGui::Dummy(SizeOf(place));
        m_Brush.Draw(*part.Picture, place, part.Tint);
        break;
    default:
        AddTouchable(place);
        Controls.Draw(part, place);
    }
}

void GuiPainter::DrawFrame(const GuiPart& part, const Area& place) const
{
    if (part.Options.Style == GuiStyle::Plain)
        return;
    const bool isWindow = part.Options.Style == GuiStyle::Window;
    m_Brush.Fill(place, (isWindow ? m_Brush.Panel : m_Brush.Background.Faded(BOX_OPACITY)) * part.Tint);
    m_Brush.Outline(place, m_Brush.Line * part.Tint);
}

void GuiPainter::DrawArea(const GuiPart& area, const Area& place)
{
    ImGui::BeginChild(area.Id, SizeOf(place), false, FLAGS);
    m_Brush.Clip(place);
    DrawFrame(area, place);
    const bool isWindow = area.Options.Style == GuiStyle::Window;
    if (isWindow)
    {
        const float height = m_Brush.Pixels(GuiLayout::ROW);
        const Area title{place.Min, {place.Max.x, place.Min.y + height}};
        m_Brush.Fill(title, m_Brush.Raised * area.Tint);
        m_Brush.WriteCentred(GuiText(area, area.Text), title, m_Brush.Text * area.Tint);
        AddTouchable(place);
        ImGui::SetCursorPos({0, height});
        ImGui::BeginChild("Content", {0, 0}, false, FLAGS);
        m_Brush.Clip({{place.Min.x, title.Max.y}, place.Max});
    }
    DrawInside(area);
    Scroll(area);
    if (isWindow)
    {
        m_Brush.Unclip();
        ImGui::EndChild();
    }
    m_Brush.Unclip();
    ImGui::EndChild();
}

void GuiPainter::Scroll(const GuiPart& area)
{
    const float most = ImGui::GetScrollMaxY();
    if (most < m_Brush.PixelsPerUnit) // rounding may leave a little
        return;
    const glm::vec2 corner = FromLibrary(ImGui::GetWindowPos());
    const Area window{corner, corner + FromLibrary(ImGui::GetWindowSize())};
    AddTouchable(window);

    // The innermost area that can move is the one that a finger drags.
    constexpr int UNDER_FINGER = ImGuiHoveredFlags_ChildWindows | ImGuiHoveredFlags_AllowWhenBlockedByActiveItem;
    if (ImGui::IsMouseClicked(ImGuiMouseButton_Left) && !m_Held && !Controls.IsSliding &&
        ImGui::IsWindowHovered(UNDER_FINGER))
        m_Held = area.Id;
    float scroll = ImGui::GetScrollY();
    if (Drag != 0 && m_Held == area.Id)
    {
        scroll = std::clamp(scroll - Drag, 0.0f, most);
        ImGui::SetScrollY(scroll);
        ImGui::SetWindowFocus(nullptr); // what the finger came down on isn't pressed after all
    }

    const float shown = window.Size().y / (window.Size().y + most);
    const float top = window.Min.y + scroll * shown;
    const float left = window.Max.x - m_Brush.Pixels(SCROLL_BAR);
    m_Brush.Fill({{left, top}, {window.Max.x, top + window.Size().y * shown}}, m_Brush.Dim);
}

void GuiPainter::AddTouchable(const Area& place)
{
    const auto* list = ImGui::GetWindowDrawList();
    const Area shown = place.Overlap({FromLibrary(list->GetClipRectMin()), FromLibrary(list->GetClipRectMax())});
    const float height = ImGui::GetIO().DisplaySize.y;
    Touchable.push_back({{shown.Min.x, height - shown.Max.y}, {shown.Max.x, height - shown.Min.y}});
}
