#include "avatar/input/GamepadManager.h"
#include "avatar/input/InputManager.h"
#include "core/settings/PerformanceManager.h"
#include "core/settings/PlayerPrefsUtil.h"
#include "core/settings/Settings.h"
#include "core/sound/AudioManager.h"
#include "core/states/MapConfiguration.h"
#include "core/text/LocalisationManager.h"
#include "menus/MenuFixture.h"
#include "server/ServerBooks.h"
#include "web/cache/GameDataManager.h"
#include "web/login/AuthenticationManager.h"

using MenuJourney = MenuFixture;

TEST_F(MenuJourney, QuickPlayMakesARoomInWhichOthersJoinAndLeadsIntoTheirMatch)
{
    SetCountdown(10);
    Begin();
    See("global.league.bronze");
    Photograph("home");
    Tap("mainmenu.quick_play");
    See("Starting in");

    const auto room = Client().CurrentRoom();
    EXPECT_TRUE(room->IsVisible);
    EXPECT_EQ(room->CustomProperties.Get<std::string>(CustomRoomProperties::HostPlayerName),
              GameDataManager::PlayerName());
    EXPECT_GE(room->CustomProperties.Get<GameMode>(CustomRoomProperties::GameMode), GameMode::Elimination);

    const auto& astrid = AddPlayer("Astrid", room->Name);
    auto& leaver = AddPlayer("Björn", room->Name);
    See("3 players found");
    Photograph("matchmaking");

    leaver.Leave();
    SeeNo("Björn");
    See("Astrid");
    const auto map = Client().CurrentRoom()->CustomProperties.Get<std::string>(CustomRoomProperties::MapId);
    See("global.map." + map);

    AwaitPlay();
    EXPECT_EQ(Match().Map->Id, map);
    EXPECT_TRUE(Match().Avatars.Contains(astrid.Number));
}

TEST_F(MenuJourney, TheBrowserFollowsTheRoomsAndLeadsIntoAnothersRoomAndBackAndIntoHerMatch)
{
    SetCountdown(15);
    Begin();
    Tap("mainmenu.multiplayer");
    See("Live matches: 0");
    Tap("mainmenu.play.rooms");
    See("mainmenu.play.no_rooms");
    Photograph("no_rooms");

    AddPlayer("Chloé", "full", GameMode::Infected, 1);
    const auto& astrid = AddPlayer("Astrid", "den");
    See("1/8");
    AddPlayer("Björn", "den");
    See("2/8");
    EXPECT_FALSE(ScreenReader::PlaceToTouch("Chloé's Infection"));
    EXPECT_GT(PlaceOf("Astrid's Mayhem").y, At("/UIMainMenuCanvas/Play/View/Body/Multiplay/Rooms").y + 120);
    Photograph("rooms");

    Tap("mainmenu.play.modes");
    See("Live matches: 1");
    Play(1);
    Photograph("modes");

    Tap("mainmenu.play.rooms");
    Tap("Astrid's Mayhem");
    See("3 players found");
    EXPECT_EQ(Client().CurrentRoom()->Name, "den");

    Tap("global.cancel");
    SeeMenu();
    See("2/8");

    // He comes back when the match is under way.
    Until("her match", [&] { return astrid.IsAlive; });
    Tap("Astrid's Mayhem");
    AwaitPlay();
    EXPECT_TRUE(Match().Avatars.Contains(astrid.Number));
}

TEST_F(MenuJourney, WhoQuitsAMatchPaysForItAndQuickPlayLeadsHimBack)
{
    SetCountdown(3);
    Begin();
    ServerBooks(m_Home / "services", GameDataManager::PlayerId).ChangePlayer([](Models::Player& player) {
        player.Profile->Medals = 50;
    });
    GameDataManager::Profile()->Medals = 50;
    const auto& astrid = AddPlayer("Astrid", "den");
    for (const int medals : {30, 10})
    {
        Tap("mainmenu.quick_play");
        AwaitPlay();
        EXPECT_TRUE(Match().Avatars.Contains(astrid.Number)) << "of another league";
        Quit();
        Until("the count", [&] { return GameDataManager::Profile()->Medals == medals; });
    }
    AuthenticationManager::Instance()->Relogin();
    SeeMenu();
    EXPECT_EQ(GameDataManager::Profile()->Medals, 10);
}

TEST_F(MenuJourney, AMissionLeadsIntoItsMatchAndBackToTheMissions)
{
    Begin();
    GameDataManager::SinglePlayScores.Add(std::make_shared<Models::SinglePlayScore>("stadium", 2));
    Tap("mainmenu.missions");
    Tap("Head/Back");
    Tap("mainmenu.missions");
    EXPECT_FALSE(ScreenReader::PlaceToTouch("global.map.harbour")) << "is locked";
    Tap("global.map.stadium");
    Photograph("missions");

    Tap("mission.start");
    AwaitPlay();
    EXPECT_EQ(Match().Map->Id, "stadium");
    const auto& properties = Client().CurrentRoom()->CustomProperties;
    EXPECT_EQ(properties.Get<RoomType>(CustomRoomProperties::RoomType), RoomType::SinglePlayer);
    EXPECT_EQ(properties.Get<Difficulty>(CustomRoomProperties::Difficulty), Difficulty::Normal);

    Quit();
    Tap("global.map.stadium");
    Tap("Head/Back");
    SeeHome();
}

TEST_F(MenuJourney, AnotherRegionHasItsOwnRooms)
{
    Begin();
    AddPlayer("Astrid", "den");
    Tap("mainmenu.multiplayer");
    See("Live matches: 1");
    EXPECT_FALSE(ScreenReader::Shows("Signal/Ping"));
    Tap("StatusBar/Signal");
    See("Signal/Ping");
    Photograph("ping");

    Tap("Region: Europe");
    Tap("global.region.us_west");
    Photograph("regions");
    Tap("Head/Close");
    See("Region: US West");
    See("Players online: 1");
    EXPECT_FALSE(ScreenReader::Shows("Live matches: 1"));
    EXPECT_EQ(Settings::CustomPhotonRegion(), RegionToken::Usw);
}

TEST_F(MenuJourney, SettingsActAtOnceAndHoldAfterARestart)
{
    Begin("GlobalSettings: {IOSBundleId: skarnfell}"); // the real one reads like a locale key
    if (!IsFirstRun())
    {
        See("Juego rápido");
        EXPECT_EQ(GamepadManager::Instance()->GetButtonName(GamepadButtonMapping::Reload), "JoystickButton1");
        EXPECT_EQ(PerformanceManager::Instance()->TargetFrameRate(), 60);
        EXPECT_FALSE(InputManager::Instance()->TapToShoot());
        EXPECT_FALSE(AudioManager::Instance()->IsBGMEnabled());
        EXPECT_EQ(Settings::CustomPhotonRegion(), RegionToken::Usw);
        Tap("mainmenu.multiplayer");
        Until("the lobby", [] { return Client().State() == Realtime::ClientState::JoinedLobby; });
        See("global.region.us_west");
        return;
    }

    Tap("mainmenu.multiplayer");
    Tap("Region: Europe");
    Tap("global.region.us_west");
    Tap("Head/Close");
    Tap("Pages/Home");
    Tap("mainmenu.settings");
    Tap("window.settings.controls.tap_to_shoot");
    Photograph("controls");
    EXPECT_FALSE(InputManager::Instance()->TapToShoot());

    // The stick trembles, and the button that would lead back is that of another action.
    Tap("window.settings.gamepad");
    Tap("window.settings.gamepad.reload");
    InputFeed::MoveAxis("Axis3", 0.05f);
    Play(1);
    Photograph("gamepad");
    Hold(Key::JoystickButton1, 0.1);
    EXPECT_EQ(GamepadManager::Instance()->GetButtonName(GamepadButtonMapping::Reload), "JoystickButton1");
    EXPECT_EQ(GamepadManager::Instance()->GetButtonName(GamepadButtonMapping::ToggleMelee), "JoystickButton0");

    Tap("window.settings.audio");
    Tap("window.settings.audio.music");
    Photograph("audio");
    EXPECT_FALSE(AudioManager::Instance()->IsBGMEnabled());
    Tap("window.settings.about");
    Photograph("about");

    Tap("window.settings.graphics");
    Tap("VSync/Less");
    Tap("FrameRate/More");
    Photograph("graphics");
    EXPECT_EQ(PerformanceManager::Instance()->VSyncLevel(), 2);
    Tap("VSync/More");
    Tap("window.settings.graphics.language");
    PlaceOf("Español");
    Photograph("languages");
    Tap("Español");
    Tap("window.settings.about");
    See("Game App: rooms"); // whoever helps him reads it
    Tap("Head/Back");
    See("Juego rápido");
    See("Rústica", 1); // the crate and the league were on the screen before
    See("Bronce", 1);

    Restart();
}

TEST_F(MenuJourney, StoredSettingsOutOfRangeLeaveAWorkingMenu)
{
    for (const auto* key : {"TargetFrameRate", "VSyncSetting", "MSAASetting", "ResolutionLevel", "QualityLevel"})
        PlayerPrefsUtil::SetInt(key, -7);
    for (const auto* key : {"UserLookSensitivity", "PrecisionSensitivity", "ScopeSensitivity", "SFXVolume", "BGMVolume",
                            "PressureTouchSensitivity", "gamepad_look_sensitivity", "gamepad_move_sensitivity"})
        PlayerPrefsUtil::SetFloat(key, 1e9f);
    for (const auto* key : {"locale", "RegionToken", "Gamepad0", "NotificationBadges"})
        PlayerPrefsUtil::SetString(key, "nonsense");

    Begin();
    Tap("mainmenu.settings");
    for (const auto* step : {"Tabs/Gamepad", "Tabs/Audio", "Tabs/Graphics", "VSync/More", "Head/Back"})
    {
        Play(0.5);
        EXPECT_EQ(ScreenReader::Faults(), Texts()) << "before " << step;
        Tap(step);
    }
    EXPECT_EQ(PerformanceManager::Instance()->VSyncLevel(), 0);
    EXPECT_EQ(AudioManager::Instance()->GetSFXVolume(), 1);
    Tap("mainmenu.multiplayer");
    See("Region: Europe");
}

TEST_F(MenuJourney, AllPagesHoldTheirTextsInEveryLanguage)
{
    Begin();
    for (const std::string locale : {"locale_es", "locale_po", "locale_cn"})
    {
        LocalisationManager::Instance()->Load(locale);
        for (const auto* step : {"mainmenu.multiplayer", "Pages/Home", "mainmenu.missions", "Head/Back",
                                 "mainmenu.settings", "Tabs/Gamepad", "Tabs/Graphics", "Tabs/Controls", "Head/Back"})
        {
            Tap(step);
            Play(0.5);
            EXPECT_EQ(ScreenReader::Faults(), Texts()) << locale << " after " << step;
        }
    }
}

TEST_F(MenuJourney, AGamepadAloneLeadsIntoASearchAndBackOut)
{
    const auto press = [this](Key key) {
        Hold(key, 0.1);
        Play(0.5);
    };
    Begin();
    EXPECT_EQ(EventSystem::Selected(), Find<Selectable>("/UIMainMenuCanvas/Home/View/Body/Ways/QuickPlay"));
    press(Key::Down); // shows where he is
    press(Key::Down);
    press(Key::JoystickButton0);
    See("mainmenu.play.modes");
    press(Key::JoystickButton0);
    See("matchmaking.description.team_deathmatch");

    press(Key::JoystickButton1);
    SeeMenu();
    press(Key::JoystickButton1);
    SeeHome();
}

TEST_F(MenuJourney, AGamepadReachesAllOfEveryPageAndBackLeadsHome)
{
    Begin();
    for (const auto& way : std::vector<Texts>{
             {"mainmenu.missions"},
             {"mainmenu.settings", "Tabs/Gamepad", "Tabs/Audio", "Tabs/Graphics", "window.settings.graphics.language"},
             {"TopBar/Player"},
             {"Pages/Play", "Region: Europe"},
             {"Pages/Play", "mainmenu.play.rooms", "Tabs/Party", "Pages/Inventory", "Northwind"},
             {"Right/Thorium", "Pages/Messenger", "Head/AddFriends"},
             {"Right/Credits", "Pages/Messenger", "Pages/Clans", "Pages/Leaderboards"}})
    {
        for (const auto& step : way)
        {
            Tap(step);
            Play(0.6);
            EXPECT_EQ(ScreenReader::GamepadFaults(), Texts()) << "after " << step;
            const auto selected = EventSystem::Selected();
            EXPECT_FALSE(selected && selected->Object().Name == "Back") << "after " << step;
        }
        for (int presses = 0; presses < 8 && !ScreenReader::PlaceToTouch("mainmenu.training"); ++presses)
        {
            Hold(Key::JoystickButton1, 0.1);
            Play(0.5);
        }
        ASSERT_TRUE(ScreenReader::PlaceToTouch("mainmenu.training")) << "Back is stuck after " << way.back();
    }
}
