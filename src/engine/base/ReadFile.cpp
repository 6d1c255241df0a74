/*
 * Copies a file's stream buffer into a string, in binary mode.
 */
#include "engine/base/ReadFile.h"

#include <fstream>
#include <sstream>

std::string ReadFile(const std::filesystem::path& path)
{
    std::ostringstream bytes;
    bytes << std::ifstream(path, std::ios::binary).rdbuf();
    return std::move(bytes).str();
}
