#pragma once

#include "engine/scene/SceneObject.h"

#include <glm/vec2.hpp>
#include <optional>

/// Looks at the screen as a player does. A thing on it is named by a locale key or by the text that it shows, in any
/// case, or else by the end of its object's path: "global.ok", "Sexton", "Head/Close".
class ScreenReader
{
public:
    /// All texts that are to be seen.
    static std::vector<std::string> Texts();

    /// Whether a thing is to be seen; of a text, a part will do.
    static bool Shows(const std::string& what);

    /// Where a finger meets a thing and no other; none while it is hidden, covered or out of use. One in a list is
    /// scrolled to.
    static std::optional<glm::vec2> PlaceToTouch(const std::string& what);
    static std::optional<glm::vec2> PlaceToTouch(SceneObject& widget);

    /// What is wrong with the texts: a locale key, a placeholder, or more than their place holds.
    static std::vector<std::string> Faults();

    /// What keeps a player with a gamepad from using the screen: a control that no steps lead to, or no way back.
    static std::vector<std::string> GamepadFaults();
};
