#pragma once

#include <glm/common.hpp>
#include <glm/vec2.hpp>

/// The surface that frames are drawn for. It has a size even when nothing is drawn.
struct Screen
{
    /// In pixels.
    static inline glm::vec2 Size{1280, 720};

    /// The size of the window that it is stretched to.
    static inline glm::vec2 NativeSize{1280, 720};

    /// The size that it has at a value of Graphics::Scale.
    static glm::vec2 SizeAt(float scale) { return glm::roundEven(NativeSize * scale); }

    /// Whether the window is minimised or hidden: a phone ends games that draw in the background.
    static inline bool IsHidden = false;
};
