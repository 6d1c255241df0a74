#pragma once

#include "engine/base/Enumeration.h"

#include <string>

/// What the player has in his hands; the controls are explained in its words.
enum class PlayDevice
{
    Touch,
    Keys, ///< and a mouse
    Gamepad
};
ENUMERATION(PlayDevice, Touch, Keys, Gamepad)

namespace PlayDevices
{
/// What he has now: a gamepad if there is one, or keys, or nothing but the screen.
PlayDevice Held();

/// A text that tells how to do something. For keys and gamepads it has forms of its own, under `key.keys` and
/// `key.gamepad`.
std::string TextFor(const std::string& key);
}
