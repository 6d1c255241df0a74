/*
 * Checks what Device reports about the machine, how it picks a language, where its stores write,
 * and how its service calls are recorded and passed on. The last two tests cover the hand-over to
 * desktop programs: shell scripts written into m_Folder stand in for those programs and are found
 * through PATH. As those programs run on their own, the tests poll for their results with a time
 * limit.
 */
#include "engine/device/Device.h"

#include "engine/device/Browser.h"
#include "engine/device/PictureDialog.h"
#include "engine/scene/SceneFixture.h"

#include <thread>

using DeviceTest = SceneFixture;

TEST_F(DeviceTest, ADesktopStandsForAPhone)
{
    auto& device = Device::Current();
    EXPECT_TRUE(device.IsPhone());
    EXPECT_EQ(EnumName(device.Platform), "Android");
    EXPECT_GT(device.MemoryMegabytes, 100);
    EXPECT_TRUE(device.SystemName.starts_with("Linux ")) << device.SystemName;

    // The flag is set through the reference and read through a second call of Current, so both
    // must give the same object.
    device.IsEditor = true;
    EXPECT_FALSE(Device::Current().IsPhone());
}

TEST_F(DeviceTest, TheLanguageIsThatOfTheEnvironment)
{
    // Both of these outrank LANG, so they have to go before LANG can decide.
    unsetenv("LC_ALL");
    unsetenv("LC_MESSAGES");
    // An empty locale and C name no language. For Chinese the region picks the script: CN is
    // simplified, HK traditional, and a bare zh stays undecided.
    const std::pair<const char*, SystemLanguage> cases[] = {
        {"", SystemLanguage::Other},
        {"C.UTF-8", SystemLanguage::Other},
        {"pt_BR.UTF-8", SystemLanguage::Portuguese},
        {"es", SystemLanguage::Spanish},
        {"zh", SystemLanguage::Chinese},
        {"zh_CN.GB2312", SystemLanguage::ChineseSimplified},
        {"zh_HK.UTF-8", SystemLanguage::ChineseTraditional},
    };
    for (const auto& [locale, language] : cases)
    {
        setenv("LANG", locale, true);
        EXPECT_EQ(Device().Language, language) << locale;
    }
    // LANG still holds zh_HK.UTF-8 from the last round, so Spanish shows that LC_ALL wins.
    setenv("LC_ALL", "es_MX.UTF-8", true);
    EXPECT_EQ(Device().Language, SystemLanguage::Spanish);
}

TEST_F(DeviceTest, WhatIsSavedGoesToTheDataFolder)
{
    Device device;
    device.Storage.SetText("a", "lost");
    device.Storage.Save();
    EXPECT_FALSE(std::filesystem::exists("settings.json"));

    device.SetDataFolder(m_Folder);
    // Choosing the folder doesn't create it yet; the first write does.
    EXPECT_FALSE(std::filesystem::exists(m_Folder));
    device.Storage.SetText("a", "b");
    device.Storage.Save();
    // Unlike Storage, this needs no Save: Set writes at once, and the next device reads it while
    // this one still lives.
    device.Credentials.Set("c", "d");
    Device next;
    next.SetDataFolder(m_Folder);
    EXPECT_EQ(next.Storage.GetText("a"), "b");
    EXPECT_EQ(next.Credentials.Get("c"), "d");
}

TEST_F(DeviceTest, ServicesKeepTheLatestCallsAndPassThemOn)
{
    auto& analytics = Device::Current().Analytics;
    EXPECT_EQ(analytics.ReportCustom("Match", {{"Mode", "Mayhem"}, {"XP", 5}}), AnalyticsResult::Success);
    EXPECT_EQ(std::get<1>(analytics.ReportCustom.Calls.back()).at("XP"), (std::variant<int32_t, std::string>(5)));

    std::string last;
    analytics.ReportDesign.Perform = [&](const std::string& id) { last = id; };
    for (int i = 0; i < 150; ++i)
        analytics.ReportDesign(std::to_string(i));
    EXPECT_EQ(last, "149");
    // Of the calls 0 to 149 the latest 100 are kept, so the oldest one left is 50. Perform still
    // got the last one, 149.
    EXPECT_EQ(analytics.ReportDesign.Calls.size(), 100u);
    EXPECT_EQ(analytics.ReportDesign.Calls.front(), std::tuple("50"));
}

TEST_F(DeviceTest, OnlyWebAndMailAddressesReachTheBrowserAndNoShell)
{
    const auto opened = m_Folder / "opened";
    // The script notes the number of its arguments and the first of them. An address that a shell
    // had split or expanded would show as a different count or text.
    Write("xdg-open", "#!/bin/sh\nprintf '%s|%s\\n' $# \"$1\" >>" + opened.string());
    std::filesystem::permissions(m_Folder / "xdg-open", std::filesystem::perms(0700));
    setenv("PATH", (m_Folder.string() + ":" + getenv("PATH")).c_str(), true);

    for (const auto* address : {"", "http", "file:///etc/passwd", "--help", "javascript:alert(1)", " https://a"})
        OpenInBrowser(address);
    EXPECT_EQ(TakeLog(LogType::Warning).size(), 6u);

    std::string expected;
    for (const std::string address : {"HTTPS://a/?b=$(id);x&c='\" d", "mailto:help@a?subject=b"})
    {
        OpenInBrowser(address);
        expected += "1|" + address + "\n";
        // The browser call doesn't wait for the script. Waiting up to ten seconds for the full
        // length also keeps the two lines in order.
        for (int i = 0; i < 1000 && (!exists(opened) || file_size(opened) < expected.size()); ++i)
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
    }
    EXPECT_EQ(DataFile(m_Folder, "opened").Read(), expected);
}

TEST_F(DeviceTest, ThePictureComesFromTheDesktopsOwnDialog)
{
    // With only the test's folder on PATH, no dialog program of the machine can be found.
    setenv("PATH", m_Folder.c_str(), true);
    EXPECT_FALSE(PictureDialog().IsAvailable());

    Write("zenity", "#!/bin/sh\necho '/home/asa/a boat.png'\n");
    std::filesystem::permissions(m_Folder / "zenity", std::filesystem::perms::owner_all);
    PictureDialog dialog;
    dialog.Open();
    std::filesystem::path chosen;
    for (int tries = 0; tries < 500 && chosen.empty(); ++tries)
    {
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
        // Deliver calls back only once there is a choice. The path arrives without the line break
        // that echo adds, but with its space.
        dialog.Deliver([&](const auto& file) { chosen = file; });
    }
    EXPECT_EQ(chosen, "/home/asa/a boat.png");
}
