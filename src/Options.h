#pragma once

#include "engine/base/Errors.h"

#include <cmath>
#include <filesystem>
#include <span>

/// A command line that can't be understood.
class OptionError : public Error
{
public:
    using Error::Error;
};

/// What the command line asks for.
struct Options
{
    /// Reads the arguments that follow the program's name.
    static Options Parse(std::span<const char* const> arguments);

    /// The text that explains every option.
    static std::string Help();

    bool Offscreen = false;
    bool Touch = false;
    bool ShowHelp = false;
    double QuitAfterSeconds = INFINITY;
    std::filesystem::path PictureFile;
    std::filesystem::path DataFolder = "data";
    std::filesystem::path SettingsFile;
};
