/*
 * Draws a text as an item of Dear ImGui and, after a tap, lets the keyboard write into it. The
 * statics hold a single edit for all fields: Edit starts it, and in later frames takes over the
 * typed text through Type before it measures and draws. EndFrame has to come after the Edit calls
 * of a frame, since it drops the keyboard if none of them has marked that frame.
 */
#include "engine/gui/GuiField.h"

#include "engine/input/Input.h"
#include "engine/input/Keyboard.h"
#include "engine/scene/Time.h"

#include <imgui.h>
#include <imgui_internal.h>

static constexpr char CARET = '|';

static std::shared_ptr<Keyboard> s_Keyboard;
// Only compared, never followed: a string goes on being edited as long as it stays at this
// address.
static const std::string* s_Edited = nullptr;
static uint32_t s_LastFrame = 0; ///< in which that text was shown

/// The byte that a place in a text stands for, when its lines are at most so wide.
static std::size_t ByteAt(const std::string& text, ImVec2 place, float width)
{
    const ImFont& font = *ImGui::GetFont();
    const float size = ImGui::GetFontSize();
    const char* const end = text.data() + text.size();
    const char* start = text.data();
    for (;; place.y -= size)
    {
        const char* const wrap = font.CalcWordWrapPositionA(size / font.FontSize, start, end, width);
        const char* const lineEnd = std::find(start, wrap, '\n');
        // With letters 20 high, a place at 45 goes to 25 and then 5, in the third line. Places
        // above the text count as the first line, those below as the last.
        if (place.y < size || lineEnd == end)
        {
            font.CalcTextSizeA(size, std::max(place.x, 0.0f), 0, start, lineEnd, &start);
            return start - text.data();
        }
        start = lineEnd;
        while (start < end && (*start == ' ' || *start == '\t')) // a line that wraps ends before them
            ++start;
        start += start < end && *start == '\n';
    }
}

/// Takes over what was typed, and gives the text with the caret in it.
static std::string Type(std::string& text)
{
    if (!s_Keyboard || s_Edited != &text)
        return text;
    text = s_Keyboard->Text;
    s_LastFrame = Time::Frame;
    return std::string(text).insert(std::min(s_Keyboard->Caret, text.size()), 1, CARET);
}

void GuiField::Edit(std::string& text, bool isMultiline, float width)
{
    const auto shown = Type(text);
    const char* const end = shown.data() + shown.size();
    const ImVec2 margin = ImGui::GetStyle().FramePadding;
    const float least = 2 * margin.x + 1;
    // Zero takes all the room and a negative width leaves some free: of 300, -40 gives 260. The
    // minimum keeps the line above 0, which the library would take as no wrapping.
    width = std::max(width > 0 ? width : ImGui::GetContentRegionAvail().x + width, least);
    const float line = width - 2 * margin.x;
    const float height = ImGui::CalcTextSize(shown.data(), end, false, line).y;
    const bool isTapped = ImGui::InvisibleButton("##", {width, height + 2 * margin.y});

    const ImVec2 corner = ImGui::GetItemRectMin();
    const ImVec2 start{corner.x + margin.x, corner.y + margin.y};
    ImGui::RenderFrame(corner, ImGui::GetItemRectMax(), ImGui::GetColorU32(ImGuiCol_FrameBg));
    ImGui::GetWindowDrawList()->AddText(ImGui::GetFont(), ImGui::GetFontSize(), start,
                                        ImGui::GetColorU32(ImGuiCol_Text), shown.data(), end, line);
    if (!isTapped)
        return;
    const ImVec2 finger = ImGui::GetMousePos();
    s_Keyboard = Keyboard::Open(text, KeyboardKind::Standard, isMultiline);
    s_Keyboard->Caret = ByteAt(text, {finger.x - start.x, finger.y - start.y}, line);
    s_Edited = &text;
    // Type ran before this text became the edited one; without the mark, EndFrame would drop the
    // new keyboard at once.
    s_LastFrame = Time::Frame;
}

void GuiField::EndFrame()
{
    // The button reports a tap when the finger lifts, so the touch that begins it ends just the
    // typing before.
    const bool isTouched = std::ranges::count(Input::Touches(), TouchPhase::Began, &Touch::Phase) > 0;
    const bool isShown = s_LastFrame == Time::Frame;
    if (s_Keyboard && (isTouched || !isShown || !s_Keyboard->IsOpen()))
        s_Keyboard.reset();
}
