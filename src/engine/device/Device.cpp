#include "engine/device/Device.h"

#include <sys/utsname.h>
#include <unistd.h>

/// The first that a locale begins with tells its language.
static constexpr std::pair<std::string_view, SystemLanguage> LANGUAGES[] = {
    {"zh_CN", SystemLanguage::ChineseSimplified},
    {"zh_SG", SystemLanguage::ChineseSimplified},
    {"zh_TW", SystemLanguage::ChineseTraditional},
    {"zh_HK", SystemLanguage::ChineseTraditional},
    {"zh", SystemLanguage::Chinese},
    {"pt", SystemLanguage::Portuguese},
    {"es", SystemLanguage::Spanish},
};

static SystemLanguage FindLanguage()
{
    std::string_view locale;
    for (const auto* variable : {"LC_ALL", "LC_MESSAGES", "LANG"})
        if (const char* value = std::getenv(variable); value && locale.empty())
            locale = value;
    const auto* found = std::ranges::find_if(LANGUAGES, [&](auto& each) { return locale.starts_with(each.first); });
    return found == std::end(LANGUAGES) ? SystemLanguage::Other : found->second;
}

static std::string DescribeSystem()
{
    utsname system{};
    uname(&system);
    return std::string(system.sysname) + " " + system.release + " " + system.machine;
}

Device::Device()
    : Language(FindLanguage())
    , SystemName(DescribeSystem())
    , MemoryMegabytes(static_cast<int>((sysconf(_SC_PHYS_PAGES) * sysconf(_SC_PAGESIZE)) >> 20))
{
}

Device& Device::Current()
{
    static Device device;
    return device;
}

void Device::SetDataFolder(std::filesystem::path folder)
{
    DataFolder = std::move(folder);
    Storage = KeyValueStore(DataFolder);
    Credentials = CredentialStore(DataFolder);
}

bool Device::IsPhone() const
{
    return !IsEditor && (Platform == PlatformKind::Android || Platform == PlatformKind::IPhonePlayer);
}
