#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

/// The text with its broken characters replaced: a single one would make a whole file unreadable.
std::string Storable(std::string_view text);

/// A file that is read and written as a whole: neither a crash nor another process leaves half of it. Only its owner
/// can read it.
class DataFile
{
public:
    /// Names a file; the folder is made with the first one in it. Without a folder nothing is kept.
    DataFile(const std::filesystem::path& folder, std::string_view name);

    /// What it holds; none when it is missing. Raises InvalidOperation when it is there but can't be read.
    std::optional<std::string> Read() const;

    /// Replaces it. When that fails, false comes back, the old one stays, and the log tells it once.
    bool Write(std::string_view content);

    /// Writes it unless there is one already.
    void Create(std::string_view content);

    /// Gives the file another name, since its content is damaged, and reports that.
    void PutAside() const;

    /// Keeps a copy under another name, since what is about to be overwritten may still be needed, and reports that.
    void KeepCopy() const;

private:
    bool Save(std::string_view content, int (*place)(const char* from, const char* to));

    std::filesystem::path m_Path;
    bool m_HasFailed = false;
};
