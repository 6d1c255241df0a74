/*
 * Builds the chat reports of crashes and logs, the log file, and the link to an upload. Both
 * reports embed the lines of DescribeRun, which reads settings, device and player data at the
 * moment of the call, and are escaped only once complete. The log file stays unescaped, and
 * CreateLink escapes its parts itself, because its own angle brackets must survive.
 */
#include "core/reports/ReportTexts.h"

#include "core/settings/Settings.h"
#include "core/util/ExtensionsCollection.h"
#include "engine/base/Utf.h"
#include "engine/device/Device.h"
#include "engine/http/PercentEncoding.h"
#include "net/client/GameServerManager.h"
#include "web/cache/GameDataManager.h"

using ExtensionsCollection::GetValueOrDefault;

static constexpr auto UNKNOWN = "Unknown";
static constexpr auto UNKNOWN_ICON = ":question:";
static constexpr std::size_t RULE_LENGTH = 60;

static const std::map<PlatformKind, std::string> PLATFORM_ICONS = {{PlatformKind::Android, ":android:"},
                                                                   {PlatformKind::IPhonePlayer, ":appleinc:"},
                                                                   {PlatformKind::OSXPlayer, ":appleinc:"},
                                                                   {PlatformKind::WindowsPlayer, ":windows:"}};

static const std::map<DeviceKind, std::string> DEVICE_ICONS = {
    {DeviceKind::Handheld, ":iphone:"}, {DeviceKind::Console, ":tv: "}, {DeviceKind::Desktop, ":desktop_computer: "}};

std::string ReportTexts::Escape(std::string text)
{
    // The ampersand must go first: "<" becomes "&lt;", and a later pass over "&" would turn that
    // into "&amp;lt;".
    for (const auto& [sign, name] : {std::pair("&", "&amp;"), {"<", "&lt;"}, {">", "&gt;"}})
        text = ReplaceAll(std::move(text), sign, name);
    return text;
}

/// The lines that every report has: the build, the player and the device.
static std::string DescribeRun(std::string_view version)
{
    const auto& device = Device::Current();
    const auto& id = GameDataManager::PlayerId;
    const auto profile = GameDataManager::Profile();
    // A platform or device without an icon shows the question mark, and a missing name or empty id
    // reads "Unknown". The last line ends without a line break, so whatever follows has to bring
    // its own.
    return Format("{0} {1} (Rev:v{2}) ({3})\n", GetValueOrDefault(PLATFORM_ICONS, device.Platform, UNKNOWN_ICON),
                  device.Platform, version, Settings::Global()->GitRevision) +
           Format(":bust_in_silhouette: {0} ({1})\n", profile->Name.value_or(UNKNOWN), id.empty() ? UNKNOWN : id) +
           Format("{0} {1}/{2}\n", GetValueOrDefault(DEVICE_ICONS, device.Kind, UNKNOWN_ICON), device.Model,
                  device.Kind) +
           Format(":control_knobs: OS:{0}, MEM:{1}", device.SystemName, device.MemoryMegabytes);
}

// The formats themselves have nothing that must be escaped, so a report is escaped as a whole.

std::string ReportTexts::CreateCrashReport(std::string_view errorMessage, std::string_view stackTrace)
{
    return Escape(Format("`{0}`\n```{1}```\n{2}", errorMessage, stackTrace, DescribeRun(Settings::Global()->Version)));
}

std::string ReportTexts::CreateLogReport()
{
    const auto& build = *Settings::Global();
    const auto client = GameServerManager::FindClient();
    // Without a client, or outside a room, this is null and the report says "None".
    const auto room = client ? client->CurrentRoom() : nullptr;
    // Version "1.2" with build "34" reads "1.2.34" here, while a crash report passes the version
    // alone.
    return Escape(Format("{0}\nCurrent Game Room:{1}", DescribeRun(build.Version + "." + build.BuildNumber),
                         room ? room->Name : "None"));
}

std::string ReportTexts::CreateLogFile()
{
    const std::string rule(RULE_LENGTH, '-');
    std::string text;
    for (const auto& message : GameDataManager::DebugLog)
        text +=
            Format("{0} {1}\n{2}\n{3}\n", ToUpper(EnumName(message.Type)), rule, message.Text, message.Trace.ToText());
    return text;
}

std::string ReportTexts::CreateLink(std::string_view address, std::string_view stem, std::string_view label)
{
    // Append this to a report that is already escaped; another Escape would turn the link's
    // opening "<" into "&lt;".
    return Format("\n<{0}|{1}>", Escape(Format(address, PercentEncode(stem))), Escape(std::string(label)));
}
