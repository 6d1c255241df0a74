#include "engine/device/FolderLock.h"

#include "engine/base/Errors.h"
#include "engine/base/Format.h"

#include <fcntl.h>
#include <sys/file.h>
#include <thread>
#include <unistd.h>

// The last user may still be ending.
static constexpr int TRIES = 15;
static constexpr std::chrono::milliseconds PAUSE(100);

FolderLock::FolderLock(const std::filesystem::path& folder, std::string_view user)
{
    if (folder.empty())
        return;
    std::error_code ignored;
    std::filesystem::create_directories(folder, ignored); // where nothing can be written, nothing is overwritten
    m_File = open((folder / "lock").c_str(), O_RDONLY | O_CREAT | O_CLOEXEC, S_IRUSR | S_IWUSR);
    for (int tries = 1; flock(m_File, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK; ++tries)
    {
        if (tries == TRIES)
        {
            close(m_File);
            throw InvalidOperation(
                Format("The folder {0} is in use by {1}. Give this one a folder of its own", folder.string(), user));
        }
        std::this_thread::sleep_for(PAUSE);
    }
}

FolderLock::~FolderLock()
{
    close(m_File);
}
