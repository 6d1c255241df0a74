#include "engine/gui/GuiPass.h"

#include "engine/render/Screen.h"
#include "engine/scene/Time.h"

static constexpr float SCREEN_HEIGHT = 360;          ///< in units of the GUI, of a screen that lies on its side
static constexpr float LEAST_PIXELS_PER_UNIT = 0.5f; ///< a minimised window has no size at all

GuiPass GuiPass::s_Current;
std::vector<GuiAnswer> GuiPass::s_NextAnswers;
uint32_t GuiPass::s_NextFrame = 0;

GuiPass& GuiPass::Current()
{
    auto& pass = s_Current;
    if (pass.m_Frame == Time::Frame && !pass.m_Parts.empty())
        return pass;

    pass.m_Frame = Time::Frame;
    pass.m_Parts.assign(1, {});
    pass.m_SameIds.clear();
    pass.m_Answers.clear();
    if (s_NextFrame == Time::Frame)
        std::swap(pass.m_Answers, s_NextAnswers);
    pass.State = {};
    pass.HasChanged = false;
    return pass;
}

std::span<GuiPart> GuiPass::Parts()
{
    return s_Current.m_Frame == Time::Frame ? std::span(s_Current.m_Parts) : std::span<GuiPart>();
}

void GuiPass::Answer(GuiAnswer answer)
{
    if (s_NextFrame != Time::Frame + 1)
        s_NextAnswers.clear();
    s_NextFrame = Time::Frame + 1;
    s_NextAnswers.push_back(std::move(answer));
}

float GuiPass::PixelsPerUnit()
{
    return std::max(std::min(Screen::Size.x, Screen::Size.y) / SCREEN_HEIGHT, LEAST_PIXELS_PER_UNIT);
}

GuiPart& GuiPass::Add(GuiKind kind, std::string_view text, const GuiOptions& options)
{
    const std::size_t place = m_Parts.size();
    auto& parent = m_Parts.at(State.Parent);
    (parent.LastChild ? m_Parts[parent.LastChild].Next : parent.FirstChild) = place;
    parent.LastChild = place;
    if (State.Parent == 0)
        HasChanged = false;

    const uint32_t id = MakeId(kind, text); // before the new part, since that may move its parent
    auto& part = m_Parts.emplace_back();
    part.Kind = kind;
    part.Id = id;
    part.Text = text;
    part.Options = options;
    part.Tint = State.Tint;
    part.IsEnabled = State.IsEnabled;
    part.IsMonospaced = State.IsMonospaced;
    return part;
}

const GuiAnswer* GuiPass::FindAnswer(const GuiPart& part) const
{
    const auto answer = std::ranges::find(m_Answers, part.Id, &GuiAnswer::Part);
    return answer != m_Answers.end() && part.IsEnabled ? &*answer : nullptr;
}

uint32_t GuiPass::MakeId(GuiKind kind, std::string_view text)
{
    // Only what the user can do something to counts, so that a label more or less changes no id.
    if (kind == GuiKind::Label || kind == GuiKind::Picture || kind == GuiKind::Space || kind == GuiKind::FlexibleSpace)
        return 0;
    const bool isNamed = kind == GuiKind::Area || kind == GuiKind::Button; // the text of others is the user's
    const std::size_t name = (isNamed ? std::hash<std::string_view>()(text) : 0) + static_cast<std::size_t>(kind);
    const auto id = static_cast<uint32_t>((m_Parts[State.Parent].Id ^ name) * 0x9E3779B97F4A7C15 >> 32);
    return id + m_SameIds[id]++;
}
