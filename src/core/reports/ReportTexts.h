#pragma once

#include <string>

/// What the game reports to the chat of its developers, in that chat's mark-up. Nothing that is put into a report can
/// make a link or call on anybody.
namespace ReportTexts
{
/// The text as one that makes no link and calls on nobody.
std::string Escape(std::string text);

/// Tells of an error, and of the build, the player and the device that met it.
std::string CreateCrashReport(std::string_view errorMessage, std::string_view stackTrace);

/// Tells of the build, the player, the device and the room that a log comes from.
std::string CreateLogReport();

/// The latest lines of the log with the calls that led to each, as a plain text.
std::string CreateLogFile();

/// The line that leads to an uploaded file, whose address has {0} for the stem of its name.
std::string CreateLink(std::string_view address, std::string_view stem, std::string_view label);
}
