#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <map>
#include <set>

namespace
{
/// For each room, the rooms that its files include, each with one file that does.
using Includes = std::map<std::string, std::map<std::string, std::string>>;

Includes ReadIncludes(bool withSources)
{
    constexpr std::string_view DIRECTIVE = "#include \"";
    Includes includes;
    for (const auto& file : std::filesystem::recursive_directory_iterator("src"))
    {
        if (file.path().extension() != ".h" && !withSources)
            continue;
        const auto path = file.path().lexically_relative("src");
        std::ifstream text(file.path());
        for (std::string line; std::getline(text, line);)
            if (line.starts_with(DIRECTIVE))
                includes[path.parent_path()][std::filesystem::path(line.substr(DIRECTIVE.size())).parent_path()] = path;
        includes[path.parent_path()].erase(path.parent_path());
    }
    return includes;
}

/// The files by which one room comes to include another; empty when it doesn't.
std::string FindWay(Includes& includes, const std::string& from, const std::string& to, std::set<std::string>& seen)
{
    for (const auto& [room, file] : includes[from])
        if (room == to)
            return file;
        else if (seen.insert(room).second)
            if (const auto rest = FindWay(includes, room, to, seen); !rest.empty())
                return file + " > " + rest;
    return {};
}
}

TEST(FloorsTest, HeadersIncludeOnlyDownwards)
{
    auto includes = ReadIncludes(false);
    for (const auto& [room, included] : Includes(includes))
    {
        std::set<std::string> seen;
        EXPECT_EQ(FindWay(includes, room, room, seen), "") << room << " stands on itself";
    }
}

TEST(FloorsTest, TheEngineKnowsNothingOfTheGameNorTheGameOfItsServers)
{
    for (const auto& [room, included] : ReadIncludes(true))
        for (const auto& [other, file] : included)
        {
            EXPECT_TRUE(!room.starts_with("engine") || other.starts_with("engine")) << file;
            EXPECT_FALSE(other.starts_with("server")) << file;
        }
}
