#include "engine/device/DataFile.h"

#include "engine/base/Clock.h"
#include "engine/base/Errors.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/base/Utf.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

std::string Storable(std::string_view text)
{
    return FromUtf16(ToUtf16(text));
}

DataFile::DataFile(const std::filesystem::path& folder, std::string_view name)
    : m_Path(folder.empty() ? folder : folder / name)
{
}

std::optional<std::string> DataFile::Read() const
{
    const int file = open(m_Path.c_str(), O_RDONLY);
    if (file < 0 && (errno == ENOENT || errno == ENOTDIR))
        return {};
    std::string content;
    std::array<char, BUFSIZ> piece;
    ssize_t count = -1;
    while (file >= 0 && (count = read(file, piece.data(), piece.size())) > 0)
        content.append(piece.data(), count);
    const std::error_code error(count < 0 ? errno : 0, std::generic_category());
    close(file);
    if (error)
        throw InvalidOperation(Format("{0} can't be read: {1}", m_Path.string(), error.message()));
    return content;
}

bool DataFile::Write(std::string_view content)
{
    return Save(content, std::rename);
}

void DataFile::Create(std::string_view content)
{
    Save(content, link);
}

void DataFile::PutAside() const
{
    const auto name = m_Path.filename().string();
    const auto newName = Format("{0}.{1}.damaged", name, Clock::UtcTicks());
    std::error_code error;
    std::filesystem::rename(m_Path, m_Path.parent_path() / newName, error);
    Log::Error(name + " is damaged and counts as empty" + (error ? "" : "; it was kept as " + newName));
}

void DataFile::KeepCopy() const
{
    const auto name = m_Path.filename().string();
    const auto newName = Format("{0}.{1}.kept", name, Clock::UtcTicks());
    std::error_code error;
    if (std::filesystem::copy_file(m_Path, m_Path.parent_path() / newName, error))
        Log::Warning(name + " holds what is left of an account; it was kept as " + newName);
}

/// Writes all to the device itself, not only to the system's memory.
static bool WriteThrough(int file, std::string_view content)
{
    while (!content.empty())
    {
        const auto count = write(file, content.data(), content.size());
        if (count < 0)
            return false;
        content.remove_prefix(count);
    }
    return fsync(file) == 0;
}

/// Writes a file beside the old one and then puts it in place.
bool DataFile::Save(std::string_view content, int (*place)(const char* from, const char* to))
{
    if (m_Path.empty())
        return true;
    const auto folder = m_Path.parent_path();
    std::error_code ignored;
    std::filesystem::create_directories(folder, ignored); // without it the next steps fail
    const int lock = open(folder.c_str(), O_RDONLY);
    flock(lock, LOCK_EX); // other processes write to the same file beside

    const auto newPath = m_Path.string() + ".new";
    const int file = open(newPath.c_str(), O_WRONLY | O_CREAT | O_TRUNC, S_IRUSR | S_IWUSR);
    std::error_code error;
    if (file < 0 || !WriteThrough(file, content) || place(newPath.c_str(), m_Path.c_str()) != 0)
        error.assign(errno, std::generic_category());
    unlink(newPath.c_str());
    close(file);
    close(lock);

    const bool isSaved = !error || error == std::errc::file_exists; // the one that Create leaves alone
    if (!isSaved && !m_HasFailed)
        Log::Error(Format("{0} can't be saved: {1}", m_Path.filename().string(), error.message()));
    m_HasFailed = !isSaved;
    return isSaved;
}
