#include "server/ServerBooks.h"
#include "server/WebServerFixture.h"

class ClanTest : public WebServerFixture
{
protected:
    ClanTest()
    {
        const auto clan = Ask<Models::ApiClan>("/clans/create", {{"clan_name", "Ice & Fire"},
                                                                 {"clan_motto", "Stay warm"},
                                                                 {"clan_medal_limit", "0"},
                                                                 {"clan_type", "InviteOnly"}});
        m_Clan = "/clans/" + *clan.Id;
    }

    /// Whoever calls from here on; the form of a clan call names the player.
    httplib::Params As(const Models::PlayerSession& session)
    {
        m_Session = session;
        return {{"player_id", *session.PlayerId}};
    }

    /// What a player is in the clan, as the player's own profile says.
    std::string RoleOf(const Models::PlayerSession& session)
    {
        As(session);
        const auto clan = Ask<Models::Profile>("/players/{own}/profile/").Clan;
        for (const auto& member : clan ? clan->ClanMembers : Models::ListOf<Models::ApiClanMember>())
            if (member->PlayerId == session.PlayerId)
                return *member->Role;
        return "";
    }

    const Models::PlayerSession m_Leader = m_Session;
    const Models::PlayerSession m_Other = LogIn();
    std::string m_Clan;
};

TEST_F(ClanTest, WhoAsksToJoinWaitsForAnOfficer)
{
    auto form = As(m_Other);
    ASSERT_EQ(Ask<Models::ClanSearchResult>("/clans/search?clan_name=ice%20%26").Clans.size(), 1u);
    EXPECT_EQ(Ask<Models::ClanSearchResult>("/clans/search?clan_tag=" + m_Clan.substr(7)).Clans.size(), 1u);
    EXPECT_EQ(Call("/clans/myclan?player_id={own}").status, 404);
    ServerBooks(m_Folder, *m_Other.PlayerId).ChangePlayer([](auto& player) { player.Profile->Medals = 50; });
    EXPECT_EQ(Ask<Models::ApiClan>(m_Clan + "/join", form).Medals, 0);
    EXPECT_EQ(RoleOf(m_Other), "Pending");
    EXPECT_EQ(Call(m_Clan + "/join", form).status, 409);
    EXPECT_TRUE(Ask<bool>(m_Clan + "/cancel", form));
    EXPECT_EQ(RoleOf(m_Other), "");
    Ask<Models::ApiClan>(m_Clan + "/join", form);

    form.emplace("accepted_player_id", *m_Other.PlayerId);
    EXPECT_EQ(Call(m_Clan + "/accept", form).status, 403);
    form = As(m_Leader);
    form.emplace("accepted_player_id", *m_Other.PlayerId);
    EXPECT_EQ(Ask<Models::ApiClan>(m_Clan + "/accept", form).Medals, 50);
    EXPECT_EQ(RoleOf(m_Other), "Member");
}

TEST_F(ClanTest, RanksDecideWhoMayDoWhat)
{
    auto form = As(m_Leader);
    form.insert({{"motto", "Come in"}, {"medal_limit", "0"}, {"type", "Open"}});
    EXPECT_EQ(Ask<Models::ApiClan>(m_Clan, form).Motto, "Come in");
    form.find("type")->second = "Ajar";
    EXPECT_EQ(Call(m_Clan, form).status, 400);
    form.find("type")->second = "Open";
    form.find("motto")->second = std::string(41, 'x');
    EXPECT_EQ(Call(m_Clan, form).status, 400);
    EXPECT_EQ(Call("/clans/create", {{"clan_name", std::string(26, 'x')}}).status, 400);

    Ask<Models::ApiClan>(m_Clan + "/join", As(m_Other));
    EXPECT_EQ(RoleOf(m_Other), "Member");
    const auto other = m_Clan + "/members/" + *m_Other.PlayerId;
    const auto leader = m_Clan + "/members/" + *m_Leader.PlayerId;
    const httplib::Params promoter{{"promoter_id", ""}};
    EXPECT_EQ(Call(leader + "/kick", promoter).status, 403);
    EXPECT_EQ(Call(m_Clan, form).status, 403);

    As(m_Leader);
    Ask<Models::ApiClan>(other + "/promote?session_player_id={own}", promoter);
    form = As(m_Other);
    form.insert({{"motto", "An officer's word"}, {"medal_limit", "0"}, {"type", "Open"}});
    EXPECT_EQ(Ask<Models::ApiClan>(m_Clan, form).Motto, "An officer's word");
    form.find("medal_limit")->second = "-50";
    EXPECT_EQ(Call(m_Clan, form).status, 400);

    As(m_Leader);
    Ask<Models::ApiClan>(other + "/promote", promoter);
    Ask<Models::ApiClan>(other + "/demote", promoter);
    Ask<Models::ApiClan>(other + "/promote", promoter);
    Ask<Models::ApiClan>(other + "/promote", promoter);
    EXPECT_EQ(RoleOf(m_Other), "Leader");
    EXPECT_EQ(RoleOf(m_Leader), "CoLeader");

    As(m_Other);
    Ask<Models::ApiClan>(other + "/leave", {{"clan_id", m_Clan}});
    EXPECT_EQ(RoleOf(m_Leader), "Leader");
    Ask<Models::ApiClan>(leader + "/leave", {{"clan_id", m_Clan}});
    EXPECT_EQ(Call(m_Clan + "/join", As(m_Other)).status, 404);
}
