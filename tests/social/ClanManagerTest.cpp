#include "social/SocialFixture.h"

class ClanManagerTest : public SocialFixture
{
protected:
    void SetUp() override
    {
        SocialFixture::SetUp();
        Clans().ClanLeftEvent.Add([this](bool isOut, const std::string& id) { m_Leavings += isOut && id == Me(); });
    }

    static Texts Lines()
    {
        Texts lines;
        for (const auto& line : Clans().MessageHistory())
            lines.push_back(ReplaceAll(line.Body, GameDataManager::PlayerName(), "Me"));
        return lines;
    }

    void AwaitLines(std::size_t count)
    {
        Until("the lines", [&] { return Lines().size() == count; });
    }

    int m_Leavings = 0;
};

TEST_F(ClanManagerTest, AFounderLetsOthersInAndTellsOfEachChange)
{
    Texts errors;
    Clans().ClanCreatedEvent.Add([&](const std::string& error, const auto&) { errors.push_back(error); });
    const auto found = [] { Clans().CreateClan("Wolves", "Old", 0, ClanInviteType::InviteOnly); };
    Tolerate("a clan");
    GameDataManager::Profile()->Level = 4;
    found();
    GameDataManager::Profile()->Level = 5;
    found();
    GameDataManager::Player->IsRegistered = true;
    found();
    Until("the clan's chat", [] { return Clans().IsChatEnabled(); });
    found();
    EXPECT_EQ(errors, (Texts{"You must be Level 5 or above to create a clan.",
                             "Guests cannot create a clan. Please set up your account first.", "",
                             "You are already in a clan."}));

    const auto id = Clans().CurrentClan()->Id;
    auto& astrid = AddPlayer("Astrid");
    astrid.Post("/clans/" + id + "/join");
    ListenToClan(astrid, id);
    astrid.Publish("clan_action" + id, ClanRequestMessage{astrid.Id, "Astrid"});
    Until("her request", [&] { return Clans().CurrentClan()->IsPendingMember(astrid.Id); });
    const auto name = Clans().CurrentClan()->GetPendingMembers().at(0).PlayerName;

    Clans().AcceptClanRequest(astrid.Id);
    AwaitLines(1);
    Clans().PromoteClanMember(astrid.Id);
    AwaitLines(2);
    Clans().PromoteClanMember(astrid.Id);
    AwaitLines(3);
    Clans().UpdateClanSettings("New", ClanInviteType::InviteOnly, 0);
    AwaitLines(4);
    Clans().KickClanMember(astrid.Id);
    AwaitLines(5);
    EXPECT_EQ(Lines(), (Texts{name + " was accepted into the clan.", name + " was promoted to Officer by Me.",
                              name + " was promoted to Co-leader by Me.", "Me changed the motto to: New\n",
                              name + " was removed from the clan by Me."}));
    Hear(astrid, R"("member_type":4,"update_type":3)");

    Clans().LeaveClan();
    Hear(astrid, R"("member_type":5,"update_type":4)");
    EXPECT_EQ(m_Leavings, 1);
    EXPECT_FALSE(Clans().IsInClan() || GameDataManager::Profile()->Clan);
}

TEST_F(ClanManagerTest, WhoWaitsHasNoChatUntilTheWebApiSaysHeIsIn)
{
    auto& astrid = AddPlayer("Astrid");
    const auto id = FoundClan(astrid, "Wolves", ClanInviteType::InviteOnly);
    Clans().JoinClan(id);
    Hear(astrid, "ClanRequest");
    const ClanResponseMessage welcome{astrid.Id, Me(), "Me", true};
    astrid.Publish("clan_action" + id, welcome);
    Settle(astrid);
    EXPECT_EQ(astrid.Heard("ClanRequest"), 2); // on each channel
    EXPECT_FALSE(Clans().IsChatEnabled() || Chats().IsSubscribedToChannel("clan_chat" + id));

    astrid.Post("/clans/" + id + "/accept", {{"accepted_player_id", Me()}});
    astrid.Publish("clan_action" + id, welcome);
    AwaitLines(1);
    EXPECT_EQ(Lines(), Texts{"Me wants to join the clan."});

    BreakConnection();
    Settle(astrid);
    EXPECT_EQ(Lines().size(), 1u);
    Chats().Initialize("eu"); // as a login does that finds the last connection standing
    Until("the clan's chat", [] { return Clans().IsChatEnabled(); });
    Clans().SendTextMessage("Still here");
    Hear(astrid, "Still here");
}

TEST_F(ClanManagerTest, AStrangerIsNotHeardAndAMemberOnlyUnderHisNameAndInHisRole)
{
    auto& astrid = AddPlayer("Astrid");
    auto& loki = AddPlayer("Loki");
    const auto id = FoundClan(astrid, "Wolves", ClanInviteType::Open);
    loki.Client.Subscribe("clan_chat" + id);
    Hear(loki, "The channel is for others");
    loki.Post("/clans/" + id + "/join");
    ListenToClan(loki, id);
    loki.Post("/clans/" + id + "/members/" + loki.Id + "/leave"); // but he keeps listening
    Clans().JoinClan(id);
    AwaitLines(1);

    const auto kickBy = [](const OtherPlayer& sender) {
        return ClanPlayerUpdateMessage{sender.Id, sender.Name,      Me(),
                                       "Me",      ClanRole::Member, ClanPlayerUpdateType::Kicked};
    };
    loki.Publish("clan_action" + id, kickBy(astrid));
    loki.Publish("clan_action" + id, kickBy(loki));
    loki.Publish("clan_action" + id, ClanResponseMessage{loki.Id, Me(), "Me", false});
    loki.Publish("clan_chat" + id, ClanTextMessage{astrid.Id, "Astrid", "forged"});
    loki.Client.PublishMessage("clan_chat" + id, R"({"message_type":"Hug"})");
    const auto fetches = Sent("/").size();
    for (int i = 0; i < 100; ++i)
    {
        loki.Publish("clan_chat" + id, ClanTextMessage{loki.Id, "Astrid", "from outside"});
        loki.Publish("clan_action" + id, ClanRequestMessage{loki.Id, "Loki"});
    }
    Settle(loki);
    EXPECT_LT(Sent("/").size() - fetches, 50u);
    astrid.Publish("clan_chat" + id, ClanPlayerUpdateMessage{astrid.Id});
    AwaitLines(2);
    EXPECT_EQ(Lines(), (Texts{"Me has joined the clan.", "Oh dear, an unknown player update was received."}));
    EXPECT_EQ(m_Leavings, 0);

    loki.Post("/clans/" + id + "/join"); // of which the game hasn't heard
    loki.Publish("clan_chat" + id, kickBy(loki));
    loki.Publish("clan_chat" + id, ClanTextMessage{loki.Id, "Astrid", "from inside"});
    AwaitLines(3);
    EXPECT_EQ(Lines().back(), "from inside");
    EXPECT_EQ(Clans().MessageHistory().back().SenderName, "Loki");

    for (int i = 1; i <= 300; ++i)
        loki.Publish("clan_chat" + id, ClanTextMessage{loki.Id, "Loki", std::to_string(i)});
    Until("the flood", [] { return Lines().back() == "300"; });
    EXPECT_EQ(Lines().size(), ClanManager::MOST_LINES);

    astrid.Post("/clans/" + id + "/members/" + Me() + "/kick");
    loki.Publish("clan_action" + id, kickBy(loki)); // the web API bears him out
    Until("the end", [] { return Chats().ChatClient().PublicChannels().empty(); });
    EXPECT_EQ(m_Leavings, 1);
}

TEST_F(ClanManagerTest, WhoWasDismissedOrLetInUnheardLearnsItWhenHeIsBackOrWantsOut)
{
    auto& astrid = AddPlayer("Astrid");
    const auto id = FoundClan(astrid, "Wolves", ClanInviteType::Open);
    const auto clan = "/clans/" + id;
    const auto kick = clan + "/members/" + Me() + "/kick";
    const auto join = [&] {
        Clans().JoinClan(id);
        Until("the clan and its channels",
              [] { return Clans().IsInClan() && !Chats().ChatClient().PublicChannels().empty(); });
    };
    const auto whileAway = [&](const std::string& call, const httplib::Params& fields = {}) {
        m_Services->Chat().SetDown(true);
        Until("the loss", [] { return !Chats().IsConnected(); });
        astrid.Post(call, fields);
        m_Services->Chat().SetDown(false);
    };
    const auto awaitLeaving = [&](int count) {
        Until("the end", [&] { return m_Leavings == count && Chats().ChatClient().PublicChannels().empty(); });
        EXPECT_FALSE(Clans().IsInClan());
    };
    Tolerate("The channel is for others");
    join();
    whileAway(kick);
    awaitLeaving(1);
    join();
    astrid.Post(kick);
    Clans().LeaveClan();
    awaitLeaving(2);

    astrid.Post(clan, {{"motto", ""}, {"medal_limit", "0"}, {"type", "InviteOnly"}});
    join();
    whileAway(clan + "/accept", {{"accepted_player_id", Me()}});
    Until("the clan's chat", [] { return Clans().IsChatEnabled(); });
    Clans().LeaveClan();
    awaitLeaving(3);
    join();
    astrid.Post(clan + "/members/" + astrid.Id + "/leave"); // which dissolves it
    Clans().CancelClanRequest(Me());
    awaitLeaving(4);
}

TEST_F(ClanManagerTest, AReplyThatComesAfterTheRemovalDoesNotBringTheClanBack)
{
    auto& astrid = AddPlayer("Astrid");
    const auto id = FoundClan(astrid, "Wolves", ClanInviteType::Open);
    Clans().JoinClan(id);
    AwaitLines(1);

    std::optional<bool> isLoaded;
    Clans().RefreshClanData(id, [&](bool result) { isLoaded = result; });
    const ClanPlayerUpdateMessage kick{astrid.Id, "Astrid", Me(), "Me", ClanRole::Member, ClanPlayerUpdateType::Kicked};
    Clans().OnClanActionMessage("clan_action" + id, astrid.Id, WriteJson(ClanMessageContainer::Of(kick), CHAT_KEYS));
    EXPECT_EQ(m_Leavings, 1);
    Until("the reply", [&] { return isLoaded.has_value(); });
    EXPECT_FALSE(*isLoaded || Clans().IsInClan());
}
