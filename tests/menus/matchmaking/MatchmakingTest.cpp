#include "menus/MenuFixture.h"
#include "social/party/PartyManager.h"
#include "ui/views/UIViewManager.h"
#include "web/cache/GameDataManager.h"

using Realtime::OperationCode;
using Realtime::ServerKind;

class MatchmakingTest : public MenuFixture
{
protected:
    static Fault Refusal(OperationCode operation, RoomEnterFailureCause cause)
    {
        return {ServerKind::MasterServer, operation, Fault::Kind::Refuse, static_cast<int32_t>(cause)};
    }

    /// Reads a popup, and waits for the menu behind it.
    void Accept(const std::string& told)
    {
        See(told);
        Tap("global.ok");
        Play(0.5);
        SeeMenu();
        EXPECT_FALSE(HasPopup());
    }

    /// Taps a place in two frames that follow each other, and again a moment later.
    void Drum(const std::string& what)
    {
        const auto place = PlaceOf(what);
        Tap(place);
        Tap(place);
        Play(0.1);
        Tap(place);
    }
};

static constexpr auto FAILURE = "Failed to enter the game room";

TEST_F(MatchmakingTest, WhatKeepsThePlayerOutIsToldAndLeadsBack)
{
    using enum RoomEnterFailureCause;
    using enum OperationCode;
    using enum Fault::Kind;
    Begin();
    Tolerate("[GameClient");
    for (const auto& [fault, told] : {std::pair(Refusal(JoinRandomRoom, AlreadyLoggedIn), "(AlreadyLoggedIn)"),
                                      {Refusal(JoinRoom, RoomBlocked), "(RoomBlocked)"},
                                      {Refusal(JoinRoom, Generic), "(Generic)"},
                                      {{ServerKind::MasterServer, Authenticate, Drop}, FAILURE},
                                      {{ServerKind::MasterServer, JoinRandomRoom, Drop}, FAILURE},
                                      {{ServerKind::MasterServer, JoinRoom, Drop}, FAILURE},
                                      {{ServerKind::GameServer, Authenticate, Drop}, FAILURE},
                                      {{ServerKind::GameServer, JoinRoom, Drop}, FAILURE},
                                      {{ServerKind::GameServer, JoinRoom, Silence}, FAILURE}})
    {
        m_Services->Rooms().SetFaults({{fault}});
        Tap("mainmenu.quick_play");
        Accept(told);
        SeeHome();
    }

    // And while he waits in the room.
    m_Services->Rooms().SetFaults({{{ServerKind::GameServer, SetPlayerProperties, Drop}}});
    Tap("mainmenu.quick_play");
    SeeRoom();
    Client().OpSetPlayerProperties({{CustomPlayerProperties::PlayerId, GameDataManager::PlayerId}});
    Accept(FAILURE);
    SeeHome();

    Tap("mainmenu.missions");
    for (const auto& [fault, told] :
         {std::pair(Refusal(CreateRoom, Generic), "(Generic)"),
          {{ServerKind::GameServer, CreateRoom, Drop}, "mainmenu.play.error_connection_lost"}})
    {
        m_Services->Rooms().SetFaults({{fault}});
        Tap("mission.start");
        Accept(told);
    }
    Tap("Head/Back");
    SeeHome();
}

TEST_F(MatchmakingTest, PlayersWhoSearchAtTheSameMomentMeet)
{
    Begin();
    m_Services->Rooms().SetFaults({{Refusal(OperationCode::JoinRandomRoom, RoomEnterFailureCause::None)}});
    const auto room = MatchmakingSearch::MeetingRoom(GameMode::None, "");
    for (const uint8_t places : {10, 1}) // and when there is no place left, the next one makes a room of his own
    {
        auto& other = AddPlayer("Astrid", room, GameMode::Mayhem, places);
        Tap("mainmenu.quick_play"); // the search has missed her by a moment
        SeeRoom();
        EXPECT_EQ(Client().CurrentRoom()->Name == room, places > 1);
        Tap("global.cancel");
        SeeHome();
        other.Leave();
    }
}

TEST_F(MatchmakingTest, ARoomThatFillsOrEndsAfterTheTapLeadsBackToTheList)
{
    Begin();
    Tolerate("[GameClient");
    Tap("mainmenu.multiplayer");
    Tap("mainmenu.play.rooms");

    AddPlayer("Astrid", "den", GameMode::Mayhem, 2);
    Tap("Astrid's Mayhem");
    AddPlayer("Björn", "den");
    Accept(FAILURE);
    See("2/2");

    auto& leaver = AddPlayer("Chloé", "hut");
    Tap("Chloé's Mayhem");
    leaver.Leave();
    Accept(FAILURE);
    See("2/2");
    EXPECT_FALSE(ScreenReader::Shows("Chloé's Mayhem"));
}

TEST_F(MatchmakingTest, ASecondTapStartsNothingMore)
{
    Begin();
    const auto history = UIViewManager::HistoryCount();
    const auto searchOnce = [&](const std::string& button) {
        Drum(button);
        SeeRoom();
        Drum("global.cancel");
        SeeMenu();
        EXPECT_FALSE(HasPopup()) << button;
        EXPECT_EQ(UIViewManager::HistoryCount(), history) << button;
    };
    searchOnce("mainmenu.quick_play");
    Tap("mainmenu.multiplayer");
    searchOnce("global.gamemode.mayhem");
    AddPlayer("Astrid", "den");
    Tap("mainmenu.play.rooms");
    searchOnce("Astrid's Mayhem");

    Tap("Pages/Home");
    Tap("mainmenu.missions");
    m_Services->Rooms().SetFaults({{Refusal(OperationCode::CreateRoom, RoomEnterFailureCause::Generic)}});
    Tolerate("[GameClient");
    Drum("mission.start");
    Accept("(Generic)");
    EXPECT_EQ(UIViewManager::HistoryCount(), history);
}

TEST_F(MatchmakingTest, ACancelAtAnyMomentLeadsBackOnce)
{
    Begin();
    const auto screen = MatchmakingUIViewController::Instance();
    for (const double seconds : {0.0, 0.25, 0.4, 3.0})
    {
        screen->SearchMap = "refinery";
        screen->Open();
        screen->Open();
        Play(seconds);
        screen->OnCancelButtonPressed();
        screen->OnCancelButtonPressed();
        Until("the way back", [&] { return !screen->Cancelling(); });
        SeeHome();
        EXPECT_EQ(screen->SearchMap, "");
        EXPECT_TRUE(Find("/MenuAvatar/Base/Spin/Container/RangerUI"));
    }
}

TEST_F(MatchmakingTest, APartyGoesOnlyTogether)
{
    Begin();
    PartyManager::Instance()->SendCreateParty({GameDataManager::PlayerId});
    for (const auto& [button, refusal] :
         {std::pair("mainmenu.quick_play", "mainmenu.play.cant_public_games_while_in_party"),
          {"mainmenu.training", "mainmenu.inventory.training_ground_is_off_limits"}})
    {
        Tap(button);
        See(refusal);
        Tap("global.ok");
    }

    const auto screen = MatchmakingUIViewController::Instance();
    screen->ExpectedUsers = {"Astrid"};
    screen->Open();
    SeeRoom();
    const auto room = Client().CurrentRoom();
    EXPECT_FALSE(room->IsVisible);
    EXPECT_EQ(room->CustomProperties.Get<RoomType>(CustomRoomProperties::RoomType), RoomType::Party);
    AddPlayer("Björn", room->Name);
    See("2 players found");
    See("Björn");
    screen->OnCancelButtonPressed();
    Play(2);

    screen->RoomSearch = false;
    screen->SearchHost = AddPlayer("Astrid", "den").Client().AuthValues.UserId;
    screen->Open();
    See("Astrid");
}

TEST_F(MatchmakingTest, FullCrateSlotsAreToldOnce)
{
    Begin();
    for (const auto* id : {"b", "c", "d"})
        GameDataManager::AddInventorySupplyCrate(id, "pine_crate");

    Tap("mainmenu.multiplayer");
    Tap("global.gamemode.mayhem");
    Tap("global.continue");
    See("matchmaking.description.mayhem");
    Tap("global.cancel");
    Tap("global.gamemode.infection");
    See("matchmaking.description.infection");
}
