#include "menus/common/RoomEntry.h"
#include "social/SocialFixture.h"
#include "social/chat/ChatFriendComparer.h"
#include "web/cache/ChatHistory.h"
#include "web/login/AuthenticationManager.h"

using enum FriendRequestStatus;

class ChatManagerTest : public SocialFixture
{
protected:
    /// What the web API's list of a player says of his only friend.
    std::string Listed(const std::string& playerId)
    {
        const auto friends = m_Services->Web().FindPlayer(playerId)->Friends;
        return friends.empty() ? "none" : *friends.at(0)->RequestStatus;
    }

    static Texts LinesWith(const OtherPlayer& other)
    {
        Texts lines;
        for (const auto& line : Chats().FindFriend(other.Id)->MessageHistory)
            lines.push_back(line.MessageType + ": " + line.Body);
        return lines;
    }

    /// Ends the chat as when the game is killed, and makes the next run's.
    static void Kill()
    {
        auto& managers = Chats().Object();
        Chats().Destroy();
        managers.Add<ChatManager>();
    }
};

TEST_F(ChatManagerTest, AFriendshipGoesFromTheRequestToItsEndOnBothServices)
{
    auto& astrid = AddPlayer("Astrid");
    astrid.Client.AddFriends({Me()});
    Hear(astrid, Me() + " is 2");

    Chats().SendFriendRequest(astrid.Id, "Astrid");
    EXPECT_FALSE(Chats().FindFriend(astrid.Id)); // not before the echo
    Hear(astrid, Format(R"({{"message_type":"FriendRequest","json_body":"{{"sender_player_id":"{0}",)"
                        R"("sender_player_name":"{1}","recipient_player_id":"{2}",)"
                        R"("recipient_player_name":"Astrid"}}","is_persistent":true}})",
                        Me(), GameDataManager::PlayerName(), astrid.Id));
    Chats().SendFriendResponse(astrid.Id, true); // nobody accepts his own request
    Settle(astrid);
    EXPECT_EQ(Chats().FindFriend(astrid.Id)->RequestStatus, FriendRequestStatus::Sent);
    EXPECT_EQ(Listed(Me()) + Listed(astrid.Id), "SentReceived");

    astrid.Tell(ChatFriendResponse{astrid.Id, Me(), true});
    Until("her presence", [&] { return Chats().OnlineFriends().Contains(astrid.Id); });
    EXPECT_EQ(Listed(Me()) + Listed(astrid.Id), "AcceptedAccepted");

    BreakConnection();
    astrid.Client.SetOnlineStatus(1, WriteJson(ChatProfile{"Åsa", "out"}, CHAT_KEYS));
    Until("her new name", [&] { return Chats().FindFriend(astrid.Id)->Name == "Åsa"; });
    EXPECT_TRUE(Chats().OfflineFriends().Contains(astrid.Id));

    astrid.Tell(ChatFriendRemove{astrid.Id, Me()});
    Until("the end", [] { return Chats().Friends().empty() && GameDataManager::Friends.empty(); });
    EXPECT_EQ(Listed(Me()) + Listed(astrid.Id), "nonenone");
}

TEST_F(ChatManagerTest, WhatIsForgedOrBrokenChangesNothing)
{
    auto& astrid = AddFriend("Astrid");
    auto& loki = AddPlayer("Loki");
    const auto before = LinesWith(astrid);

    loki.Tell(ChatFriendRequest{loki.Id, "Loki", Me()});
    loki.Tell(ChatFriendResponse{loki.Id, Me(), true});
    loki.Tell(ChatFriendRemove{astrid.Id, Me()});
    loki.Tell(ChatPrivateMessage{"forged", astrid.Id, Me()});
    for (const auto* text :
         {"", "[", "{}", R"({"message_type":"Hug"})", R"({"message_type":"ChatMessage","json_body":"7"})"})
        astrid.Client.SendPrivateMessage(Me(), text, true);
    astrid.Client.SetOnlineStatus(2, "no record");
    Settle(loki);
    Settle(astrid);
    EXPECT_EQ(Chats().FindFriend(loki.Id)->RequestStatus, Received);
    EXPECT_EQ(Chats().CountPendingMessages(), 1) << "his request waits for an answer";
    EXPECT_EQ(Listed(loki.Id), "Sent");
    EXPECT_EQ(LinesWith(astrid), before);

    astrid.Tell(ChatPrivateMessage{"{0} <b>雪</b>", astrid.Id, Me(), "PartyRequest", "trap"});
    Settle(astrid);
    EXPECT_EQ(LinesWith(astrid).back(), "ChatMessage: {0} <b>雪</b>");
    EXPECT_EQ(Chats().FindFriend(astrid.Id)->PendingMessages, 1);
}

TEST_F(ChatManagerTest, WhatIsSentWithoutAConnectionGoesOutWithTheNext)
{
    auto& astrid = AddFriend("Astrid");
    auto& bjorn = AddFriend("Bjorn");
    auto& carl = AddPlayer("Carl");
    Chats().ChatClient().Disconnect();
    Chats().SendFriendRequest(carl.Id, "Carl");
    Chats().SendFriendRemove(bjorn.Id);
    Chats().SendPrivateMessage({"I'm late", Me(), astrid.Id});
    astrid.Tell(ChatPrivateMessage{"Where are you?", astrid.Id, Me()});

    AuthenticationManager::Instance()->Relogin(); // which begins a new session
    Hear(carl, "FriendRequest");
    Hear(bjorn, "FriendRemove");
    Hear(astrid, "I'm late");
    Until("the answer", [] { return Chats().CountPendingMessages() > 0; });
    Settle(astrid);
    EXPECT_EQ(Chats().CountPendingMessages(), 1) << "his own line is no news to him";
    EXPECT_EQ(Listed(carl.Id) + Listed(bjorn.Id), "Receivednone");
    EXPECT_EQ(astrid.Heard("I'm late"), 1);
}

TEST_F(ChatManagerTest, AfterASearchHeIsToldOfAMessageAndOfTheInvitationThatFollowedIt)
{
    auto& astrid = AddFriend("Astrid");
    RoomEntry::BeginMultiplayerState();
    astrid.Tell(ChatPrivateMessage{"Are you there?", astrid.Id, Me()});
    astrid.Tell(ChatPartyRequest{astrid.Id, Me(), "p"});
    Settle(astrid);
    RoomEntry::EndMultiplayerState();
    See("Message from Astrid");
    See("mainmenu.party.notif.invite_title");
    EXPECT_EQ(Chats().CountPendingMessages(), 2);
    Chats().RemovePartyRequests(astrid.Id);
    EXPECT_EQ(Chats().CountPendingMessages(), 1);
}

TEST_F(ChatManagerTest, ALineIsStoredAsItComesOrElseKeptByTheService)
{
    auto& astrid = AddFriend("Astrid");
    astrid.Tell(ChatPrivateMessage{"The harbour burns", astrid.Id, Me()});
    Settle(astrid);
    const auto stored = GameDataManager::GetChatHistory<ChatPrivateMessage>(astrid.Id);
    ASSERT_FALSE(stored.empty());
    EXPECT_EQ(stored.back().Body, "The harbour burns");

    RoomEntry::BeginMultiplayerState(); // which has no time to store anything
    astrid.Tell(ChatPrivateMessage{"Where are you?", astrid.Id, Me()});
    Settle(astrid);
    ChatUser restarted(m_Services->Chat().Address(), Me(), GameDataManager::SessionToken);
    Until("the service to tell it again", [&] {
        restarted.Client.Service();
        return restarted.Notes.size() > 1;
    });
    EXPECT_NE(restarted.Notes.back().find("Where are you?"), std::string::npos);
}

TEST_F(ChatManagerTest, AFriendshipThatAKilledGameHasNotStoredIsToldOfByTheNextOnce)
{
    auto& astrid = AddPlayer("Astrid");
    RoomEntry::BeginMultiplayerState();
    Chats().SendFriendRequest(astrid.Id, "Astrid");
    Until("the request", [&] { return Chats().FindFriend(astrid.Id) != nullptr; });
    astrid.Tell(ChatFriendResponse{astrid.Id, Me(), true});
    Until("the friend", [&] { return Chats().FindFriend(astrid.Id)->IsOnline(); });
    const auto before = LinesWith(astrid);

    Kill();
    Chats().Initialize("eu");
    EXPECT_EQ(LinesWith(astrid), Texts());
    Until("the line", [&] { return LinesWith(astrid) == before; });
    astrid.Tell(ChatFriendResponse{astrid.Id, Me(), true});
    Settle(astrid);
    EXPECT_EQ(LinesWith(astrid), before);
}

TEST_F(ChatManagerTest, ALineThatWasStoredDuringAnOutageComesOnceThoughTheGameIsKilled)
{
    auto& astrid = AddFriend("Astrid");
    RoomEntry::BeginMultiplayerState();
    astrid.Tell(ChatPrivateMessage{"Where are you?", astrid.Id, Me()});
    Settle(astrid);
    const auto before = LinesWith(astrid);
    m_Services->Chat().SetDown(true);
    Until("the loss", [] { return Chats().IsDisconnected(); });
    Play(1.5); // in which the game tries to connect

    Kill();
    m_Services->Chat().SetDown(false);
    Chats().Initialize("eu");
    Until("the chat", [] { return Chats().IsConnected(); });
    Play(0.5);
    EXPECT_EQ(LinesWith(astrid), before);
}

TEST_F(ChatManagerTest, AnInvitationThatIsOverDoesNotComeBackWithTheNextRun)
{
    const Models::Friend record{"friend", "Astrid", EnumName(Accepted)};
    ChatFriend entry(record);
    entry.AddMessage({"", "friend", Me(), EnumName(FriendMessageType::PartyRequest), "party"});
    entry.SaveHistory();
    EXPECT_EQ(ChatFriend(record).MessageHistory.size(), 1u);
    entry.RemovePartyRequests();
    entry.SaveHistory();
    EXPECT_TRUE(ChatFriend(record).MessageHistory.empty());
}

TEST_F(ChatManagerTest, ALaterLoginAndARestartFindTheFriendAndTheLastFiftyLinesWithOneInvitation)
{
    if (!IsFirstRun())
    {
        ASSERT_EQ(Chats().Friends().size(), 1u);
        const auto& entry = *Chats().Friends().begin()->second;
        EXPECT_EQ(std::tie(entry.Name, entry.RequestStatus), std::tuple("Astrid", Accepted));
        ASSERT_EQ(entry.MessageHistory.size(), 50u);
        EXPECT_EQ(entry.MessageHistory.back().Body, "Good night");
        Until("the clan's chat", [] { return Clans().IsChatEnabled(); });
        return;
    }

    auto& astrid = AddFriend("Astrid");
    for (int i = 1; i <= 60; ++i)
        astrid.Tell(ChatPrivateMessage{std::to_string(i), astrid.Id, Me()});
    for (const auto* party : {"first", "second"})
        astrid.Tell(ChatPartyRequest{astrid.Id, Me(), party});
    Settle(astrid);
    Chats().SendPartyRequest(astrid.Id, "own");
    Hear(astrid, "own");

    AuthenticationManager::Instance()->Relogin();
    Until("the logout", [] { return Chats().IsDisconnected(); });
    Until("the friend", [&] { return Chats().IsConnected() && Chats().OnlineFriends().Contains(astrid.Id); });
    const auto& lines = Chats().FindFriend(astrid.Id)->MessageHistory;
    ASSERT_EQ(lines.size(), 50u);
    EXPECT_EQ(lines.front().Body, "12");
    EXPECT_EQ(lines.back().PartyData, "second");

    Clans().JoinClan(FoundClan(astrid, "Wolves", ClanInviteType::Open));
    Until("the clan's chat", [] { return Clans().IsChatEnabled(); });
    astrid.Tell(ChatPrivateMessage{"Good night", astrid.Id, Me()});
    Settle(astrid);
    Restart();
}

TEST_F(ChatManagerTest, TheConnectionComesBackWithTheServiceButNotAfterALogoutOrFromAnotherDevice)
{
    m_Services->Chat().SetDown(true);
    Until("the loss", [] { return !Chats().IsConnected(); });
    Play(2.5);
    m_Services->Chat().SetDown(false);
    Until("the chat", [] { return Chats().IsConnected(); });

    ChatUser elsewhere(m_Services->Chat().Address(), Me(), GameDataManager::SessionToken);
    Until("the other device", [&] { return elsewhere.Client.Service(), !Chats().IsConnected(); });
    Play(2.5);
    EXPECT_TRUE(Chats().IsDisconnected());
    Chats().Connect(true);
    Until("the chat", [] { return Chats().IsConnected(); });

    Chats().Disconnect();
    Play(0.2);
    Chats().Connect(true);
    Chats().Disconnect(); // while the list is on its way
    Play(2.5);
    EXPECT_TRUE(Chats().IsDisconnected());
}

TEST_F(ChatManagerTest, StatusTextsAreCutAndFriendsAreOrdered)
{
    const std::string x62(62, 'x');
    for (const auto& [given, kept] : {std::pair<std::string, std::string>(" hi\t", "hi"),
                                      {x62 + "ab", x62 + "ab"},
                                      {x62 + "abc", x62 + "a"},
                                      {x62 + "😀b", x62}})
    {
        Chats().SendSetStatusMessage(given);
        EXPECT_EQ(Chats().StatusMessage(), kept);
    }

    std::vector<std::shared_ptr<ChatFriend>> ordered;
    const auto add = [&](int32_t status, FriendRequestStatus request, const char* name, bool isUnread = false) {
        auto& entry = *ordered.emplace_back(std::make_shared<ChatFriend>(Models::Friend{"", name, EnumName(request)}));
        entry.OnlineStatus = status;
        entry.PendingMessages = isUnread;
    };
    add(1, Accepted, "bo"), add(6, Accepted, "Bo"), add(2, Accepted, "cy"), add(2, Accepted, "Al", true);
    add(2, FriendRequestStatus::Sent, "c"), add(2, Rejected, "b"), add(2, Received, "a");
    add(0, Received, "d"), add(0, Rejected, "c"), add(0, FriendRequestStatus::Sent, "b"), add(0, Accepted, "a", true),
        add(0, Accepted, "b");
    std::vector sorted(ordered.rbegin(), ordered.rend());
    std::ranges::stable_sort(sorted, ChatFriendComparer());
    EXPECT_EQ(sorted, ordered);
}
