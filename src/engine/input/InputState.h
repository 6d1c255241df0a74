#pragma once

#include "engine/input/FingerTracker.h"
#include "engine/input/KeyTracker.h"

#include <array>
#include <glm/vec3.hpp>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

/// What InputFeed was told and Input answers from.
struct InputState
{
    /// The number of the axis with this name; an unknown one is an error.
    static std::size_t AxisNumber(std::string_view name);

    /// The same, or none.
    static std::optional<std::size_t> FindAxis(std::string_view name);

    static constexpr int64_t MOUSE_FINGER = -1; ///< the mouse's number where it is a finger

    static inline FingerTracker Fingers;
    static inline KeyTracker Keys;
    static inline std::array<float, 29> Axes{};
    static inline glm::vec2 Mouse{0};
    static inline float Wheel = 0; ///< notches since the last frame
    static inline bool IsMouseHeld = false;
    static inline std::vector<std::string> Gamepads;
    static inline std::optional<glm::vec3> RotationRate;
};
