#include "menus/dock/DockNavUIViewController.h"
#include "menus/matchmaking/MatchmakingUIViewController.h"
#include "net/client/GameServerManager.h"
#include "social/SocialFixture.h"

class PartyManagerTest : public SocialFixture
{
protected:
    static constexpr auto CHAT = "partyp";
    static constexpr auto ACTION = "partyactionp";

    OtherPlayer& JoinAstrid()
    {
        auto& astrid = AddPlayer("Astrid");
        EnterParty(astrid, "p");
        Parties().SendJoinParty("p");
        AwaitArrival();
        return astrid;
    }

    static Texts Lines()
    {
        Texts lines;
        for (const auto& line : Parties().Party()->Messages)
            lines.push_back(line.ChatMessage);
        return lines;
    }
};

TEST_F(PartyManagerTest, TheHostKeepsTheChannelAndIsTheOnlyOneBelieved)
{
    PartyConfig config{.HostId = Me(), .GameMode = "Mayhem", .MapId = "harbour", .Region = "eu"};
    Parties().SendCreateParty(config);
    AwaitArrival();
    const auto id = Parties().Party()->PartyId;
    EXPECT_EQ(id.size(), 64u);

    auto& loki = AddPlayer("Loki");
    EnterParty(loki, id);
    loki.Publish("partyaction" + id, PartyConfig{loki.Id});
    loki.Publish("partyaction" + id, PartyEvent{"Starting", loki.Id});
    loki.Publish("partyaction" + id, PartyEvent{"Joined", "ghost", "Ghost"});
    loki.Publish("partyaction" + id, PartyEvent{"Left", Me()});
    loki.Publish("partyaction" + id, PartyEvent{"Dancing", loki.Id});
    loki.Publish("party" + id, PartyChatMessage{"Normal", Me(), "forged"});
    loki.Client.PublishMessage("party" + id, "{");
    loki.Client.SetChannelProperties("party" + id, {{"Members", std::string("{}")}}, false, {loki.Id});
    Settle(loki);
    EXPECT_TRUE(Parties().Party()->IsHost());
    EXPECT_FALSE(Parties().PartyStarting());
    EXPECT_EQ(loki.Client.TryGetChannel("party" + id)->Properties.Get<std::string>("Members"),
              WriteJson(PartyPlayerContainer{{{Me(), GameDataManager::PlayerName()}, {loki.Id, "Loki"}}}, CHAT_KEYS));

    Parties().SendPartyConfig({Me(), true, "None", "atlantis", true, false, "eu"});
    Until("the settings", [] { return Parties().Party()->Config.IsPublic; });
    EXPECT_EQ(Lines(), (Texts{"Loki has joined the party.", "The mode is now Random.", "The map has changed.",
                              "The party is now public."}));

    int leavings = 0;
    Parties().LeftPartyEvent.Add([&](const PartyEvent&) { ++leavings; });
    Parties().SendLeaveParty();
    Hear(loki, Me() + " left");
    Until("no channel", [] { return Chats().ChatClient().PublicChannels().empty(); });
    EXPECT_EQ(leavings, 1);
}

TEST_F(PartyManagerTest, TheFirstWhoRemainsBecomesTheHost)
{
    auto& astrid = JoinAstrid();
    auto& bjorn = AddPlayer("Bjorn");
    EnterParty(bjorn, "p");
    astrid.Client.SetChannelProperties(ACTION, {{"ChannelType", std::string("none")}}); // she has made that channel
    Settle(astrid);
    astrid.Client.Disconnect();
    Hear(bjorn, Format(R"("host_id":"{0}")", Me()));
    Settle(bjorn);
    EXPECT_EQ(Lines(), (Texts{"Bjorn has joined the party.", "Astrid has left the party.", "You're now the host."}));
}

TEST_F(PartyManagerTest, WhoComesBeforeTheNewHostHasWrittenStillAgreesWithHim)
{
    Parties().SendCreateParty({.HostId = Me(), .Region = "eu"});
    AwaitArrival();
    const auto id = Parties().Party()->PartyId;
    auto& astrid = AddPlayer("Astrid");
    auto& bjorn = AddPlayer("Bjorn");
    EnterParty(astrid, id);
    EnterParty(bjorn, id);

    ProgressModalUIViewController::Instance()->Open("Loading a map");
    BreakConnection();
    AwaitArrival();
    EXPECT_EQ(Parties().Party()->Config.HostId, astrid.Id);
    Play(1);
    EXPECT_TRUE(ScreenReader::Shows("Loading a map"));

    astrid.Client.Disconnect();
    Hear(bjorn, astrid.Id + " left");
    BreakConnection(); // the channel still tells of the first host
    AwaitArrival();
    const PartyPlayerContainer members{{{bjorn.Id, "Bjorn"}, {Me(), "Me"}}};
    bjorn.Client.SetChannelProperties("party" + id, {{"PartyConfig", WriteJson(PartyConfig{bjorn.Id}, CHAT_KEYS)},
                                                     {"Members", WriteJson(members, CHAT_KEYS)}});
    Until("the new host", [&] { return Parties().Party()->Config.HostId == bjorn.Id; });
    EXPECT_FALSE(Parties().Party()->IsMember(astrid.Id));
}

TEST_F(PartyManagerTest, AHostWhoLeavesAsThePlayerComesLeavesThePartyToHim)
{
    auto& astrid = AddPlayer("Astrid");
    EnterParty(astrid, "p");
    Parties().SendJoinParty("p");
    Until("the channel", PartyManager::HasParty);
    astrid.Client.Disconnect();
    Until("the lead", [] { return Parties().Party()->IsHost(); });
    EXPECT_EQ(Parties().Party()->Players.size(), 1u);
}

TEST_F(PartyManagerTest, ALostConnectionLeadsBackWithEachLineOnceOrTellsThatThePartyIsOver)
{
    auto& astrid = JoinAstrid();
    for (int i = 1; i <= 11; ++i)
        astrid.Publish(CHAT, PartyChatMessage{"ConfigUpdated", astrid.Id, std::to_string(i)});
    Settle(astrid);
    const auto lines = Lines();
    EXPECT_EQ(lines, (Texts{"3", "4", "5", "6", "7", "8", "9", "10", "11"}));
    EXPECT_EQ(Parties().Party()->Messages.back().MessageType, "Normal");

    Chats().ChatClient().Disconnect();
    EXPECT_FALSE(Parties().SendPartyChatMessage({"Normal", Me(), "lost"}));
    BreakConnection();
    AwaitArrival();
    EXPECT_EQ(Lines(), lines);

    Chats().ChatClient().Disconnect();
    for (int i = 1; i <= 15; ++i)
        astrid.Publish(CHAT, PartyChatMessage{"Normal", astrid.Id, std::to_string(i)});
    Until("the chat", [] { return Chats().IsConnected(); });
    AwaitArrival();
    EXPECT_EQ(Lines().size(), 15u);

    astrid.Client.Disconnect();
    auto& region = GameServerManager::FindClient()->Region;
    const auto own = std::exchange(region, "usw"); // as after a search with the party
    BreakConnection();
    See("mainmenu.party.notif.disbanded");
    EXPECT_FALSE(PartyManager::HasParty());
    EXPECT_EQ(region, own);
    Until("no channel", [] { return Chats().ChatClient().PublicChannels().empty(); });
}

TEST_F(PartyManagerTest, WhoGivesUpHisWaitDoesntJoinLater)
{
    auto& astrid = AddPlayer("Astrid");
    EnterParty(astrid, "p");
    Chats().Disconnect();
    Parties().SendJoinParty("p");
    Tap("global.cancel");
    Chats().Connect(false);
    Until("the chat", [] { return Chats().IsConnected(); });
    Play(1);
    EXPECT_FALSE(PartyManager::HasParty());
}

TEST_F(PartyManagerTest, ThePlayersLineIsInTheLobbyAlsoIfThatWasRedrawnMeanwhile)
{
    JoinAstrid();
    DockNavUIViewController::Instance()->GoToParty();
    PlaceOf("Chat/Input");
    Parties().SendPartyChatMessage({"Normal", Me(), "hello there"}); // not by the panel, which so knows nothing of it
    See("hello there");
}

TEST_F(PartyManagerTest, WhoFindsThePartyFullIsToldSo)
{
    auto& astrid = AddPlayer("Astrid");
    astrid.Client.Subscribe(CHAT, 10, {true, 1}, {{"ChannelType", std::string("party")}});
    Settle(astrid);
    Tolerate("The channel is full");
    Parties().SendJoinParty("p");
    See("mainmenu.party.notif.full");
    EXPECT_FALSE(ProgressModalUIViewController::Instance()->IsViewEnabled());
}

TEST_F(PartyManagerTest, AHostSetsOutOnlyOnceAllAreTold)
{
    Parties().SendCreateParty({.HostId = Me(), .Region = "eu"});
    AwaitArrival();
    auto& astrid = AddPlayer("Astrid");
    EnterParty(astrid, Parties().Party()->PartyId);
    const auto matchmaking = MatchmakingUIViewController::Instance();
    Parties().LaunchGameStart();
    EXPECT_FALSE(matchmaking->IsShown());
    Until("the search", [&] { return matchmaking->IsShown(); });
    EXPECT_EQ(matchmaking->ExpectedUsers, std::vector{astrid.Id});
    Hear(astrid, "Starting");
    matchmaking->OnCancelButtonPressed();
    Until("the way back", [] { return !Parties().PartyStarting(); });

    Chats().Disconnect();
    Parties().LaunchGameStart();
    See("mainmenu.chat.offline");
    EXPECT_FALSE(matchmaking->IsShown());
}

TEST_F(PartyManagerTest, AMemberFollowsTheHostUnlessHeHasLeftMeanwhile)
{
    auto& astrid = JoinAstrid();
    const auto matchmaking = MatchmakingUIViewController::Instance();
    const auto start = [&] {
        astrid.Publish(ACTION, PartyEvent{"Starting", astrid.Id, "Host"});
        Until("the start", [] { return Parties().PartyStarting(); });
    };
    start();
    Parties().SendLeaveParty();
    Until("no channel", [] { return Chats().ChatClient().PublicChannels().empty(); });
    Parties().SendJoinParty("p");
    AwaitArrival();
    Play(5);
    EXPECT_FALSE(matchmaking->IsShown());

    start();
    Until("the search", [&] { return matchmaking->IsShown(); });
    EXPECT_EQ(matchmaking->SearchHost, astrid.Id);
    Play(1);
    matchmaking->OnCancelButtonPressed();
    Until("the way back", [] { return !Parties().PartyStarting(); });
}
