#include "engine/device/Device.h"
#include "engine/render/Texture.h"
#include "engine/ui/Image.h"
#include "engine/ui/InputField.h"
#include "journeys/Journey.h"
#include "menus/dock/DockNavUIViewController.h"
#include "profile/account/AccountUIViewController.h"
#include "profile/account/ChooseNameUIViewController.h"
#include "profile/career/CareerUIViewController.h"
#include "profile/leaderboards/LeaderboardUIViewController.h"
#include "profile/pictures/ProfileIconCache.h"
#include "profile/pictures/ProfileIcon.h"
#include "ui/modals/TextInputModalUIViewController.h"
#include "ui/widgets/DynamicScrollRect.h"
#include "web/cache/GameDataManager.h"
#include "web/client/WebClient.h"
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

    // The device keeps it; a damaged copy is fetched again.
    const auto& id = GameDataManager::PlayerId;
    EXPECT_TRUE(ProfileIcon(id).Icon());
    std::ofstream(Device::Current().DataFolder / "pictures" / ("profile_icon_" + id)) << "2026-01-01T00:00:00\nnoise";
    const auto icon = std::make_shared<ProfileIcon>(id);
    EXPECT_FALSE(icon->Icon());
    icon->Download(false);
    Until("the download", [&] { return icon->State() == ProfileIconState::Loaded; });
    EXPECT_EQ(ProfileIconCache::Read(id).value().Image.Width, 256);
}

TEST_F(ProfileJourney, AnAddressIsLinkedAndConfirmedAndStaysOutOfTheLog)
{
    Begin();
    OpenAccount();
    Tap("mainmenu.account.enter_email");
    Answer("asa@example.museum");
    Play(0.5);
    EXPECT_TRUE(TextInputModalUIViewController::Instance()->IsViewEnabled());
    Answer("asa@example.org");
    PlaceOf("mainmenu.account.verify_email");
    Photograph("verify");

    GameManager::Instance()->OnSessionTimedOut(600); // he was reading his mail
    Tap("mainmenu.account.verify_email");
    Until("the new login", [] { return GameDataManager::Player->Email == "asa@example.org"; });
    SeeMenu();
    OpenAccount();
    See("Logged in as asa@example.org");
    Tap("window.career.change_name");
    Answer("Astrid");
    Until("the new name", [] { return GameDataManager::PlayerName() == "Astrid"; });
    Tap("mainmenu.account.forum");
    Until("the forum", [] { return !Device::Current().OpenAddress.Calls.empty(); });
    EXPECT_TRUE(std::get<0>(Device::Current().OpenAddress.Calls.back()).ends_with(GameDataManager::SessionToken));
    Play(0.5);
    Photograph("account");

    Tap("mainmenu.account.switch");
    Tap("mainmenu.account.enter_email");
    Answer("asa@example.org");
    See("You are already logged in as asa@example.org.");
    for (const auto& message : m_Log)
        for (const auto& secret : {std::string("asa@"), GameDataManager::SessionToken})
            EXPECT_EQ(message.Text.find(secret), std::string::npos) << message.Text;
}

TEST_F(ProfileJourney, AnUnknownAddressMayGetAnAccountOrBeTurnedAway)
{
    Begin();
    OpenAccount();
    const auto check = "/accounts/" + GameDataManager::PlayerId;
    Reply(check, R"({"account_status":"AccountEmailNotAllowed"})");
    Tap("mainmenu.account.enter_email");
    Answer("asa@example.org");
    See("asa@example.org isn't admitted to the game. Please try another address.");

    Reply(check, R"({"account_status":"accountalreadylinked"})");
    Tap("mainmenu.account.enter_email");
    Answer("asa@example.org");
    Tap("mainmenu.account.create");
    See("No account could be created for asa@example.org.");
    Tap("global.ok");
    See("mainmenu.account.enter_email.text");
}

TEST_F(ProfileJourney, AnotherPlayersCareerOffersHisLoadoutAndAReport)
{
    Begin();
    const auto other = AddPlayer();
    OpenCareer(AddPlayer());
    OpenCareer(other); // while the first is on its way
    See(*Stored(other).Profile->Name);

    const auto weapon = GameDataManager::InventoryWeapons.At("northwind");
    weapon->Level = 3;
    GameDataManager::Loadout()->PrimaryWeapon = Models::LoadoutWeapon::None();
    m_Services->Web().Fail("/loadouts", 500);
    Tap("window.career.copy_loadout");
    See("window.career.notif_inventory.error");
    EXPECT_TRUE(GameDataManager::Loadout()->PrimaryWeapon->IsNullOrEmpty());

    m_Services->Web().Fail("/loadouts", 0);
    OpenCareer(other);
    Tap("window.career.copy_loadout");
    See("window.career.notif_inventory.ok");
    EXPECT_EQ(GameDataManager::Loadout()->PrimaryWeapon, weapon);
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

TEST_F(ProfileJourney, TheLeaderboardsRankThoseWhoHavePlayed)
{
    Begin();
    const auto other = AddPlayer();
    const auto page = LeaderboardUIViewController::Instance();
    GameDataManager::Profile()->Medals = 399;
    DockNavUIViewController::Instance()->OpenView(page);
    See("mainmenu.leaderboards.league_locked");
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
}
