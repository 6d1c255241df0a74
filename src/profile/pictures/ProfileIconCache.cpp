/*
 * Keeps pictures on the device and limits their number. Write removes the player's old file, makes
 * room and then writes the new one, while Read needs both a valid time and a picture that can be
 * decoded.
 */
#include "profile/pictures/ProfileIconCache.h"

#include "engine/device/DataFile.h"
#include "engine/device/Device.h"
#include "engine/http/PercentEncoding.h"

#include <algorithm>
#include <fstream>

namespace fs = std::filesystem;

// After a change of prefix, older files are no longer found by id, though MakeRoom still counts
// them.
static constexpr auto PROFILE_ICON_PREFIX = "profile_icon_";
static constexpr int JPEG_QUALITY = 85;

/// Where the files are; empty while nothing is kept. Each holds a line with the time, and then the JPEG.
static fs::path Folder()
{
    const auto& data = Device::Current().DataFolder;
    return data.empty() ? data : data / "pictures";
}

static std::string NameOf(const std::string& playerId)
{
    // The id is encoded because it becomes part of a file name, where a slash would lead into
    // another folder.
    return PROFILE_ICON_PREFIX + PercentEncode(playerId);
}

static void MakeRoom()
{
    // With an error_code, these calls don't throw, and a folder that doesn't exist yet simply
    // yields no files.
    std::error_code ignored;
    // The time is first in the pair, so min compares by it and looks at the path only for ties.
    std::vector<std::pair<fs::file_time_type, fs::path>> files;
    for (const auto& file : fs::directory_iterator(Folder(), ignored))
        files.emplace_back(file.last_write_time(ignored), file.path());
    // One removal is enough, as a Write adds one file: 500 become 499, and then 500 again.
    if (files.size() >= ProfileIconCache::MOST_PICTURES)
        fs::remove(std::ranges::min(files).second, ignored);
}

std::optional<ProfileIconCache::Entry> ProfileIconCache::Read(const std::string& playerId)
{
    if (Folder().empty())
        return {};

    // Binary mode keeps the bytes of the JPEG from being translated as text.
    std::ifstream file(Folder() / NameOf(playerId), std::ios::binary);
    std::string time;
    // This takes the line break too, so the iterator below starts at the first byte of the JPEG.
    std::getline(file, time);
    const auto timeStamp = DateTime::Parse(time);
    auto picture = timeStamp ? Picture::Decode(std::string(std::istreambuf_iterator(file), {})) : std::nullopt;
    if (!picture)
        return {};
    return Entry{std::move(*picture), *timeStamp};
}

void ProfileIconCache::Write(const std::string& playerId, const Picture& picture, DateTime timeStamp)
{
    Remove(playerId); // so that no other goes for it
    MakeRoom();
    DataFile(Folder(), NameOf(playerId)).Write(timeStamp.ToText() + '\n' + picture.ToJpeg(JPEG_QUALITY));
}

void ProfileIconCache::Remove(const std::string& playerId)
{
    std::error_code ignored;
    if (!Folder().empty())
        fs::remove(Folder() / NameOf(playerId), ignored);
}
