#pragma once

#include "engine/gui/GuiPart.h"
#include "engine/gui/GuiScope.h"

#include <span>
#include <unordered_map>

/// What the user did to a part.
struct GuiAnswer
{
    uint32_t Part = 0;
    std::string Text; ///< typed so far
    float Value = 0;  ///< moved to
};

/// All that the GUI calls of one frame ask for, with what the user did in the frame before.
class GuiPass
{
public:
    /// The pass of this frame, which its first call begins.
    static GuiPass& Current();

    /// The parts that this frame's calls asked for, the screen first; none without a call.
    static std::span<GuiPart> Parts();

    /// Tells the call for a part in the next frame, and in that one only, what the user did.
    static void Answer(GuiAnswer answer);

    /// How many pixels of the screen a unit of the GUI is long.
    static float PixelsPerUnit();

    /// Adds a part to the one that the state names.
    GuiPart& Add(GuiKind kind, std::string_view text, const GuiOptions& options);

    /// What the user did to a part; null when nothing.
    const GuiAnswer* FindAnswer(const GuiPart& part) const;

    GuiState State;
    bool HasChanged = false; ///< whether a control of the outermost part around the next call has

private:
    uint32_t MakeId(GuiKind kind, std::string_view text);

    std::vector<GuiPart> m_Parts;
    std::vector<GuiAnswer> m_Answers;
    std::unordered_map<uint32_t, int> m_SameIds; ///< how many parts would have the same id
    uint32_t m_Frame = 0;

    static GuiPass s_Current;
    static std::vector<GuiAnswer> s_NextAnswers;
    static uint32_t s_NextFrame; ///< the one that they are for
};
