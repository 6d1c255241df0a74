#include "GuiRecorder.h"

#include "engine/gui/GuiPass.h"

template <class Condition>
static const GuiPart& FindPart(std::string_view what, std::string_view after, Condition isMeant)
{
    const auto parts = GuiPass::Parts();
    const auto start = std::ranges::find_if(parts, [&](const GuiPart& part) { return part.Text.starts_with(after); });
    const auto found = std::find_if(start, parts.end(), isMeant);
    if (found == parts.end())
        throw Error("There is no " + std::string(what) + " after '" + std::string(after) + "'");
    return *found;
}

static void Use(const GuiPart& control, GuiAnswer answer)
{
    if (!control.IsEnabled)
        throw Error("The control is disabled: " + control.Text);
    answer.Part = control.Id;
    GuiPass::Answer(std::move(answer));
}

std::vector<std::string> GuiRecorder::Texts()
{
    std::vector<std::string> texts;
    for (const GuiPart& part : GuiPass::Parts())
        if (!part.Text.empty())
            texts.push_back(part.Text);
    return texts;
}

const GuiPart& GuiRecorder::Find(std::string_view text, std::string_view after)
{
    return FindPart(text, after, [&](const GuiPart& part) { return part.Text == text; });
}

void GuiRecorder::Press(std::string_view button, std::string_view after)
{
    Use(FindPart(button, after,
                 [&](const GuiPart& part) { return part.Kind == GuiKind::Button && part.Text == button; }),
        {});
}

void GuiRecorder::Type(std::string_view after, std::string text)
{
    Use(FindPart("text field", after,
                 [](const GuiPart& part) { return part.Kind == GuiKind::TextField || part.Kind == GuiKind::TextArea; }),
        {.Text = std::move(text)});
}

void GuiRecorder::Slide(std::string_view after, float value)
{
    const GuiPart& slider = FindPart("slider", after, [](const GuiPart& part) { return part.Kind == GuiKind::Slider; });
    Use(slider, {.Value = std::clamp(value, slider.Lowest, slider.Highest)});
}
