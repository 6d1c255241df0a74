#include "core/settings/PlayerPrefsUtil.h"

#include "engine/device/Device.h"
#include "engine/scene/SceneFixture.h"

using Prefs = PlayerPrefsUtil;

/// A record that is kept.
struct Meeting
{
    std::string Name = "nobody";
    std::optional<std::string> Clan;

    bool operator==(const Meeting&) const = default;
    DESCRIBE(Meeting, Name, Clan)
};

class PlayerPrefsUtilTest : public SceneFixture
{
protected:
    PlayerPrefsUtilTest() { m_Device.SetDataFolder(m_Folder); }

    /// What the device would know after a crash.
    KeyValueStore Saved() const { return KeyValueStore(m_Folder); }

    Device& m_Device = Device::Current();
};

TEST_F(PlayerPrefsUtilTest, ValuesStandBehindThePlatformsPrefix)
{
    EXPECT_EQ(Prefs::GetInt("TargetFrameRate", 30), 30);
    Prefs::SetInt("TargetFrameRate", 60);
    EXPECT_EQ(Prefs::GetInt("TargetFrameRate", 30), 60);
    EXPECT_EQ(m_Device.Storage.GetInteger("android_TargetFrameRate"), 60);
    Prefs::SetFloat("Volume", 0.5f);
    EXPECT_EQ(Prefs::GetFloat("Volume"), 0.5f);
    EXPECT_EQ(Prefs::GetString("Volume", "other kind"), "other kind");

    m_Device.Platform = PlatformKind::IPhonePlayer;
    EXPECT_EQ(Prefs::PlatformPrefix(), "iphoneplayer");
    EXPECT_FALSE(Prefs::HasKey("Volume"));
    m_Device.Platform = PlatformKind::WindowsPlayer;
    EXPECT_EQ(Prefs::PlatformPrefix(), "windowsplayer/" + m_Folder.string());
}

TEST_F(PlayerPrefsUtilTest, ABoolIsAWholeNumber)
{
    EXPECT_TRUE(Prefs::GetBool("Music", true));
    Prefs::SetBool("Music", false);
    EXPECT_FALSE(Prefs::GetBool("Music", true));
    Prefs::SetInt("Music", 5);
    EXPECT_TRUE(Prefs::GetBool("Music"));
    Prefs::DeleteKey("Music");
    EXPECT_FALSE(Prefs::HasKey("Music"));
}

TEST_F(PlayerPrefsUtilTest, AKeyWithThePrefixIsRefused)
{
    m_Device.Storage.SetText("android_android_name", "x");
    Prefs::SetString("android_name", "y");
    Prefs::DeleteKey("android_name");
    EXPECT_EQ(Prefs::GetString("android_name", "default"), "default");
    EXPECT_FALSE(Prefs::HasKey("android_name"));
    EXPECT_EQ(m_Device.Storage.GetText("android_android_name"), "x");
    const auto errors = TakeLog(LogType::Error);
    ASSERT_EQ(errors.size(), 4u);
    EXPECT_EQ(errors[0], "Trying to retrieve platform specific key android_name which has already been formatted with "
                         "the platform prefix android!");
}

TEST_F(PlayerPrefsUtilTest, OnlyBytesAreSavedAtOnce)
{
    const std::vector<uint8_t> bytes{0, 255, 7};
    Prefs::SetString("Name", "Zoë");
    EXPECT_FALSE(Saved().Has("android_Name"));
    Prefs::SetBytes("Picture", bytes);
    EXPECT_EQ(Saved().GetText("android_Picture"), "AP8H");
    EXPECT_EQ(Saved().GetText("android_Name"), "Zoë");

    Prefs::SetBytes("Picture", {});
    EXPECT_EQ(Prefs::GetBytes("Picture"), bytes);
    EXPECT_FALSE(Prefs::GetBytes("Other"));
}

TEST_F(PlayerPrefsUtilTest, DatesAreTheBytesOfTheirTicks)
{
    const DateTime date(0x0102030405060708);
    EXPECT_EQ(Prefs::GetDateTime("Seen", date), date);
    Prefs::SetDateTime("Seen", date);
    EXPECT_EQ(Prefs::GetDateTime("Seen"), date);
    EXPECT_EQ(Prefs::GetBytes("Seen"), (std::vector<uint8_t>{8, 7, 6, 5, 4, 3, 2, 1}));

    Prefs::SetBytes("Seen", std::vector<uint8_t>{1, 2});
    EXPECT_THROW(Prefs::GetDateTime("Seen"), ParseError);
}

TEST_F(PlayerPrefsUtilTest, CollectionsComeBackAsTheyWere)
{
    const std::vector<Meeting> meetings{{"Zoë", "clan"}, {"龍", ""}, {"", {}}};
    const std::map<std::string, bool> hints{{"a", true}, {"b", false}};
    Prefs::SetList("Meetings", meetings);
    Prefs::SetDictionary("Hints", hints);
    Prefs::SetList("Broken", std::vector<std::string>{"a\xFF"});
    m_Device.SetDataFolder(m_Folder);
    EXPECT_EQ(Prefs::GetList<Meeting>("Meetings"), meetings);
    EXPECT_EQ((Prefs::GetDictionary<std::string, bool>("Hints")), hints);
    EXPECT_EQ(Prefs::GetList<std::string>("Broken"), std::vector<std::string>{"a\uFFFD"});

    Prefs::SetList("Meetings", std::vector<Meeting>());
    EXPECT_EQ(Prefs::GetList<Meeting>("Meetings"), meetings);
    EXPECT_TRUE(Prefs::GetList<Meeting>("Other").empty());
}

TEST_F(PlayerPrefsUtilTest, ACircularBufferKeepsItsCapacity)
{
    CircularBuffer<int> buffer(3);
    for (int i = 0; i < 5; ++i)
        buffer.Add(i);
    Prefs::SetCircularBuffer("Rounds", buffer);
    auto stored = Prefs::GetCircularBuffer<int>("Rounds");
    EXPECT_EQ(stored.Capacity(), 3);
    stored.Add(5);
    EXPECT_EQ(stored.Count(), 3);
    EXPECT_EQ(stored[0], 3);

    Prefs::SetCircularBuffer("Rounds", CircularBuffer<int>(7));
    EXPECT_EQ(Prefs::GetCircularBuffer<int>("Rounds").Capacity(), 7);
    EXPECT_EQ(Prefs::GetCircularBuffer<int>("Other").Capacity(), 100);
}

TEST_F(PlayerPrefsUtilTest, UnreadableCollectionsAreEmptyAndReportedOnce)
{
    Prefs::SetDictionary("Hints", std::map<std::string, bool>{{"a", true}});
    Prefs::SetList("Rounds", std::vector<int>{1});
    Prefs::SetString("Text", "no Base64!");
    Prefs::SetBytes("Cut", std::vector<uint8_t>{'[', '1', ',', '2'});
    EXPECT_TRUE(Prefs::GetList<int>("Hints").empty());
    EXPECT_TRUE((Prefs::GetDictionary<std::string, std::string>("Hints").empty()));
    EXPECT_EQ(Prefs::GetCircularBuffer<int>("Rounds", 5).Capacity(), 5);
    EXPECT_TRUE(Prefs::GetList<int>("Text").empty());
    EXPECT_TRUE(Prefs::GetList<int>("Cut").empty());
    EXPECT_THROW(Prefs::ByteArrayToObject<int>("Hints"), ParseError);

    const auto lines = TakeLog(LogType::Log);
    ASSERT_EQ(lines.size(), 5u);
    EXPECT_TRUE(lines[0].starts_with("(this message is harmless) Error in deserializing list type int.\n")) << lines[0];
    EXPECT_TRUE(lines[3].starts_with("(This message is harmless)")) << lines[3];
    EXPECT_TRUE(Prefs::HasKey("Hints"));
}

TEST_F(PlayerPrefsUtilTest, AListOfAnotherRecordIsNoneAndAPictureComesBack)
{
    Prefs::SetList("Places", std::vector<glm::vec3>{{1, 2, 3}});
    EXPECT_TRUE(Prefs::GetList<Colour>("Places").empty());

    const auto picture = Picture::Decode(*DataFile("assets/pictures/backdrop", "lights_low.png").Read());
    Prefs::SetTexture("Sky", *picture);
    EXPECT_TRUE(Prefs::GetTexture("Sky")->Pixels == picture->Pixels);
    EXPECT_FALSE(Prefs::GetTexture("Places"));
}

TEST_F(PlayerPrefsUtilTest, AnUnreadableRecordIsReplacedByANewOne)
{
    EXPECT_EQ(Prefs::GetSerializableObject<Meeting>("Last"), Meeting());
    EXPECT_FALSE(Prefs::HasKey("Last"));

    Prefs::SetString("Last", "{");
    EXPECT_FALSE(Prefs::TryGetSerializableObject<Meeting>("Last"));
    EXPECT_EQ(Prefs::GetSerializableObject<Meeting>("Last"), Meeting());
    const auto lines = TakeLog(LogType::Log);
    ASSERT_EQ(lines.size(), 2u);
    EXPECT_TRUE(lines[1].starts_with("[GetSerializableObject] error in deserializing json serializable object type "
                                     "Meeting at key Last.\n"))
        << lines[1];
    EXPECT_EQ(Prefs::GetString("Last"), R"({"Name":"nobody","Clan":""})");

    Prefs::SetString("Last", "{");
    EXPECT_EQ(Prefs::GetSerializableObjectFullJson<Meeting>("Last"), Meeting());
    EXPECT_EQ(Prefs::GetString("Last"), R"({"Name":"nobody","Clan":null})");
    EXPECT_EQ(Prefs::TryGetSerializableObject<Meeting>("Last"), Meeting());
    EXPECT_EQ(TakeLog(LogType::Log).size(), 1u);
}
