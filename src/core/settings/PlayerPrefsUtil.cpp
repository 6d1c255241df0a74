#include "core/settings/PlayerPrefsUtil.h"

#include "engine/base/Base64.h"
#include "engine/base/Utf.h"
#include "engine/device/Device.h"

#include <bit>

static_assert(std::endian::native == std::endian::little, "dates are stored so");

using DateBytes = std::array<uint8_t, sizeof(DateTime::Ticks)>;

static KeyValueStore& Storage()
{
    return Device::Current().Storage;
}

/// The key by which the device knows a value; none for a refused key.
static std::optional<std::string> GetPlatformSpecificKey(const std::string& key)
{
    const auto prefix = PlayerPrefsUtil::PlatformPrefix();
    if (key.find(prefix) == std::string::npos)
        return prefix + "_" + key;
    Log::Error(Format("Trying to retrieve platform specific key {0} which has already been formatted with the platform "
                      "prefix {1}!",
                      key, prefix));
    return {};
}

std::string PlayerPrefsUtil::PlatformPrefix()
{
    const auto& device = Device::Current();
    const auto name = ToLower(EnumName(device.Platform));
    const bool isDesktop = device.Platform == PlatformKind::OSXPlayer || device.Platform == PlatformKind::WindowsPlayer;
    return isDesktop ? name + "/" + device.DataFolder.string() : name; // a desktop can have several installations
}

int32_t PlayerPrefsUtil::GetInt(const std::string& key, int32_t defaultValue)
{
    const auto name = GetPlatformSpecificKey(key);
    return name ? Storage().GetInteger(*name, defaultValue) : defaultValue;
}

float PlayerPrefsUtil::GetFloat(const std::string& key, float defaultValue)
{
    const auto name = GetPlatformSpecificKey(key);
    return name ? Storage().GetDecimal(*name, defaultValue) : defaultValue;
}

std::string PlayerPrefsUtil::GetString(const std::string& key, const std::string& defaultValue)
{
    const auto name = GetPlatformSpecificKey(key);
    return name ? Storage().GetText(*name, defaultValue) : defaultValue;
}

bool PlayerPrefsUtil::GetBool(const std::string& key, bool defaultValue)
{
    return GetInt(key, defaultValue) != 0;
}

void PlayerPrefsUtil::SetInt(const std::string& key, int32_t value)
{
    if (const auto name = GetPlatformSpecificKey(key))
        Storage().SetInteger(*name, value);
}

void PlayerPrefsUtil::SetFloat(const std::string& key, float value)
{
    if (const auto name = GetPlatformSpecificKey(key))
        Storage().SetDecimal(*name, value);
}

void PlayerPrefsUtil::SetString(const std::string& key, const std::string& value)
{
    if (const auto name = GetPlatformSpecificKey(key))
        Storage().SetText(*name, value);
}

void PlayerPrefsUtil::SetBool(const std::string& key, bool value)
{
    SetInt(key, value);
}

bool PlayerPrefsUtil::HasKey(const std::string& key)
{
    const auto name = GetPlatformSpecificKey(key);
    return name && Storage().Has(*name);
}

void PlayerPrefsUtil::DeleteKey(const std::string& key)
{
    if (const auto name = GetPlatformSpecificKey(key))
        Storage().Delete(*name);
}

void PlayerPrefsUtil::DeleteAll()
{
    Storage().DeleteAll();
}

void PlayerPrefsUtil::Save()
{
    Storage().Save();
}

void PlayerPrefsUtil::SetBytes(const std::string& key, std::span<const uint8_t> bytes)
{
    if (bytes.empty())
        return;
    SetString(key, ToBase64(bytes));
    Save();
}

std::optional<std::vector<uint8_t>> PlayerPrefsUtil::GetBytes(const std::string& key)
{
    const auto text = GetString(key);
    if (text.empty())
        return {};
    auto bytes = FromBase64(text);
    if (!bytes)
        Log::Info("(This message is harmless)The text under " + key + " is no Base64");
    return bytes;
}

void PlayerPrefsUtil::SetDateTime(const std::string& key, DateTime value)
{
    SetBytes(key, std::bit_cast<DateBytes>(value.Ticks));
}

DateTime PlayerPrefsUtil::GetDateTime(const std::string& key, DateTime defaultValue)
{
    const auto stored = GetBytes(key);
    if (!stored)
        return defaultValue;
    DateBytes bytes;
    if (stored->size() < bytes.size())
        throw ParseError("The bytes under " + key + " are too few for a date");
    std::copy_n(stored->begin(), bytes.size(), bytes.begin());
    return DateTime(std::bit_cast<int64_t>(bytes));
}

void PlayerPrefsUtil::SetTexture(const std::string& key, const Picture& value)
{
    const auto file = value.Pixels.empty() ? std::string() : value.ToPng();
    SetBytes(key, {reinterpret_cast<const uint8_t*>(file.data()), file.size()});
}

std::optional<Picture> PlayerPrefsUtil::GetTexture(const std::string& key)
{
    const auto bytes = GetBytes(key);
    return bytes ? Picture::Decode(std::string(bytes->begin(), bytes->end())) : std::nullopt;
}
