#pragma once

#include "engine/device/CredentialStore.h"
#include "engine/device/KeyValueStore.h"
#include "engine/device/PicturePicker.h"
#include "engine/device/Services.h"

enum class PlatformKind
{
    Android,
    IPhonePlayer,
    OSXPlayer,
    WindowsPlayer,
    LinuxPlayer
};
ENUMERATION(PlatformKind, Android, IPhonePlayer, OSXPlayer, WindowsPlayer, LinuxPlayer)

enum class DeviceKind
{
    Unknown,
    Handheld,
    Console,
    Desktop
};
ENUMERATION(DeviceKind, Unknown, Handheld, Console, Desktop)

enum class SystemLanguage
{
    Other,
    Chinese,
    ChineseSimplified,
    ChineseTraditional,
    Portuguese,
    Spanish
};

/// The machine that the game runs on, and all that it offers. A desktop stands for a phone. Tests change what they
/// need.
struct Device
{
    /// Asks the system for its language, description and memory.
    Device();

    /// The device of this run.
    static Device& Current();

    /// Reads what was saved in a folder and saves there from now on; it is made with its first file.
    void SetDataFolder(std::filesystem::path folder);

    /// Whether it is a phone, and not an editor that shows the game as on one.
    bool IsPhone() const;

    PlatformKind Platform = PlatformKind::Android;
    bool IsEditor = false; ///< the game runs inside a tool that edits it
    DeviceKind Kind = DeviceKind::Handheld;
    SystemLanguage Language;
    std::string Model = "Desktop";
    std::string SystemName; ///< the operating system with its version
    int MemoryMegabytes;
    std::filesystem::path DataFolder; ///< empty until it is set; nothing is kept then

    KeyValueStore Storage;
    CredentialStore Credentials;

    PushService Push;
    AnalyticsService Analytics;
    AttributionService Attribution;
    SocialService Social;
    NotificationService Notifications;
    PicturePicker Pictures;
    Operation<void(std::string address)> OpenAddress; ///< in the browser or mail program
};
