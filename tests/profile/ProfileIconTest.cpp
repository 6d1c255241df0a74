#include "core/GameFixture.h"
#include "core/settings/Settings.h"
#include "engine/device/Device.h"
#include "engine/http/HttpFixture.h"
#include "engine/render/Texture.h"
#include "engine/ui/Image.h"
#include "profile/pictures/PictureSlot.h"
#include "profile/pictures/ProfileIconCache.h"
#include "profile/pictures/ProfileIconManager.h"
#include "web/records/Session.h"

using enum ProfileIconState;
using namespace std::chrono_literals;

static Picture Plain(int width, int height)
{
    return {width, height, std::vector<uint8_t>(std::size_t{4} * width * height, 255)};
}

/// Fetches pictures from a server that keeps silent about the players whose ids begin with "slow".
class ProfileIconTest : public GameFixture, protected TestServer
{
protected:
    ProfileIconTest()
    {
        Device::Current().SetDataFolder(m_Folder / "data");
        Settings::SetAppConfig(
            std::make_shared<Models::AppConfig>(Models::AppConfig{.ProfileImageUrl = m_Address + "/{0}"}));
        m_Answer = [this](const httplib::Request& request, httplib::Response& response) {
            if (request.path.starts_with("/slow"))
                m_IsSilent.wait(true);
            const auto file = m_Files.find(request.path.substr(1));
            if (file == m_Files.end())
                return void(response.status = 404);
            m_Downloads += request.method == "GET";
            response.set_header("Last-Modified", m_Changed.ToHttpText());
            response.set_content(file->second, "image/jpeg");
        };
    }

    ~ProfileIconTest() override
    {
        EndSilence();
        Stop();
    }

    void EndSilence()
    {
        m_IsSilent = false;
        m_IsSilent.notify_all();
    }

    static Ref<Image> NewImage() { return SceneObject::Create("Portrait")->Add<Image>(); }
    static std::shared_ptr<ProfileIcon> Ask(const std::string& id)
    {
        return ProfileIconManager::Instance()->GetProfileIcon(id, NewImage());
    }

    /// Runs frames, in which no request times out, until a picture's turn is over.
    static void Await(const ProfileIcon& icon)
    {
        RunFrames(12, 0.1); // the queue may be asleep
        for (int frame = 0; frame < 2000 && icon.State() != Loaded && icon.State() != Error; ++frame)
        {
            Http::DeliverResults(10ms);
            RunFrames(1, 0.001);
        }
    }

    const DateTime m_Changed = DateTime::Parse("2040-05-06T07:08:09").value();
    std::map<std::string, std::string> m_Files;
    std::atomic<int> m_Downloads = 0;

private:
    std::atomic<bool> m_IsSilent = true;
};

TEST_F(ProfileIconTest, ThreeAreFetchedAtATimeAndNoneHoldsUpTheQueueForEver)
{
    std::vector<std::shared_ptr<ProfileIcon>> icons;
    for (int index = 0; index < 10; ++index)
        icons.push_back(Ask(Format("slow{0}", index)));
    const auto count = [&](ProfileIconState state) { return std::ranges::count(icons, state, &ProfileIcon::State); };
    RunFrames(20, 0.1);
    EXPECT_EQ(count(CheckingTimestamp), 3);

    for (float seconds = 0; seconds < Settings::Global()->ClientAPITimeout + 1; seconds += 0.1f)
    {
        Http::DeliverResults();
        RunFrames(1, 0.1);
    }
    EXPECT_EQ(count(Loaded), 3);
    EXPECT_EQ(count(CheckingTimestamp), 3);

    ProfileIconManager::Instance()->ClearQueue();
    EXPECT_EQ(Ask("slow5"), icons[5]);
    const auto again = Ask("slow9");
    EXPECT_NE(again, icons[9]);
    EndSilence();
    Await(*again);
    EXPECT_EQ(again->State(), Loaded);
    EXPECT_EQ(count(NotDownloaded), 4);
}

TEST_F(ProfileIconTest, ALargePictureIsScaledDownAndABadOneLeavesWhatWasKept)
{
    const auto whole = Plain(64, 64).ToJpeg(90);
    m_Files = {{"large", Plain(2048, 512).ToPng()},
               {"thread", Plain(1, 4000).ToPng()},
               {"huge", Plain(20000, 1).ToPng()},
               {"cut", whole.substr(0, whole.size() - 40)},
               {"page", "<html>"}};
    const struct
    {
        std::string Id;
        ProfileIconState State;
        glm::vec2 Size;
    } cases[] = {{"large", Loaded, {256, 64}}, {"thread", Loaded, {1, 256}}, {"huge", Error, {8, 8}},
                 {"cut", Error, {8, 8}},       {"page", Error, {8, 8}},      {"../absent", Loaded, {8, 8}}};
    for (const auto& [id, state, size] : cases)
    {
        ProfileIconCache::Write(id, Plain(8, 8), m_Changed.AddSeconds(-1));
        const auto icon = Ask(id);
        Await(*icon);
        EXPECT_EQ(icon->State(), state) << id;
        EXPECT_EQ(icon->Icon()->Size, size) << id;
        EXPECT_EQ(ProfileIcon(id).Icon()->Size, size) << id;
    }
    EXPECT_EQ(TakeLog(LogType::Warning).size(), 3u);
}

TEST_F(ProfileIconTest, AKeptPictureTravelsOnlyWhenItIsAskedForAnew)
{
    m_Files = {{"runa", Plain(16, 16).ToPng()}};
    ProfileIconCache::Write("runa", Plain(8, 8), m_Changed);
    const auto icon = Ask("runa");
    Await(*icon);
    EXPECT_EQ(m_Downloads, 0);

    PictureSlot slot;
    const auto image = NewImage();
    slot.Show("runa", image);
    slot.Refresh();
    slot.Show("wolf", image); // before it has come
    Await(*icon);
    EXPECT_EQ(icon->Icon()->Size, glm::vec2(16));
    EXPECT_FALSE(image->Picture());

    std::ofstream(Device::Current().DataFolder / "pictures/profile_icon_runa") << m_Changed.ToText() << "\nnoise";
    const auto damaged = std::make_shared<ProfileIcon>("runa");
    damaged->Download(false);
    Await(*damaged);
    EXPECT_EQ(m_Downloads, 2);
}

TEST_F(ProfileIconTest, TheOldestOfTooManyKeptPicturesMakesRoom)
{
    const auto folder = Device::Current().DataFolder / "pictures";
    ProfileIconCache::Write("first", Plain(8, 8), m_Changed);
    last_write_time(folder / "profile_icon_first", std::filesystem::file_time_type::clock::now() - 1h);
    for (std::size_t index = 1; index < ProfileIconCache::MOST_PICTURES; ++index)
        std::ofstream(folder / Format("profile_icon_{0}", index));

    ProfileIconCache::Write("1", Plain(8, 8), m_Changed);
    EXPECT_TRUE(ProfileIconCache::Read("first"));
    ProfileIconCache::Write("last", Plain(8, 8), m_Changed);
    EXPECT_FALSE(ProfileIconCache::Read("first"));
}
