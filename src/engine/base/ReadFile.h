#pragma once

#include <filesystem>
#include <string>

/// Gives the bytes of a whole file; none when there is no such file.
std::string ReadFile(const std::filesystem::path& path);
