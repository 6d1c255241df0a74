#pragma once

#include <filesystem>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

/// A value of a data file: a text, a list or a map, which knows where it stands.
struct DataNode
{
    enum class Kind
    {
        None,
        Text,
        List,
        Map
    };

    /// Reads a data file, on any thread; raises ParseError with file and line when it's broken. One that is still held
    /// isn't read again.
    static std::shared_ptr<const DataNode> ReadFile(const std::filesystem::path& path);

    /// Reads a single value, as it would stand in place of the node.
    DataNode Parse(const std::string& text) const;

    /// Whether nothing stands here, or `none`.
    bool IsNone() const { return Is == Kind::None || (Is == Kind::Text && Text == "none"); }

    /// The items of a list, or the node itself: one value stands for a list of one.
    std::span<const DataNode> Each() const { return Is == Kind::List ? std::span(Items) : std::span(this, 1); }

    /// The value of a map under a key, or null.
    const DataNode* Find(std::string_view key) const;

    /// The value of a map under a key, which must be of this kind; an empty node when there is none.
    const DataNode& Get(std::string_view key, Kind kind) const;

    /// Raises ParseError when the node is of another kind.
    void Expect(Kind kind) const;

    /// Raises ParseError with the file and line of the node.
    [[noreturn]] void Fail(const std::string& reason) const;

    Kind Is = Kind::None;
    std::string Text;
    std::vector<DataNode> Items;   ///< of a list, or the values of a map
    std::vector<std::string> Keys; ///< of a map, in the order of the file
    int Line = 0;
    std::shared_ptr<const std::string> File;
};
