#pragma once

#include <filesystem>
#include <string_view>

/// Keeps a folder for one process, as long as it lasts.
class FolderLock
{
public:
    /// Makes the folder and takes it; raises InvalidOperation, naming the user, when another process has it. Without a
    /// folder nothing is taken.
    FolderLock(const std::filesystem::path& folder, std::string_view user);
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;

private:
    int m_File = -1;
};
