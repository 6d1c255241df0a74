#include "Options.h"

#include "engine/base/ParseNumber.h"

#include <algorithm>
#include <iomanip>
#include <sstream>

namespace
{

double ReadSeconds(std::string_view text)
{
    const auto seconds = ParseNumber<double>(text);
    if (!seconds || !std::isfinite(*seconds) || *seconds < 0)
        throw OptionError("'" + std::string(text) + "' is no number of seconds");
    return *seconds;
}

struct Option
{
    std::string_view Name;
    std::string_view Value; // what stands after the name; empty when nothing does
    std::string_view Help;
    void (*Set)(Options& options, std::string_view value);
};

using Text = std::string_view;

constexpr Option OPTIONS[] = {
    {"--offscreen", "", "run without a window", [](Options& options, Text) { options.Offscreen = true; }},
    {"--touch", "", "be a bare phone: the mouse is always a finger, the keyboard no gamepad",
     [](Options& options, Text) { options.Touch = true; }},
    {"--quit-after", "SECONDS", "end by itself after this time",
     [](Options& options, Text value) { options.QuitAfterSeconds = ReadSeconds(value); }},
    {"--picture", "FILE", "save the last frame as a PNG or JPEG picture",
     [](Options& options, Text value) { options.PictureFile = value; }},
    {"--data", "DIR", "keep what the game saves in this folder",
     [](Options& options, Text value) { options.DataFolder = value; }},
    {"--settings", "FILE", "lay the settings in this file over the usual ones",
     [](Options& options, Text value) { options.SettingsFile = value; }},
    {"--help", "", "show this text", [](Options& options, Text) { options.ShowHelp = true; }},
};

}

Options Options::Parse(std::span<const char* const> arguments)
{
    Options options;
    for (auto argument = arguments.begin(); argument != arguments.end(); ++argument)
    {
        const std::string_view name = *argument;
        const auto* option = std::ranges::find(OPTIONS, name, &Option::Name);
        if (option == std::end(OPTIONS))
            throw OptionError("There is no option '" + std::string(name) + "'");

        const bool takesValue = !option->Value.empty();
        if (takesValue && ++argument == arguments.end())
            throw OptionError(std::string(name) + " needs a value: " + std::string(option->Value));
        option->Set(options, takesValue ? *argument : "");
    }
    return options;
}

std::string Options::Help()
{
    std::ostringstream help;
    help << "Options:\n" << std::left;
    for (const Option& option : OPTIONS)
        help << "  " << std::setw(13) << option.Name << std::setw(8) << option.Value << "  " << option.Help << '\n';
    return help.str();
}
