#include "core/text/LocalisationManager.h"
#include "engine/device/Device.h"
#include "engine/render/Texture.h"
#include "engine/ui/Image.h"
#include "engine/ui/InputField.h"
#include "engine/ui/ScrollView.h"
#include "journeys/Journey.h"
#include "menus/dock/DockNavUIViewController.h"
#include "profile/account/AccountUIViewController.h"
#include "profile/account/ChooseNameUIViewController.h"
#include "profile/career/CareerUIViewController.h"
#include "profile/leaderboards/LeaderboardUIViewController.h"
#include "profile/pictures/ProfileIconCache.h"
#include "social/chat/ChatManager.h"
#include "ui/modals/TextInputModalUIViewController.h"
#include "ui/widgets/DynamicScrollRect.h"
#include "web/cache/GameDataManager.h"
#include "web/client/WebClient.h"
#include "web/login/StoredIdentity.h"
#include "web/records/Session.h"

class ProfileJourney : public Journey
{
protected:
    /// Replaces the text in the field of a view, or in that of the modal that asks for one, which is then confirmed.
    static void Write(const Ref<UIView>& view, const std::string& text)
    {
        view->Object().GetBelow<InputField>()->SetText(text);
    }
    void Answer(const std::string& text)
    {
        PlaceOf("global.ok");
        Write(TextInputModalUIViewController::Instance(), text);
        Tap("global.ok");
    }

    /// Has the service make another player, and gives his id.
    std::string AddPlayer()
    {
        std::string id;
        WebClient::GetPlayerSession("", "", [&](const auto& session) { id = session->PlayerId.value_or(""); });
        Until("another player", [&] { return !id.empty(); });
        return id;
    }

    void OpenCareer(const std::string& playerId)
    {
        CareerUIViewController::Instance()->SetPlayerId(playerId);
        CareerUIViewController::Instance()->Open();
    }

    void OpenAccount()
    {
        Tap("TopBar/Player");
        Tap("mainmenu.account.title");
    }

    void Enter(const std::string& email)
    {
        Tap("mainmenu.account.enter_email");
        Answer(email);
    }

    /// Opens the link that the service has logged last, lets the game log in by it, and looks at the account again.
    void Confirm(const std::string& email)
    {
        PlaceOf("mainmenu.account.verify_email");
        const auto mail = std::find_if(m_Log.rbegin(), m_Log.rend(),
                                       [](const auto& line) { return line.Text.starts_with("[WebServer] Mail"); });
        ASSERT_NE(mail, m_Log.rend());
        EXPECT_EQ(httplib::Client(m_Api).Get(mail->Text.substr(mail->Text.find(m_Api) + m_Api.size()))->status, 200);

        Tap("mainmenu.account.verify_email");
        Until("the new login", [&] { return GameDataManager::Player->Email == email; });
        SeeMenu();
        OpenAccount();
        See("Logged in as " + email);
    }

    Models::Player Stored(const std::string& id = GameDataManager::PlayerId)
    {
        return m_Services->Web().FindPlayer(id).value();
    }
};

TEST_F(ProfileJourney, ANewPlayerChoosesAName)
{
    m_KeepsGivenName = false;
    Begin();
    const auto view = ChooseNameUIViewController::Instance();
    const std::pair<std::string, std::string> refused[] = {
        {"Al", "short_name"}, {std::string(19, 'a'), "long_name"}, {"", "short_name"}, {"As#id", "invalid_chars"}};
    for (const auto& [name, hint] : refused)
    {
        Write(view, name);
        See("window.choose_name.hint." + hint);
        EXPECT_FALSE(ScreenReader::PlaceToTouch("global.ok")) << name;
    }
    Photograph("name");

    Write(view, *Stored(AddPlayer()).Profile->Name);
    Tap("global.ok");
    See("window.choose_name.hint.name_taken");
    EXPECT_TRUE(GameDataManager::CanChangeName());

    Write(view, "Åsa Frost");
    m_Services->Web().Fail("/inventories", 500);
    Tap("global.ok");
    Until("the popup", HasPopup); // it says nothing of the name
    m_Services->Web().Fail("/inventories", 0);
    Tap("global.ok");
    Tap("global.ok");
    SeeNo("window.choose_name.title");
    See("Åsa Frost");
    EXPECT_EQ(Stored().Profile->Name, "Åsa Frost");
    EXPECT_FALSE(GameDataManager::CanChangeName());
}

TEST_F(ProfileJourney, APhotoIsScaledAndBecomesThePlayersPicture)
{
    const auto pictures = m_Services->Web().Address() + "/files/profiles/{0}.jpg";
    Reply("/status", Configuration(R"("status":"ok","profile_image_url":")" + pictures + '"'));
    Begin();
    Tap("TopBar/Player");
    Tap("Who/Portrait");
    Tap("mainmenu.account.avatar_upload_camera");
    auto& picker = Device::Current().Pictures;
    EXPECT_EQ(picker.TakePhoto.Calls.size(), 1u);
    See("mainmenu.account.avatar_upload_no_camera");
    Tap("global.ok");

    const auto file = Device::Current().DataFolder / "photo.jpg";
    Picture{1024, 768, std::vector<uint8_t>(1024 * 768 * 4, 200)}.Write(file);
    m_Services->Web().Fail("/sign_s3", 500);
    picker.OnPhotoTaken(file);
    See("mainmenu.account.avatar_upload_failed");
    Tap("global.ok");

    m_Services->Web().Fail("/sign_s3", 0);
    picker.OnPhotoTaken(file);
    const auto shown = CareerUIViewController::Instance()->Object().Find("View/Body/Player/Who/Portrait/Picture");
    Until("the photo",
          [image = shown->Get<Image>()] { return image->Picture() && image->Picture()->Size == glm::vec2(256, 192); });
    Photograph("career");
    EXPECT_EQ(ProfileIconCache::Read(GameDataManager::PlayerId).value().Image.Width, 256);

    auto& profile = *GameDataManager::Profile();
    profile.PrestigeMedals = profile.MayhemGames = profile.DeathsInMayhem = 120;
    for (int kills = 0; const auto& [id, character] : GameDataManager::Characters)
        profile.MayhemKills.push_back(std::make_shared<Models::MayhemKillData>(kills += 7, id));
    CareerUIViewController::Instance()->Refresh();
    for (const float height : {0.55f, 0.0f})
    {
        Play(0.1);
        CareerUIViewController::Instance()->Object().GetBelow<ScrollView>()->SetPosition({0, height});
        Photograph(height > 0 ? "career_middle" : "career_end");
    }
}

TEST_F(ProfileJourney, AnAddressIsLinkedAndConfirmedAndStaysOutOfTheLog)
{
    Begin("  SupportEmail: help@example.org\n");
    OpenAccount();
    Enter("asa@example.museum");
    Play(0.5);
    EXPECT_TRUE(TextInputModalUIViewController::Instance()->IsViewEnabled());
    Answer("asa@example.test");
    See("asa@example.test doesn't have access to the game. Please try another address.");
    Enter("asa@example.org");
    PlaceOf("mainmenu.account.verify_email");
    Photograph("verify");
    Tap("mainmenu.account.verify_email");
    See("mainmenu.account.verify_email.error");
    Tap("global.ok");

    GameManager::Instance()->OnSessionTimedOut(600); // he was reading his mail
    Confirm("asa@example.org");
    Tap("window.career.change_name");
    Answer(*Stored(AddPlayer()).Profile->Name);
    See("[Status:");
    Tap("global.ok");
    Tap("window.career.change_name");
    Answer("Astrid");
    Until("the new name", [] { return GameDataManager::PlayerName() == "Astrid"; });

    const auto& opened = Device::Current().OpenAddress.Calls;
    Tap("mainmenu.account.forum");
    Until("the forum", [&] { return !opened.empty(); });
    EXPECT_TRUE(std::get<0>(opened.back()).ends_with(GameDataManager::SessionToken));
    Play(0.5);
    Photograph("account");

    Tap("mainmenu.account.report_bug");
    See("Logs have been sent. Thank you!");
    Tap("global.ok");
    const auto mail = std::get<0>(opened.back());
    EXPECT_TRUE(mail.starts_with("mailto:help@example.org?subject=A%20bug")) << mail;
    EXPECT_NE(mail.find("Astrid%0APlayerId%3A%20" + GameDataManager::PlayerId), mail.npos) << mail;

    Tap("mainmenu.account.switch");
    Enter("asa@example.org");
    See("You're already logged in as asa@example.org.");
    for (const auto& message : m_Log)
        for (const auto& secret : {std::string("asa@"), GameDataManager::SessionToken})
            EXPECT_EQ(message.Text.find(secret), std::string::npos) << message.Text;
}

TEST_F(ProfileJourney, APlayerMakesASecondAccountAndSwitchesBack)
{
    Begin();
    const auto first = GameDataManager::PlayerId;
    OpenAccount();
    Enter("asa@example.org");
    Confirm("asa@example.org");

    Tap("mainmenu.account.switch");
    Enter("wolf@example.org");
    Reply("/accounts/new", "false");
    Tap("mainmenu.account.create");
    See("Couldn't create an account for wolf@example.org.");
    Tap("global.ok");
    Reply("/accounts/new", {});

    Tap("mainmenu.account.switch");
    Enter("wolf@example.org");
    Tap("mainmenu.account.create");
    Confirm("wolf@example.org");
    EXPECT_NE(GameDataManager::PlayerId, first);

    Tap("mainmenu.account.switch");
    Enter("asa@example.org");
    Confirm("asa@example.org");
    EXPECT_EQ(GameDataManager::PlayerId, first);
    EXPECT_EQ(StoredIdentity::PlayerId(), first);
    Until("the chat", [] { return ChatManager::Instance()->IsConnected(); });
}

TEST_F(ProfileJourney, AnotherPlayersCareerOffersHisLoadoutAndAReport)
{
    Begin();
    const auto other = AddPlayer();
    OpenCareer(AddPlayer());
    OpenCareer(other); // while the first is on its way
    See(*Stored(other).Profile->Name);

    m_Services->Web().Fail("/loadouts", 500);
    Tap("window.career.copy_loadout");
    See("window.career.notif_inventory.error");
    Play(1); // in which the game asks for its own
    GameDataManager::Loadout()->PrimaryWeapon = Models::LoadoutWeapon::None();

    m_Services->Web().Fail("/loadouts", 0);
    OpenCareer(other);
    Tap("window.career.copy_loadout");
    See("window.career.notif_inventory.ok");
    EXPECT_EQ(GameDataManager::Loadout()->PrimaryWeapon, GameDataManager::InventoryWeapons.At("northwind"));
    SeeNo("window.career.notif_inventory.ok");

    Tap("Portrait/Report");
    Photograph("other_career");
    SeeNo("window.career.report_picture", 2.5);
    Tap("Portrait/Report");
    Tap("Portrait/Report");
    Play(1);
    See("Report/Reported");

    Tolerate("Error loading player profile");
    OpenCareer("nobody");
    See("window.career.error_loading");
    Tap("global.ok");
    SeeNo("window.career.title");
}

TEST_F(ProfileJourney, WhoHasLeftAnUnconfirmedAddressIsLoggedInAgainAfterAPause)
{
    Begin();
    OpenAccount();
    Enter("asa@example.org");
    PlaceOf("mainmenu.account.verify_email");
    AccountUIViewController::Instance()->Close();
    Play(1);
    const auto before = GameDataManager::Player;
    GameManager::Instance()->OnSessionTimedOut(600);
    Until("the login", [&] { return GameDataManager::Player != before; });
}

TEST_F(ProfileJourney, TheLeaderboardsRankThoseWhoHavePlayed)
{
    Begin();
    const auto other = AddPlayer();
    const auto page = LeaderboardUIViewController::Instance();
    GameDataManager::Profile()->Medals = 399;
    DockNavUIViewController::Instance()->OpenView(page);
    See("mainmenu.leaderboards.league_locked");
    GameDataManager::Profile()->Medals = 400;
    SeeNo("mainmenu.leaderboards.league_locked", 1);
    Tap("mainmenu.leaderboards.clans");
    See("mainmenu.leaderboards.empty");
    Tap("mainmenu.leaderboards.players");
    Tap("mainmenu.leaderboards.local");
    See(*Stored(other).Profile->Name);
    Photograph("players");
    Tap(*Stored(other).Profile->Name);
    See("window.career.add_friend");
    Tap("Head/Back");

    std::string ranking;
    for (int rank = 1; rank <= 50; ++rank)
        ranking +=
            Format(R"({0}{{"id":"p{1}","name":"Rival {1}","level":9,"medals":{2},"league":"silver","country":"SE"}})",
                   rank == 1 ? "" : ",", rank, 1500 - rank);
    Reply("/leaderboards/all", R"({"league_leaderboard":[)" + ranking + "]}");
    GameDataManager::Profile()->Medals = 1000;
    GameDataManager::IsLeaderboardDirty = true;
    DockNavUIViewController::Instance()->OnOpenIndex(0);
    Play(0.5);
    DockNavUIViewController::Instance()->OpenView(page);
    See("Rival 1");
    Play(0.5);
    Photograph("league");
    page->Object().GetBelow<DynamicScrollRect>()->ScrollToIndex(49);
    See("Rival 50");

    LocalisationManager::Instance()->Load("locale_es");
    DockNavUIViewController::Instance()->LocalizationChanged();
    See("Nivel 9");
}
