#include "GuiRecorder.h"

#include "engine/base/Errors.h"
#include "engine/scene/Time.h"

#include <functional>

namespace
{

/// What a test looks for, and what it then does to it.
struct Use
{
    std::string After;
    std::function<bool(const GuiPart&)> IsMeant;
    std::function<void(const GuiPart&)> Do;
    bool IsNear = false; ///< whether the text that it comes after has shown

    /// Whether this is the part, when told of one after the other.
    bool Finds(const GuiPart& part)
    {
        IsNear |= part.Text.starts_with(After);
        return IsNear && IsMeant(part);
    }
};

std::vector<GuiPart> s_Parts; ///< the values that they change are gone; only which they have still counts
uint32_t s_Frame = 0;         ///< in which they showed
std::vector<Use> s_Due;       ///< what happens in that frame
std::vector<Use> s_Next;      ///< and in the one after it

void Record(const GuiPart& part)
{
    if (s_Frame != Time::Frame)
    {
        s_Parts.clear();
        s_Due = std::exchange(s_Next, {});
        if (s_Frame + 1 != Time::Frame)
            s_Due.clear();
        s_Frame = Time::Frame;
    }
    s_Parts.push_back(part);
    std::erase_if(s_Due, [&](Use& use) {
        const bool isFound = use.Finds(part);
        if (isFound)
            use.Do(part);
        return isFound;
    });
}

const GuiPart& FindPart(Use use)
{
    for (const GuiPart& part : GuiRecorder::Parts())
        if (use.Finds(part))
            return part;
    throw Error("Nothing of this kind shows after '" + use.After + "'");
}

void Ask(Use use)
{
    const auto& part = FindPart(use);
    if (!part.IsEnabled)
        throw Error("The control is disabled: " + part.Text);
    s_Next.push_back(std::move(use));
}

}

[[maybe_unused]] static const auto s_IsRecording = GuiPart::OnShown = Record;

std::span<const GuiPart> GuiRecorder::Parts()
{
    return s_Frame == Time::Frame ? s_Parts : std::span<const GuiPart>();
}

std::vector<std::string> GuiRecorder::Texts()
{
    std::vector<std::string> texts;
    for (const GuiPart& part : Parts())
        if (!part.Text.empty())
            texts.push_back(part.Text);
    return texts;
}

const GuiPart& GuiRecorder::Find(std::string_view text, std::string_view after)
{
    return FindPart({std::string(after), [&](const GuiPart& part) { return part.Text == text; }});
}

void GuiRecorder::Press(std::string_view button, std::string_view after)
{
    Ask({std::string(after), [text = std::string(button)](auto& part) { return part.IsPressed && part.Text == text; },
         [](auto& part) { *part.IsPressed = true; }});
}

void GuiRecorder::Type(std::string_view after, std::string text)
{
    Ask({std::string(after), [](auto& part) { return part.Edited != nullptr; },
         [text = std::move(text)](auto& part) { *part.Edited = text; }});
}

void GuiRecorder::Slide(std::string_view after, float value)
{
    Ask({std::string(after), [](auto& part) { return part.Value != nullptr; },
         [value](auto& part) { *part.Value = value; }});
}
