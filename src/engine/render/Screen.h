#pragma once

#include <glm/vec2.hpp>

/// The surface that frames are drawn for. It has a size even when nothing is drawn.
struct Screen
{
    /// In pixels.
    static inline glm::vec2 Size{1280, 720};
};
