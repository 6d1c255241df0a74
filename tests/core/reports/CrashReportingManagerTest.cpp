#include "core/reports/CrashReportingManager.h"

#include "core/start/StartFixture.h"
#include "engine/base/Json.h"
#include "engine/base/Regex.h"
#include "web/cache/GameDataManager.h"
#include "web/client/SlackMessage.h"
#include "web/records/RecordKeys.h"

class CrashReportingManagerTest : public StartFixture
{
protected:
    CrashReportingManagerTest()
    {
        auto& device = Device::Current();
        device.Model = "Slab";
        device.SystemName = "OS 9";
        device.MemoryMegabytes = 2048;
    }

    static CrashReportingManager& Manager() { return *CrashReportingManager::Instance(); }

    static void Crash(const std::string& message)
    {
        Guard(nullptr, [&] { throw Error(message); });
    }

    /// The post with this number, from 1, once it is there.
    SlackMessage ReadPost(std::size_t number)
    {
        EXPECT_TRUE(WaitFor([&] { return Sent("/services").size() >= number; }));
        return ReadWebJson<SlackMessage>(Sent("/services", "payload").at(number - 1), RECORD_KEYS).value();
    }

    /// Fetches the file that the link in a report leads to.
    std::string Follow(const std::string& report) const
    {
        const auto path = Regex("/files/[^|]+").Find(report).value();
        return httplib::Client(m_Api).Get(std::string(path))->body;
    }
};

TEST_F(CrashReportingManagerTest, TheFirstErrorOnAPhoneIsReportedAsItIsButCallsOnNobody)
{
    Reply("/status", "");
    Start();
    ReadPopup();
    Crash("\"a\"\\\n<!channel> & b");
    Crash("second");
    const auto post = ReadPost(1);
    EXPECT_EQ(post.Channel, "#crash_reports");
    EXPECT_TRUE(post.Text.starts_with("`Error: \"a\"\\\n&lt;!channel&gt; &amp; b`\n```")) << post.Text;
    EXPECT_TRUE(post.Text.ends_with("```\n:android: Android (Rev:v1.0.0) (development)\n"
                                    ":bust_in_silhouette: Unknown (Unknown)\n"
                                    ":iphone: Slab/Handheld\n:control_knobs: OS:OS 9, MEM:2048"))
        << post.Text;
    EXPECT_EQ(Manager().CrashReport, post.Text);
}

TEST_F(CrashReportingManagerTest, OnADesktopOnlyWhatIsAskedForIsReported)
{
    Device::Current().Platform = PlatformKind::LinuxPlayer;
    Device::Current().Kind = DeviceKind::Console;
    Start();
    ASSERT_TRUE(ReachesMenu());
    Crash("unheard");
    Manager().ReportCrashToSlack("no trace", "");
    Manager().ReportCrashToSlack("asked", "trace"); // without a display its picture fails
    const auto text = ReadPost(1).Text;
    EXPECT_TRUE(text.starts_with("`asked`\n```trace```\n:question: LinuxPlayer")) << text;
    EXPECT_TRUE(text.ends_with("\n:tv:  Slab/Console\n:control_knobs: OS:OS 9, MEM:2048")) << text;
}

TEST_F(CrashReportingManagerTest, APlayersReportLeadsToWhatHeSaw)
{
    Start({}, true);
    ASSERT_TRUE(ReachesMenu());
    Crash("seen");
    const auto file = Format("{0}-{1}-screenshot.jpg", GameDataManager::PlayerId, DateTime::LocalNow().Ticks);
    const auto text = ReadPost(1).Text;
    EXPECT_TRUE(text.ends_with(Format("\n<{0}/files/screenshots/{1}|{1}>", m_Address, file))) << text;
    EXPECT_EQ(Picture::Decode(Follow(text)).value().Width, 1280);
}

TEST_F(CrashReportingManagerTest, ALogGoesOnceUnderANameThatNobodyGuesses)
{
    Start();
    ASSERT_TRUE(ReachesMenu());
    GameDataManager::Profile()->Name = "<@boss>";
    Log::Warning("Careful");
    Manager().PostLogToSlack();
    Manager().PostLogToSlack();
    EXPECT_TRUE(ProgressModalUIViewController::Instance()->IsViewEnabled());
    EXPECT_EQ(ReadPopup(), "Logs have been sent. Thank you!");
    EXPECT_FALSE(ProgressModalUIViewController::Instance()->IsShown());

    const auto files = Sent("/sign_s3", "file_name");
    ASSERT_EQ(files.size(), 1u);
    EXPECT_TRUE(Regex("^" + GameDataManager::PlayerId + R"(-[0-9a-f]{32}\.txt$)").Matches(files[0])) << files[0];
    const auto post = ReadPost(1);
    EXPECT_EQ(post.Channel, "#log_reports");
    EXPECT_EQ(post.Text, Format(":android: Android (Rev:v1.0.0.1) (development)\n"
                                ":bust_in_silhouette: &lt;@boss&gt; ({0})\n"
                                ":iphone: Slab/Handheld\n:control_knobs: OS:OS 9, MEM:2048\n"
                                "Current Game Room:None\n<{1}/files/logs/{2}.txt|{2}>",
                                GameDataManager::PlayerId, m_Address, ReplaceAll(files[0], ".txt", "")));
    EXPECT_NE(Follow(post.Text).find("\nWARNING " + std::string(60, '-') + "\nCareful\n"), std::string::npos);
}

TEST_F(CrashReportingManagerTest, ALogThatDoesNotArriveIsToldAsAFailure)
{
    Start();
    ASSERT_TRUE(ReachesMenu());
    for (const auto* step : {"/sign_s3", "/files", "/services"})
    {
        m_Services->Web().Fail(step, 500);
        Manager().PostLogToSlack();
        EXPECT_TRUE(ReadPopup().starts_with("Sending Logs Failed\n")) << step;
        Answer();
        EXPECT_FALSE(ProgressModalUIViewController::Instance()->IsShown());
    }
    EXPECT_EQ(Sent("/services").size(), 1u);
}

TEST_F(CrashReportingManagerTest, WithoutAHookNothingLeavesTheDevice)
{
    m_Settings = ReplaceAll(m_Settings, "skarnfell/reports/local", "''");
    Start();
    ASSERT_TRUE(ReachesMenu());
    Crash("unheard");
    Manager().PostLogToSlack();
    EXPECT_EQ(ReadPopup(), "Sending Logs Failed\nNo web hook is set");
    EXPECT_EQ(Sent("/").size(), 3u) << "those of the login";
}
