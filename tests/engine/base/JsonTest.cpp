#include "engine/base/Json.h"

#include "engine/base/DateTime.h"
#include "engine/base/Log.h"
#include "engine/base/OrderedMap.h"

#include <gtest/gtest.h>

enum class Mood : uint8_t
{
    Calm,
    Angry = 5
};
ENUMERATION(Mood, Calm, Angry)

struct Team
{
    std::optional<std::string> Id;
    int32_t MedalsRequired = 0;
    DESCRIBE(Team, Id, MedalsRequired)
};

struct Duellist
{
    std::optional<std::string> Name;
    int32_t Level = 0;
    uint32_t TDMGames = 0;
    int16_t KillsInTDM = 0;
    float XPos = 0;
    bool IsBeta = false;
    Mood AIMood = Mood::Calm;
    DateTime LastSeen;
    glm::vec3 Position;
    std::optional<Team> Clan;
    DESCRIBE(Duellist, Name, Level, TDMGames, KillsInTDM, XPos, IsBeta, AIMood, LastSeen, Position, Clan)
};

struct Hero : Duellist
{
    std::vector<int32_t> Range;
    std::vector<Team> Friends;
    std::shared_ptr<Team> Rival;
    OrderedMap<std::string, int32_t> Scores;
    std::map<Mood, Team> Teams;
    std::map<int16_t, bool> Days;
    DESCRIBE_AFTER(Duellist, Hero, Range, Friends, Rival, Scores, Teams, Days)
};

static const JsonKeys KEYS{{{"Duellist", "Clan", "clan_info"}, {"Team", "MedalsRequired", "medal_limit"}}};

static constexpr std::string_view HERO =
    R"({"name":"Zoë \"Z\" 龍","level":-7,"tdm_games":4000000000,"kills_in_tdm":12,"x_pos":0.1,"is_beta":true,)"
    R"("ai_mood":"Angry","last_seen":"2019-01-05T13:45:10","position":{"x":1,"y":-2.5,"z":1e-07},)"
    R"("clan_info":{"id":"c1","medal_limit":300},"range":[3,-4],"friends":[{"id":"","medal_limit":0},)"
    R"({"id":null,"medal_limit":1}],"rival":{"id":"r","medal_limit":2},"scores":{"z":1,"a\n":2},)"
    R"("teams":{"Angry":{"id":null,"medal_limit":3}},"days":{"-2":true,"7":false}})";

/// Collects the warnings that reading costs.
class JsonTest : public testing::Test
{
protected:
    ~JsonTest() override { Log::OnMessage.Remove(m_Token); }

    /// Reads a text and gives the one warning that it must cost.
    template <class T> std::string WarningOf(std::string_view text)
    {
        m_Warnings.clear();
        ReadWebJson<T>(text, KEYS);
        EXPECT_EQ(m_Warnings.size(), 1u) << text;
        return m_Warnings.empty() ? "" : m_Warnings[0];
    }

    std::vector<std::string> m_Warnings;

private:
    ListenerToken m_Token = Log::OnMessage.Add([this](const LogMessage& message) {
        EXPECT_EQ(message.Type, LogType::Warning);
        m_Warnings.push_back(message.Text);
    });
};

TEST_F(JsonTest, ReadsAndWritesRecordsOfTheWeb)
{
    const auto hero = ReadWebJson<Hero>(HERO, KEYS);
    ASSERT_TRUE(hero);
    EXPECT_EQ(hero->Name, "Zoë \"Z\" 龍");
    EXPECT_EQ(hero->TDMGames, 4'000'000'000u);
    EXPECT_EQ(hero->XPos, 0.1F);
    EXPECT_EQ(hero->AIMood, Mood::Angry);
    EXPECT_EQ(hero->Position, glm::vec3(1, -2.5, 1e-7));
    EXPECT_EQ(hero->Clan->MedalsRequired, 300);
    EXPECT_EQ(hero->Friends[0].Id, "");
    EXPECT_EQ(hero->Friends[1].Id, std::nullopt);
    EXPECT_EQ(hero->Scores.begin()->first, "z");
    EXPECT_EQ(WriteWebJson(*hero, KEYS), HERO);
    EXPECT_EQ(WriteWebJson(Team(), KEYS), R"({"id":null,"medal_limit":0})");
    EXPECT_EQ(ReadWebJson<Mood>(WriteWebJson(Mood(7), KEYS), KEYS), Mood(7)); // a newer server's, without a name yet
    EXPECT_TRUE(m_Warnings.empty());
}

TEST_F(JsonTest, FindsMembersInAnyOrderAndCase)
{
    const auto duellist = ReadWebJson<Duellist>(
        R"({"clan_info":{"MEDAL_LIMIT":5},"level":3,"Name":"a","ai_mood":5,"x_pos":2,"clan_info":null})", KEYS);
    EXPECT_EQ(duellist->Name, "a");
    EXPECT_EQ(duellist->Level, 3);
    EXPECT_EQ(duellist->AIMood, Mood::Angry);
    EXPECT_FALSE(duellist->Clan);
    EXPECT_TRUE(m_Warnings.empty());
}

TEST_F(JsonTest, SkipsWhatARecordDoesNotKnow)
{
    EXPECT_EQ(WarningOf<Duellist>(R"({"clan":{"id":[{"id":1}],"level":2}})"), "JSON: Duellist has no member \"clan\"");

    EXPECT_EQ(WarningOf<std::vector<Team>>(R"([{"id":"a","new":1},{"id":"b","new":2}])"),
              "JSON: Team has no member \"new\"");

    const auto duellist = ReadWebJson<Duellist>(R"({"clan":[[1,{"level":2}],"x"],"level":3})", KEYS);
    EXPECT_EQ(duellist->Level, 3);
}

TEST_F(JsonTest, KeepsZeroForValuesOfTheWrongForm)
{
    const auto zero = WriteWebJson(Hero(), KEYS);
    for (const auto member : {
             R"("name":5)",
             R"("level":"5")",
             R"("level":2147483648)",
             R"("level":1.5)",
             R"("level":null)",
             R"("tdm_games":-1)",
             R"("kills_in_tdm":32768)",
             R"("x_pos":1e39)",
             R"("x_pos":-1e999)",
             R"("is_beta":1)",
             R"("ai_mood":"Sad")",
             R"("ai_mood":256)",
             R"("last_seen":"5 o'clock")",
             R"("clan_info":[{"id":"c"}])",
             R"("clan_info":5)",
             R"("range":{"0":1})",
             R"("rival":true)",
             R"("days":{"Monday":true})",
             R"("days":{"70000":true})",
             R"("teams":{"Sad":{"id":"s"}})",
         })
    {
        const auto text = std::string("{") + member + "}";
        const auto name = WarningOf<Hero>(text);
        EXPECT_TRUE(name.starts_with("JSON: Hero.") && name.ends_with(" has a value of the wrong form")) << name;
        EXPECT_EQ(WriteWebJson(*ReadWebJson<Hero>(text, KEYS), KEYS), zero) << text;
    }
    EXPECT_EQ(WarningOf<Hero>(R"({"friends":[{"id":"a"},{"id":7}]})"), "JSON: Team.Id has a value of the wrong form");
    EXPECT_EQ(ReadWebJson<Hero>(R"({"range":[1,"2",3]})", KEYS)->Range, std::vector({1, 0, 3}));
    const auto teams = ReadWebJson<std::vector<std::shared_ptr<Team>>>(R"([null,5,{"id":"a"}])", KEYS);
    EXPECT_EQ(teams->size(), 2u);
    EXPECT_EQ(std::ranges::count(*teams, nullptr), 0);
}

TEST_F(JsonTest, ABrokenTextCostsOneWarningAndOddSpellingsNone)
{
    for (const std::string broken : {"\\ud83d", "\\uDE00", "\xC3"})
    {
        const auto text = R"({"name":"a)" + broken + R"(b\\ud83d\ud83d\ude00","level":3})";
        EXPECT_EQ(WarningOf<Hero>(text), "JSON: a text has a broken character");
        EXPECT_EQ(ReadWebJson<Hero>(text, KEYS)->Name, "a\uFFFDb\\ud83d\U0001F600");
    }
    m_Warnings.clear();
    EXPECT_EQ(ReadWebJson<Hero>("\xEF\xBB\xBF{\"range\":[100.0,1e2,-1.0]}", KEYS)->Range, std::vector({100, 100, -1}));
    EXPECT_TRUE(m_Warnings.empty());
}

TEST_F(JsonTest, GivesNoValueForTextsThatHoldNone)
{
    const auto deep = std::string(1'000'000, '[');
    const auto deepMember = R"({"clan":)" + deep;
    for (const std::string_view text : {"", " ", "{", "null", "[]", "5", "true", "{} x", "{}{}", R"({"level":3)",
                                        R"({"level":3,})", "{'level':3}", "<html>", "\"\\ud8\xFF"})
        EXPECT_FALSE(ReadWebJson<Duellist>(text, KEYS)) << text;
    EXPECT_FALSE(ReadWebJson<Duellist>(deep, KEYS));
    EXPECT_FALSE(ReadWebJson<Duellist>(deepMember, KEYS));
    EXPECT_EQ(WarningOf<Duellist>("[]"), "JSON: the text has a value of the wrong form");
}

TEST_F(JsonTest, TakesTextsNumbersListsAndBooleansAlone)
{
    EXPECT_EQ(ReadWebJson<std::string>(R"( "a\u00e9\ud83d\ude00/" )", KEYS), "aé😀/");
    EXPECT_EQ(ReadWebJson<int32_t>("-12", KEYS), -12);
    EXPECT_EQ(ReadWebJson<double>("0.1234567890123456", KEYS), 0.1234567890123456);
    EXPECT_EQ(ReadWebJson<bool>("false\n", KEYS), false);
    EXPECT_EQ(ReadWebJson<std::vector<std::string>>(R"(["a"])", KEYS), std::vector<std::string>{"a"});
    EXPECT_FALSE(ReadWebJson<bool>("\"true\"", KEYS));
    EXPECT_FALSE(ReadWebJson<std::string>("null", KEYS));
    EXPECT_EQ(WriteWebJson(std::string("\x01/\"\n"), KEYS), R"("\u0001/\"\n")");
}

TEST_F(JsonTest, StoresRecordsUnderTheNamesOfTheirMembers)
{
    Duellist duellist;
    duellist.AIMood = Mood::Angry;
    duellist.Clan.emplace().MedalsRequired = 2;
    const auto text = WriteJson(duellist);
    EXPECT_EQ(text, R"({"Name":"","Level":0,"TDMGames":0,"KillsInTDM":0,"XPos":0,"IsBeta":false,"AIMood":5,)"
                    R"("LastSeen":"0001-01-01T00:00:00","Position":{"x":0,"y":0,"z":0},)"
                    R"("Clan":{"Id":"","MedalsRequired":2}})");
    EXPECT_EQ(WriteJson(ReadJson<Duellist>(text)), text);
    EXPECT_EQ(ReadJson<Duellist>(R"({"Gone":[1],"Level":2})").Level, 2);
    EXPECT_EQ(WriteJson(Team(), KEYS), R"({"id":"","medal_limit":0})");

    for (const auto unreadable : {"", "{", "null", "[]", "{} {}", R"({"Level":"2"})"})
        EXPECT_THROW(ReadJson<Duellist>(unreadable), ParseError) << unreadable;
    EXPECT_TRUE(m_Warnings.empty());
}
