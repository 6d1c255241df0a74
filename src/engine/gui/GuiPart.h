#pragma once

#include "engine/gui/GuiOptions.h"
#include "engine/render/Colour.h"
#include "engine/render/Texture.h"

/// What a GUI call can put on the screen. A scroll view is an area without a place of its own.
enum class GuiKind : uint8_t
{
    Area,
    Column,
    Row,
    Space,
    FlexibleSpace,
    Label,
    Button,
    TextField,
    TextArea,
    Slider,
    Picture
};

/// One thing that a GUI call asked for.
struct GuiPart
{
    /// Whether it only keeps others apart.
    bool IsSpace() const { return Kind == GuiKind::Space || Kind == GuiKind::FlexibleSpace; }

    /// What its text keeps from its edges.
    glm::vec2 TextMargin() const;

    /// The size that it needs for itself, without others in it. The height follows from the width that it has.
    float NaturalWidth() const;
    float NaturalHeight() const;

    GuiKind Kind = GuiKind::Column;
    uint32_t Id = 0; ///< the same in every frame, as long as the calls around it are
    std::string Text;
    GuiOptions Options;
    Colour Tint;
    bool IsEnabled = true;
    bool IsMonospaced = false;
    bool IsChosen = false; ///< the picked one of a grid
    float Value = 0; ///< of a slider; the length of a space; how many parts a row has place for when all are equal
    float Lowest = 0;
    float Highest = 0;
    Asset<Texture> Picture;

    // The tree: the place of other parts among all; 0, which is the screen, stands for none.
    std::size_t FirstChild = 0;
    std::size_t LastChild = 0;
    std::size_t Next = 0;

    // What the layout finds: the place within the area around it.
    glm::vec2 Position{0};
    glm::vec2 Size{0};
    bool IsTall = false; ///< takes on what height is left
};
