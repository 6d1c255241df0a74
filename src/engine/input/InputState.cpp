#include "engine/input/InputState.h"

#include "engine/base/Errors.h"

static constexpr std::pair<std::string_view, std::size_t> STICK_AXES[] = {
    {"Horizontal", 0}, {"Vertical", 1}, {"LookHorizontal", 3}, {"LookVertical", 4}};

std::optional<std::size_t> InputState::FindAxis(std::string_view name)
{
    for (const auto& [stickName, number] : STICK_AXES)
        if (name == stickName)
            return number;
    for (std::size_t number = 0; number < Axes.size(); ++number)
        if (name == "Axis" + std::to_string(number))
            return number;
    return {};
}

std::size_t InputState::AxisNumber(std::string_view name)
{
    if (const auto number = FindAxis(name))
        return *number;
    throw ArgumentError("name", "There is no axis called " + std::string(name));
}
