#include "avatar/input/GamepadManager.h"
#include "avatar/input/InputManager.h"
#include "core/settings/PerformanceManager.h"
#include "core/settings/PlayerPrefsUtil.h"
#include "core/settings/Settings.h"
#include "core/sound/AudioManager.h"
#include "core/states/MapConfiguration.h"
#include "core/text/LocalisationManager.h"
#include "menus/MenuFixture.h"
#include "web/cache/GameDataManager.h"

class MenuJourney : public MenuFixture
{
protected:
    void AwaitMap(const std::string& id)
    {
        Until("the map " + id, [&] {
            const auto map = GameManager::GameState()->Map;
            return GameManager::IsMultiplayer() && map && map->Id == id;
        });
    }
};

TEST_F(MenuJourney, QuickPlayMakesARoomInWhichOthersJoinAndLeadsOntoItsMap)
{
    Begin();
    Photograph("home");
    Tap("mainmenu.quick_play");
    See("matchmaking.waiting_for_more_players");
    See("global.map.harbour");

    const auto room = Client().CurrentRoom();
    EXPECT_TRUE(room->IsVisible);
    EXPECT_EQ(room->CustomProperties.Get<std::string>(CustomRoomProperties::HostPlayerName),
              GameDataManager::PlayerName());
    EXPECT_GE(room->CustomProperties.Get<GameMode>(CustomRoomProperties::GameMode), GameMode::Elimination);

    AddPlayer("Astrid", room->Name);
    auto& leaver = AddPlayer("Björn", room->Name);
    See("3 players found");
    See("Starting in 1:29");
    Photograph("matchmaking");

    leaver.Disconnect();
    SeeNo("Björn");
    See("Astrid");
    WaitingRoom::s_MayStart = true;
    AwaitMap("harbour");
}

TEST_F(MenuJourney, TheBrowserFollowsTheRoomsAndLeadsIntoOneAndACancelLeadsBack)
{
    Begin();
    Tap("mainmenu.multiplayer");
    See("Live games: 0");
    Tap("mainmenu.play.rooms");
    See("mainmenu.play.no_rooms");
    Photograph("no_rooms");

    AddPlayer("Chloé", "full", GameMode::Infected, 1);
    AddPlayer("Astrid", "den");
    See("1/10");
    AddPlayer("Björn", "den");
    See("2/10");
    EXPECT_FALSE(ScreenReader::PlaceToTouch("Chloé's Infected"));
    EXPECT_GT(PlaceOf("Astrid's Mayhem").y, At("/UIMainMenuCanvas/Play/View/Body/Multiplay/Rooms").y + 120);
    Photograph("rooms");

    Tap("mainmenu.play.modes");
    See("Live games: 1");
    Play(1);
    Photograph("modes");

    Tap("mainmenu.play.rooms");
    Tap("Astrid's Mayhem");
    See("3 players found");
    EXPECT_EQ(Client().CurrentRoom()->Name, "den");

    Tap("global.cancel");
    SeeMenu();
    See("2/10");
}

TEST_F(MenuJourney, AMissionLeadsOntoItsMap)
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
    AwaitMap("stadium");
    const auto& properties = Client().CurrentRoom()->CustomProperties;
    EXPECT_EQ(properties.Get<RoomType>(CustomRoomProperties::RoomType), RoomType::SinglePlayer);
    EXPECT_EQ(properties.Get<Difficulty>(CustomRoomProperties::Difficulty), Difficulty::Normal);
}

TEST_F(MenuJourney, AnotherRegionHasItsOwnRooms)
{
    Begin();
    AddPlayer("Astrid", "den");
    Tap("mainmenu.multiplayer");
    See("Live games: 1");

    Tap("Region: Europe");
    Tap("global.region.us_west");
    Photograph("regions");
    Tap("Head/Close");
    See("Region: US West");
    See("Players online: 1");
    EXPECT_FALSE(ScreenReader::Shows("Live games: 1"));
    EXPECT_EQ(Settings::CustomPhotonRegion(), RegionToken::Usw);
}

TEST_F(MenuJourney, SettingsActAtOnceAndAreKept)
{
    Begin("GlobalSettings: {IOSBundleId: skarnfell}"); // the real one reads like a locale key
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
    Tap("Head/Back");
    See("Juego rápido");

    // What the next run of the game will find.
    Frame::Quit();
    Device::Current().SetDataFolder(m_Folder / "data");
    EXPECT_EQ(PlayerPrefsUtil::GetString("locale"), "locale_es");
    EXPECT_EQ(PlayerPrefsUtil::GetString("Gamepad1"), "JoystickButton1");
    EXPECT_EQ(PlayerPrefsUtil::GetInt("TargetFrameRate"), 60);
    EXPECT_FALSE(PlayerPrefsUtil::GetBool("TapToShootEnabled", true));
}

TEST_F(MenuJourney, AllPagesHoldTheirTextsInEveryLanguage)
{
    Begin();
    for (const std::string locale : {"locale_es", "locale_po", "locale_cn"})
    {
        LocalisationManager::Instance()->Load(locale);
        for (const auto* step : {"mainmenu.multiplayer", "Bar/Previous", "mainmenu.missions", "Head/Back",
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
