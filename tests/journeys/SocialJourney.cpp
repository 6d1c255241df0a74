#include "match/flow/MultiplayerGameState.h"
#include "menus/dock/DockNavUIViewController.h"
#include "net/client/GameServerManager.h"
#include "server/web/Catalogue.h"
#include "social/SocialFixture.h"
#include "social/clans/screens/ClanUIViewController.h"

class SocialJourney : public SocialFixture
{
protected:
    /// Types into a field, or into the one that is being edited, and accepts the text.
    void Write(const std::string& field, const std::string& text)
    {
        if (!field.empty())
            Tap(field);
        Play(0.3);
        Type(text);
        Hold(Key::Return, 0.1);
        Play(0.3);
    }

    /// Takes a picture once a thing is seen and the screen has come to rest.
    void SeeRested(const std::string& what, const std::string& picture)
    {
        See(what);
        Play(0.6);
        Photograph(picture);
    }
};

TEST_F(SocialJourney, TwoFindEachOtherWriteAndPart)
{
    auto& astrid = AddPlayer("Astrid");
    auto& bjorn = AddPlayer("Bjorn");
    DockNavUIViewController::Instance()->GoToMessenger();
    See("mainmenu.chat.no_friends");
    Tap("Head/AddFriends");
    Tap("Panel/Search");
    Write("", "Astrid");
    Tap("Content/Player");
    Hear(astrid, "FriendRequest");
    SeeRested("mainmenu.friends.search_results", "search");
    Tap("Head/Close");

    astrid.Tell(ChatFriendResponse{astrid.Id, Me(), true});
    astrid.Client.SetOnlineStatus(2, WriteJson(ChatProfile{"Astrid"}, CHAT_KEYS));
    astrid.Tell(ChatPrivateMessage{"There is light at the harbour. <b>Bring fuel</b>, and don't take the path over the "
                                   "ice: it sings at night. 雪",
                                   astrid.Id, Me()});
    bjorn.Tell(ChatFriendRequest{bjorn.Id, "Bjorn", Me()});
    See("<b>Bring fuel</b>");
    Write("Conversation/Input", "  On my way ");
    Hear(astrid, R"("body":"On my way")");
    Write("Conversation/Input", std::string(300, 'o')); // the field takes no more than can be sent
    Hear(astrid, std::string(256, 'o'));
    astrid.Tell(ChatPartyRequest{astrid.Id, Me(), "p"});
    Play(16); // the toasts have had their turns
    SeeRested("mainmenu.chat.join_party", "conversation");

    Tap("Bjorn");
    SeeRested("mainmenu.chat.accept", "request");
    Tap("mainmenu.chat.accept");
    See("Conversation/Input");
    bjorn.Client.Disconnect();
    See("Bjorn is offline.");
    Tap("Head/More");
    Tap("mainmenu.chat.remove");
    Tap("global.ok");
    See("On my way");

    m_Services->Chat().SetDown(true);
    SeeRested("mainmenu.chat.offline", "offline");
    m_Services->Chat().SetDown(false);
    See("On my way");
    EXPECT_EQ(Chats().Friends().size(), 1u);
}

TEST_F(SocialJourney, AHostGathersAPartyLeadsItThroughAMatchAndFindsItAgain)
{
    auto& rules = *m_Services->Web().Catalogue().GameServerSettings.TeamDeathmatchSettings;
    rules.Rounds = 1;
    rules.WarmupSec = 1;
    rules.RoundTimeLimitSec = 3;
    rules.RoundFinishDelayMs = 500;
    auto& astrid = AddFriend("Astrid");
    Play(8);
    Tap("mainmenu.multiplayer");
    Tap("Tabs/Party");
    Tap("global.gamemode.mayhem");
    Tap("global.map.harbour");
    SeeRested("mainmenu.party.create.button", "create");
    Tap("mainmenu.party.create.button");
    Tap("Member/Invite");
    Tap("Content/Friend");
    SeeRested("mainmenu.party.invite_title", "invite");
    Tap("global.ok");
    const auto id = Parties().Party()->PartyId;
    Hear(astrid, id);
    EXPECT_EQ(Parties().Party()->Config.MapId, "harbour");

    EnterParty(astrid, id);
    astrid.Publish("party" + id, PartyChatMessage{"Normal", astrid.Id, "Teams, please"});
    Write("Chat/Input", "As you wish");
    Hear(astrid, "As you wish");
    Settle(astrid);
    EXPECT_EQ(std::ranges::count(ScreenReader::Texts(), "As you wish"), 1);
    Tap("Game/Settings");
    Tap("Modes/TeamDeathmatch");
    SeeRested("mainmenu.party.settings", "settings");
    Tap("mainmenu.party.done");
    Hear(astrid, "TeamDeathmatch");
    Play(3);
    SeeRested("mainmenu.party.start", "lobby");
    EXPECT_FALSE(ScreenReader::Shows("mainmenu.party.notif.private_party_no_rewards")) << "all may come in";

    Tap("Foot/Start");
    Hear(astrid, "Starting");
    Until("the room", [] { return GameServerManager::FindClient()->CurrentRoom() != nullptr; });
    SeeRested("global.cancel", "room");
    Tap("global.cancel");

    Tap("Foot/Start");
    Until(
        "the result", [] { return MultiplayerGameState::Current() && MultiplayerGameState::Current()->MatchScoreData; },
        3 * PATIENCE);
    EXPECT_EQ(astrid.Heard("Starting"), 2);
    astrid.Publish("party" + id, PartyChatMessage{"Normal", astrid.Id, "Once more?"});
    GameManager::Instance()->ReturnToMainMenu();
    SeeMenu();
    See("Once more?");
    EXPECT_FALSE(Parties().PartyStarting());
    PlaceOf("Foot/Start");
    Tap("mainmenu.party.leave");
    See("Tabs/Party");
}

TEST_F(SocialJourney, AnInvitationLeadsIntoAFriendsParty)
{
    auto& astrid = AddFriend("Astrid");
    EnterParty(astrid, "p");
    astrid.Tell(ChatPartyRequest{astrid.Id, Me(), "p"});
    Tap("mainmenu.party.notif.invite_title");
    See("Astrid's party");
    EXPECT_FALSE(ScreenReader::Shows("Game/Settings"));

    auto& bjorn = AddFriend("Bjorn");
    EnterParty(bjorn, "q");
    bjorn.Tell(ChatPartyRequest{bjorn.Id, Me(), "q"});
    Tap("mainmenu.party.notif.invite_title");
    SeeRested("mainmenu.party.leave_to_join", "leave_to_join");
    Tap("global.cancel");
    EXPECT_EQ(Parties().Party()->PartyId, "p");
    DockNavUIViewController::Instance()->GoToMessenger();
    Tap("Bjorn");
    Tap("mainmenu.chat.join_party");
    Tap("mainmenu.party.leave");
    See("Bjorn's party");
    EXPECT_FALSE(Chats().FindFriend(bjorn.Id)->HasInvitationTo("q"));
    bjorn.Client.Disconnect();
    See("mainmenu.party.title_your");
}

TEST_F(SocialJourney, ANoticeLeadsToTheFriendWhoHasWrittenAboveWhateverIsOpen)
{
    auto& astrid = AddFriend("Astrid");
    auto& bjorn = AddFriend("Bjorn");
    Play(14); // the toasts have had their turns
    for (const auto* place : {"TopBar/Player", "mainmenu.missions"})
    {
        Chats().SelectedFriendId = bjorn.Id;
        Tap(place);
        Play(1);
        astrid.Tell(ChatPrivateMessage{std::string("Seen from ") + place, astrid.Id, Me()});
        Tap("Message from Astrid");
        See(std::string("Seen from ") + place);
        EXPECT_TRUE(ScreenReader::PlaceToTouch("Conversation/Input")) << place;
        DockNavUIViewController::Instance()->OnOpenIndex(0);
        Play(1);
    }

    astrid.Tell(ChatPrivateMessage{"One", astrid.Id, Me()});
    astrid.Tell(ChatPrivateMessage{"Two", astrid.Id, Me()});
    Play(2);
    SeeRested("Count/Label", "unread");
    EXPECT_EQ(Chats().CountPendingMessages(), 2);
}

TEST_F(SocialJourney, APlayerFoundsAClanManagesItAndMovesToAnother)
{
    auto& astrid = AddPlayer("Astrid");
    GameDataManager::Profile()->Level = ClanManager::FOUNDING_LEVEL;
    GameDataManager::Player->IsRegistered = true;

    DockNavUIViewController::Instance()->OpenView(ClanUIViewController::Instance());
    Write("Creator/Name", "Night Watch");
    Write("Terms/Motto", "Nobody is left on the ice");
    Tap("Types/InviteOnly");
    Write("Medals/Value", "25");
    SeeRested("mainmenu.clans.create.button", "founding");
    Tap("mainmenu.clans.create.button");
    Until("the clan's chat", [] { return Clans().IsChatEnabled(); });

    EXPECT_EQ(Clans().CurrentClan()->MedalsRequired, 25);
    Clans().UpdateClanSettings("Nobody is left on the ice", ClanInviteType::InviteOnly, 0);
    See("set the medals needed to join");

    const auto id = Clans().CurrentClan()->Id;
    astrid.Post("/clans/" + id + "/join");
    ListenToClan(astrid, id);
    for (const auto* channel : {"clan_action", "clan_chat"})
        astrid.Publish(channel + id, ClanRequestMessage{astrid.Id, "Astrid"});
    See("Requests: 1");
    Tap("Content/Request");
    SeeRested("mainmenu.clans.my.requests", "requests");
    Tap("Answers/Accept");
    See("Requests: 0");
    astrid.Publish("clan_chat" + id, ClanTextMessage{astrid.Id, "Astrid", "Thank you"});
    Write("Chat/Input", "Welcome");
    SeeRested("Welcome", "clan");

    for (const bool isFirstVisit : {true, false}) // the second must have forgotten what was picked
    {
        Tap("Summary/Cards");
        See("Content/Card");
        EXPECT_FALSE(ScreenReader::Shows("Head/Request"));
        Tap("Content/Card");
        if (isFirstVisit)
            SeeRested("Head/Request", "cards");
        Tap("Head/Request");
        SeeNo("Content/Card");
    }

    m_Services->Chat().SetDown(true);
    Tap("Offline/Note/Reconnect");
    See("mainmenu.clans.my.reconnecting");
    m_Services->Chat().SetDown(false);
    SeeNo("mainmenu.clans.my.reconnecting");
    SeeNo("mainmenu.chat.offline");

    Tap("mainmenu.clans.my.profile");
    SeeRested("2/50", "profile");
    Tap("Summary/Settings");
    Tap("Medals/More");
    SeeRested("window.clan_profile.button_save", "terms");
    Tap("window.clan_profile.button_save");
    See("Medals needed: 50");
    Tap("window.clan_profile.button_leave");
    Tap("global.ok");

    auto& bjorn = AddPlayer("Bjorn");
    FoundClan(bjorn, "Ravens of the Fell", ClanInviteType::InviteOnly);
    Tap("Tabs/Search");
    Tap("Head/Search");
    Write("", "Ravens");
    SeeRested("Keep the fire lit", "clans");
    Tap("Content/Clan");
    Tap("window.clan_profile.button_send_request");
    Hear(bjorn, "ClanRequest");
    Tap("Head/Back");
    SeeRested("Your request to join", "waiting");
    Tap("Note/Cancel");
    See("mainmenu.clans.create.button");
}
