/*
 * Puts an invisible button of Dear ImGui under each control to learn whether it is pressed, and
 * paints the control itself with the brush. Presses and slider values go to GuiPass as answers
 * under the part's Id, while a tap in a text goes to Editor. The sizes of parts are in units but
 * places are in pixels, so the two have to be converted before they are mixed.
 */
#include "engine/gui/GuiControls.h"

#include "engine/gui/GuiLayout.h"
#include "engine/gui/GuiPass.h"

#include <imgui.h>

static constexpr float KNOB = 16;
static constexpr float TRACK = 4;
static constexpr float CARET = 1.5f;
static constexpr float DISABLED_OPACITY = 0.6f;

void GuiControls::Draw(const GuiPart& control, const Area& place)
{
    // The library's disabled state stops presses but doesn't reach the brush, so that is faded
    // here, and set back at the end for whatever it draws next.
    m_Brush.Opacity = control.IsEnabled ? 1 : DISABLED_OPACITY;
    ImGui::BeginDisabled(!control.IsEnabled);
    // All the buttons have the same name, so only this Id tells them apart.
    ImGui::PushID(static_cast<int>(control.Id));
    // The button lands at the library's cursor, which must already be at the corner of the place.
    // The painting below asks about the last item, so no other may come between.
    const bool isPressed = ImGui::InvisibleButton("Control", {place.Size().x, place.Size().y});
    if (control.Kind == GuiKind::Button)
        DrawButton(control, place, isPressed);
    else if (control.Kind == GuiKind::Slider)
        DrawSlider(control, place);
    else
        DrawField(control, place, isPressed);
    ImGui::PopID();
    ImGui::EndDisabled();
    m_Brush.Opacity = 1;
}

void GuiControls::DrawButton(const GuiPart& button, const Area& place, bool isPressed) const
{
    if (isPressed)
        GuiPass::Answer({.Part = button.Id});
    const Colour& face = button.IsChosen ? m_Brush.Accent : ImGui::IsItemActive() ? m_Brush.Line : m_Brush.Raised;
    const Colour& letters = button.IsChosen ? m_Brush.Background : m_Brush.Text;
    m_Brush.Fill(place, face * button.Tint);
    const float width = button.Size.x - 2 * button.TextMargin().x;
    m_Brush.WriteCentred(GuiText(button, button.Text, width), place, letters * button.Tint);
}

void GuiControls::DrawField(const GuiPart& field, const Area& place, bool isPressed)
{
    const bool isArea = field.Kind == GuiKind::TextArea;
    const glm::vec2 margin = field.TextMargin();
    const float width = field.Size.x - 2 * margin.x;
    const GuiText text(field, field.Text, isArea ? width : 0);

    const auto caret = Editor.Caret(field);
    const glm::vec2 caretPlace = text.PlaceOf(std::min(caret.value_or(0), field.Text.size()));
    // A single line moves left once the caret passes its right end: at a width of 100, a caret at
    // 130 hides the first 30. A text area wraps instead.
    const float hidden = isArea ? 0 : std::max(0.0f, caretPlace.x - width);
    const float top = isArea ? margin.y : (field.Size.y - GuiText::LINE) / 2;
    const glm::vec2 corner = place.Min + glm::vec2(margin.x - hidden, top) * m_Brush.PixelsPerUnit;

    const ImVec2 finger = ImGui::GetMousePos();
    // The corner includes that shift, so the finger finds the right byte in a moved text, too. A
    // press elsewhere closes the editor as it begins, before its release can open another field.
    if (isPressed)
        Editor.Edit(field, text.ByteAt((glm::vec2(finger.x, finger.y) - corner) / m_Brush.PixelsPerUnit));
    else if (caret && ImGui::IsMouseClicked(ImGuiMouseButton_Left) && !ImGui::IsItemActive())
        Editor.Close();

    m_Brush.Fill(place, m_Brush.Background * field.Tint);
    m_Brush.Outline(place, (caret ? m_Brush.Accent : m_Brush.Line) * field.Tint);
    m_Brush.Clip(place);
    m_Brush.Write(text, corner, m_Brush.Text * field.Tint);
    if (caret)
    {
        const glm::vec2 start = corner + caretPlace * m_Brush.PixelsPerUnit;
        const glm::vec2 size = glm::vec2(CARET, GuiText::LINE) * m_Brush.PixelsPerUnit;
        m_Brush.Fill({start, start + size}, m_Brush.Accent);
    }
    m_Brush.Unclip();
}

void GuiControls::DrawSlider(const GuiPart& slider, const Area& place)
{
    const float knob = m_Brush.Pixels(KNOB);
    // The finger holds the middle of the knob, whose way is shorter than the place by its width:
    // at 216 pixels with a knob of 16, a finger at 108 gives (108 - 8) / 200 = 0.5.
    const float length = std::max(1.0f, place.Size().x - knob);
    const float range = slider.Highest - slider.Lowest;
    if (ImGui::IsItemActive())
    {
        const float fraction = (ImGui::GetMousePos().x - place.Min.x - knob / 2) / length;
        GuiPass::Answer({.Part = slider.Id, .Value = slider.Lowest + range * std::clamp(fraction, 0.0f, 1.0f)});
        IsSliding = true;
    }

    // An empty range puts the knob at the left instead of dividing by zero.
    const float fraction = range > 0 ? std::clamp((slider.Value - slider.Lowest) / range, 0.0f, 1.0f) : 0;
    const float left = place.Min.x + std::round(fraction * length);
    const float track = m_Brush.Pixels(TRACK);
    const float top = place.Centre().y - track / 2;
    m_Brush.Fill({{place.Min.x, top}, {place.Max.x, top + track}}, m_Brush.Line * slider.Tint);
    m_Brush.Fill({{left, place.Centre().y - knob / 2}, {left + knob, place.Centre().y + knob / 2}},
                 m_Brush.Accent * slider.Tint);
}
