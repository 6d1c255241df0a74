#include "menus/MenuFixture.h"
#include "social/party/PartyManager.h"
#include "web/cache/GameDataManager.h"

using Realtime::OperationCode;
using Realtime::ServerKind;

class MatchmakingTest : public MenuFixture
{
protected:
    void Break(OperationCode operation, Fault::Kind kind, RoomEnterFailureCause cause = {})
    {
        m_Rooms->SetFaults({{{ServerKind::MasterServer, operation, kind, static_cast<int32_t>(cause)}}});
    }
};

TEST_F(MatchmakingTest, WhatKeepsThePlayerOutIsToldAndLeadsBack)
{
    using enum RoomEnterFailureCause;
    Begin();
    Tolerate("[GameClient");
    for (const auto& [operation, kind, cause, told] :
         {std::tuple(OperationCode::JoinRandomRoom, Fault::Kind::Refuse, AlreadyLoggedIn, "(AlreadyLoggedIn)"),
          {OperationCode::CreateRoom, Fault::Kind::Refuse, RoomBlocked, "(RoomBlocked)"},
          {OperationCode::CreateRoom, Fault::Kind::Drop, None, "Failed to enter the game room"}})
    {
        Break(operation, kind, cause);
        Tap("mainmenu.quick_play");
        See(told);
        Tap("global.ok");
        SeeHome();
    }

    Break(OperationCode::CreateRoom, Fault::Kind::Refuse, Generic);
    Tap("mainmenu.missions");
    Tap("mission.start");
    See("(Generic)");
    Tap("global.ok");
    SeeMenu();
    Tap("Head/Back");
    SeeHome();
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
    See("global.map.harbour");
    const auto room = Client().CurrentRoom();
    EXPECT_FALSE(room->IsVisible);
    EXPECT_EQ(room->CustomProperties.Get<RoomType>(CustomRoomProperties::RoomType), RoomType::Party);
    screen->OnCancelButtonPressed();
    Play(2);

    AddPlayer("Astrid", "den");
    screen->RoomSearch = false;
    screen->SearchHost = "Astrid";
    screen->Open();
    See("2 players found");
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
