#include "web/login/AuthenticationManager.h"

#include "core/settings/PlayerPrefsUtil.h"
#include "core/start/StartFixture.h"
#include "engine/base/Hash.h"
#include "engine/gui/GuiRecorder.h"
#include "net/client/GameServerManager.h"
#include "web/cache/GameDataManager.h"
#include "web/client/WebApi.h"
#include "web/client/WebClient.h"
#include "web/login/StoredIdentity.h"
#include "web/records/Session.h"

class AuthenticationManagerTest : public StartFixture
{
protected:
    static std::string PassKey() { return Device::Current().Credentials.Get("player_pass_key"); }
};

TEST_F(AuthenticationManagerTest, AGuestReachesTheMenuAndComesBackAsTheSamePlayer)
{
    auto& device = Device::Current();
    device.Social.Initialise.Perform = [&](auto onDone) { device.Social.IsInitialised = true, onDone(); };
    PlayerPrefsUtil::SetString("player_id", "one without a pass key");
    Start("  AttributionKey: key\n");
    ASSERT_TRUE(ReachesMenu());
    const auto id = GameDataManager::PlayerId;
    const auto firstToken = GameDataManager::SessionToken;
    const auto firstKey = PassKey();
    EXPECT_FALSE(GameDataManager::Weapons.empty());
    EXPECT_EQ(GameServerManager::FindClient()->Region, "eu");
    EXPECT_EQ(device.Attribution.SetApplicationId.Calls.at(0), std::tuple("com.velunor.skarnfell"));

    device.SetDataFolder(device.DataFolder); // what wasn't saved is gone
    PlayerPrefsUtil::SetInt("LastLoginViewState", 1);
    AuthenticationManager::Instance()->Relogin();
    EXPECT_TRUE(ProgressModalUIViewController::Instance()->IsViewEnabled());
    ASSERT_TRUE(ReachesMenu());
    EXPECT_EQ(Sent("/sessions", "player_id"), (Texts{"", id}));
    EXPECT_EQ(Sent("/sessions", "auth_hash"), (Texts{"", Sha256(id + firstKey)}));
    EXPECT_EQ(GameDataManager::Player->SessionCount, 2);
    EXPECT_FALSE(PlayerPrefsUtil::HasKey("LastLoginViewState"));
    EXPECT_EQ(device.Social.Initialise.Calls.size(), 1u);
    EXPECT_EQ(device.Social.ReportActivation.Calls.size(), 2u);

    for (const auto& line : m_Log)
    {
        EXPECT_EQ(line.Type, LogType::Log) << line.Text;
        for (const auto& secret :
             {firstToken, GameDataManager::SessionToken, firstKey, PassKey(), Sha256(id + firstKey)})
            EXPECT_EQ(line.Text.find(secret), line.Text.npos) << line.Text;
    }
}

TEST_F(AuthenticationManagerTest, ANewGuestOverwritesNothingThatIsLeftOfAnAccount)
{
    auto& device = Device::Current();
    for (const auto& [lost, left] : {std::pair{"settings.json", "credentials"}, {"credentials", "settings.json"}})
    {
        const auto folder = m_Folder / lost;
        device.SetDataFolder(folder);
        StoredIdentity::Store("veteran", "old key");
        const auto remainder = DataFile(folder, left).Read();
        std::filesystem::remove(folder / lost);
        device.SetDataFolder(folder);
        StoredIdentity::Store("guest", "new key");

        std::vector<std::optional<std::string>> kept;
        for (const auto& file : std::filesystem::directory_iterator(folder))
            if (file.path().extension() == ".kept")
                kept.push_back(DataFile(folder, file.path().filename().string()).Read());
        EXPECT_EQ(kept, std::vector{remainder}) << lost;
    }
}

TEST_F(AuthenticationManagerTest, APassKeyInPlainSightMovesToTheSecrets)
{
    PlayerPrefsUtil::SetString("player_id", "a");
    PlayerPrefsUtil::SetString("player_pass_key", "bc");
    PlayerPrefsUtil::Save();
    EXPECT_EQ(StoredIdentity::TryGetAuthToken(), Sha256("abc"));

    Device::Current().SetDataFolder(Device::Current().DataFolder);
    EXPECT_FALSE(PlayerPrefsUtil::HasKey("player_pass_key"));
    EXPECT_EQ(StoredIdentity::TryGetAuthToken(), Sha256("abc"));
}

TEST_F(AuthenticationManagerTest, EachBadReplyIsToldAndItsStepRepeatedASecondAfterTheButton)
{
    struct Case
    {
        const char* Path;
        std::string Reply;
        std::string Popup; ///< its start
        const char* Repeated;
    };
    const std::string unreadable = "Error logging in.\nSorry, there was an error reading your data from the server.";
    const Case cases[] = {
        {"/status", "<html>", "Failed to deserialize to Velunor.Api.Models.AppConfig", "/status"},
        {"/status", Configuration(R"("status":"ok","chat_cloud_appid":"")"), "App Config Chat Cloud App ID is null.",
         "/status"},
        {"/status", Configuration(R"("status":"OK")"), "App Config Status Type was invalid. (InvalidData)", "/status"},
        {"/status", Configuration(R"("status":"maintenance")"), "The servers are down for maintenance.", "/status"},
        {"/status",
         Configuration(R"("status":"maintenance","status_message":"Soon","status_redirect_url":"https://a")"), "Soon",
         "/status"},
        {"/sessions", R"({"player_id":)", "Failed to deserialize to Velunor.Api.Models.PlayerSession", "/sessions"},
        {"/sessions", R"({"player_id":"a","session_token":"b"})", "Error logging in. PassKey is null.", "/sessions"},
        {"/players", "", "WebRequest reponse was null.\n" + m_Address + "/players/", "/players"},
        {"/players", "{}", unreadable, "/sessions"},
        {"/players", R"({"profile":{}})", unreadable, "/sessions"}};

    Start();
    for (const auto& each : cases)
    {
        Reply(each.Path, each.Reply);
        Pass(0.6); // the rest of the second
        const auto text = ReadPopup();
        EXPECT_TRUE(text.starts_with(each.Popup)) << text;
        EXPECT_EQ(text.find("session_token"), text.npos) << text;

        const auto asked = Sent(each.Repeated).size();
        Reply(each.Path, {});
        Answer();
        Pass(0.4);
        EXPECT_EQ(Sent(each.Repeated).size(), asked) << text;
    }
    EXPECT_TRUE(ReachesMenu());
    EXPECT_EQ(Sent("/status").size(), 6u);
    EXPECT_EQ(Sent("/sessions").size(), 5u);
    EXPECT_EQ(Sent("/services").size(), 1u) << "one report for both unreadable players";
    EXPECT_EQ(Device::Current().OpenAddress.Calls, (std::deque{std::tuple<std::string>("https://a")}));
}

TEST_F(AuthenticationManagerTest, AnOldVersionGoesNoFurtherAndSaysSo)
{
    Reply("/status", Configuration(R"("status":"deprecated","status_redirect_url":"https://store")"));
    Device::Current().Language = SystemLanguage::Spanish;
    Start();
    const std::string text = "Esta versión está desactualizada. Actualiza el juego.";
    EXPECT_EQ(ReadPopup(), text);
    Answer();
    Pass(3);
    EXPECT_EQ(Device::Current().OpenAddress.Calls.at(0), std::tuple("https://store"));
    EXPECT_EQ(Sent("/").size(), 1u);
    EXPECT_EQ(Find<Label>("/UISplashCanvas/Login/Text")->Text(), text);
}

TEST_F(AuthenticationManagerTest, ABannedPlayerIsToldAgainAndAgain)
{
    Start();
    ASSERT_TRUE(ReachesMenu());
    m_Services->Web().Ban(GameDataManager::PlayerId);
    AuthenticationManager::Instance()->Relogin();
    for (int i = 0; i < 2; ++i)
    {
        EXPECT_EQ(ReadPopup(), "Sorry, your account has been banned.");
        Answer();
        EXPECT_FALSE(HasPopup());
        Pass(1);
    }
    EXPECT_EQ(Sent("/players").size(), 1u);
}

TEST_F(AuthenticationManagerTest, ARefusedIdentityIsGivenUpOnlyAfterAWarning)
{
    StoredIdentity::Store("stranger", "key");
    Start();
    const auto refusal = ReadPopup();
    EXPECT_TRUE(refusal.ends_with("/sessions [Status:Unauthorized]")) << refusal;
    Answer("Cancel");
    EXPECT_TRUE(ReadPopup().starts_with("This will clear your saved login credentials."));
    Answer("Cancel");
    EXPECT_EQ(ReadPopup(), refusal);
    EXPECT_EQ(PassKey(), "key");

    Answer("Cancel");
    ReadPopup();
    Answer();
    ASSERT_TRUE(ReachesMenu());
    EXPECT_EQ(Sent("/sessions", "player_id"), (Texts{"stranger", ""}));
    EXPECT_EQ(StoredIdentity::PlayerId(), GameDataManager::PlayerId);
}

TEST_F(AuthenticationManagerTest, ServicesThatGoAwayHalfWayNeverLeaveThePlayerWaiting)
{
    Start();
    AuthenticationManager::OnLoggedIn.Add([&] { m_Services.reset(); });
    ASSERT_TRUE(WaitFor([&] { return !m_Services; }));
    Pass(21);
    EXPECT_TRUE(ReachesMenu()) << "without regions";

    AuthenticationManager::Instance()->Relogin();
    const auto text = ReadPopup();
    EXPECT_TRUE(text.find("/sessions [Status:") != text.npos) << text;
}

TEST_F(AuthenticationManagerTest, TheQuestionOfAFailedLoginGoesWithIt)
{
    Start();
    ASSERT_TRUE(ReachesMenu());
    Reply("/sessions", "null");
    AuthenticationManager::Instance()->Relogin();
    EXPECT_NE(ReadPopup().find("PlayerSession"), std::string::npos);
    Reply("/sessions", {});
    AuthenticationManager::Instance()->Relogin();
    ASSERT_TRUE(ReachesMenu());
    EXPECT_FALSE(HasPopup());
}

TEST_F(AuthenticationManagerTest, ASessionThatEndsElsewhereLeadsToOneQuestionAndANewLogin)
{
    Start();
    ASSERT_TRUE(ReachesMenu());
    bool isElsewhere = false;
    WebClient::GetPlayerSession(StoredIdentity::PlayerId(), StoredIdentity::TryGetAuthToken(),
                                [&](auto) { isElsewhere = true; });
    ASSERT_TRUE(WaitFor([&] { return isElsewhere; }));

    int told = 0;
    const auto token = WebApi::OnSessionEnded.Add([&] { ++told; });
    GameDataManager::UpdatePlayerProfile();
    WebClient::CheckPlayerRegistered(GameDataManager::PlayerId, "asa@example.org");
    ASSERT_TRUE(WaitFor([&] { return told == 2; }));
    WebApi::OnSessionEnded.Remove(token);
    EXPECT_EQ(ReadPopup(), "Your session has ended. You may have logged in on another device.");
    Answer();
    ASSERT_TRUE(ReachesMenu());
    EXPECT_FALSE(HasPopup());
    EXPECT_EQ(Sent("/sessions").size(), 3u);
}

TEST_F(AuthenticationManagerTest, ALoginThatWasOvertakenChangesNothing)
{
    Start();
    ASSERT_TRUE(ReachesMenu());
    std::shared_ptr<Models::PlayerSession> other;
    WebClient::GetPlayerSession("", "", [&](auto session) { other = session; });
    ASSERT_TRUE(WaitFor([&] { return other != nullptr; }));

    AuthenticationManager::Instance()->Relogin();
    AuthenticationManager::Instance()->Relogin(other);
    ASSERT_TRUE(ReachesMenu());
    EXPECT_EQ(GameDataManager::PlayerId, other->PlayerId);
    EXPECT_EQ(PassKey(), other->PassKey);
}

TEST_F(AuthenticationManagerTest, AnErrorCoversTheScreenOnlyDuringTheLogin)
{
    const auto fail = [] {
        Guard(nullptr, [] { throw Error("Broken"); });
        RunFrames(1, 0);
        return GuiRecorder::Texts();
    };
    Start();
    RunFrames(2, 0);
    EXPECT_NE(fail().at(0).find("to the game's support. Important debugging details are below;\n\nError: Broken\n"),
              std::string::npos);
    ASSERT_TRUE(ReachesMenu());
    EXPECT_EQ(fail(), Texts());
}
