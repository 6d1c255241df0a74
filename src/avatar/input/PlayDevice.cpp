#include "avatar/input/PlayDevice.h"

#include "core/text/LocalisationManager.h"
#include "engine/base/Utf.h"
#include "engine/input/Input.h"

static constexpr std::string_view KEYBOARD = "Keyboard"; ///< its name where it stands for a gamepad

PlayDevice PlayDevices::Held()
{
    const auto gamepads = Input::Gamepads(); // the keyboard is the first
    if (gamepads.empty())
        return PlayDevice::Touch;
    return gamepads.back() == KEYBOARD ? PlayDevice::Keys : PlayDevice::Gamepad;
}

std::string PlayDevices::TextFor(const std::string& key)
{
    const auto device = ToLower(EnumName(Held()));
    return LocalisationManager::GetWithDefault(key + "." + device, LocalisationManager::Get(key));
}
