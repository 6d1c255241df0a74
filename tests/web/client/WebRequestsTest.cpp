#include "web/client/WebFixture.h"
#include "web/records/Loadout.h"

/// Keeps what the server is asked.
class WebRequestsTest : public WebFixture
{
protected:
    WebRequestsTest()
    {
        m_Answer = [this](const httplib::Request& request, auto&) {
            EXPECT_EQ(request.method, request.body.empty() ? "GET" : "POST") << request.target;
            m_Request = request.target + (request.body.empty() ? "" : " " + request.body);
            m_IsAsked = true;
        };
    }

    /// What the server receives when a request is made.
    std::string Receive(const std::function<void()>& makeRequest)
    {
        m_IsAsked = false;
        makeRequest();
        return WaitFor([this] { return m_IsAsked.load(); }) ? m_Request : "nothing";
    }

    WebClient& m_Web = *WebClient::Instance();

private:
    std::atomic<bool> m_IsAsked = false;
    std::string m_Request;
};

TEST_F(WebRequestsTest, EachGoesToItsEndpoint)
{
    const Models::Loadout loadout{
        std::make_shared<Models::LoadoutCharacter>("c"), std::make_shared<Models::LoadoutWeapon>("m"),
        std::make_shared<Models::LoadoutWeapon>("w1"), std::make_shared<Models::LoadoutWeapon>("w2"),
        std::make_shared<Models::LoadoutKit>("k")};
    const std::pair<std::function<void()>, std::string> requests[] = {
        {[&] { m_Web.GetPlayerSession("p", "hash"); }, "/api/sessions player_id=p&auth_hash=hash"},
        {[&] { m_Web.GetPlayer("p", true); },
         "/api/players/p/?session_token=T&include_config=true&client_version=1.2%20b"},
        {[&] { m_Web.GetLocalPlayerProfile(); }, "/api/players/me/profile/?session_token=T"},
        {[&] { m_Web.SetPlayerLoadout("p", loadout); },
         "/api/loadouts/p/?session_token=T "
         "character_id=c&melee_weapon_id=m&primary_weapon_id=w1&secondary_weapon_id=w2&kit_id=k"},
        {[&] { m_Web.CheckPlayerRegistered("p", "a@b"); }, "/api/accounts/p/?session_token=T email=a%40b"},
        {[&] { m_Web.CreateRegisteredPlayer("a@b"); }, "/api/accounts/new email=a%40b"},
        {[&] { m_Web.CheckEmailVerified("a@b"); },
         "/api/accounts/check/?session_token=T&session_player_id=me email=a%40b"},
        {[&] { m_Web.GetRemotePlayerProfile("p"); }, "/api/player_profiles/p?session_token=T&session_player_id=me"},
        {[&] { m_Web.GetForumNonce(); }, "/session/sso"},
        {[&] { m_Web.GetLeaderboards("p"); }, "/api/leaderboards/all?player_id=p&session_token=T"},
        {[&] { m_Web.GetTopPlayers(); }, "/api/leaderboards/global?session_token=T"},
        {[&] { m_Web.GetLocalTopPlayers("p"); }, "/api/leaderboards/local?player_id=p&session_token=T"},
        {[&] { m_Web.GetLeagueLeaderboard("p"); }, "/api/leaderboards/league?player_id=p&session_token=T"},
        {[&] { m_Web.GetFriendsLeaderboard("p"); }, "/api/leaderboards/friends?player_id=p&session_token=T"},
        {[&] { m_Web.GetClansLeaderboard("p"); }, "/api/leaderboards/clans?player_id=p&session_token=T"},

        {[&] { m_Web.GetMarketCards("p"); }, "/api/shop/p?session_token=T"},
        {[&] { m_Web.BuyInventoryCard("p", "i", 3); }, "/api/shop/cards/i?session_token=T player_id=p&quantity=3"},
        {[&] { m_Web.BuyThoriumPackage("p", "i"); }, "/api/shop/thorium/i?session_token=T player_id=p"},
        {[&] { m_Web.ExchangeCredits("p", 50); },
         "/api/shop/exchange/?session_token=T player_id=p&required_thorium=50"},
        {[&] { m_Web.BuySupplyCrate("p", "i"); }, "/api/shop/crates/i?session_token=T player_id=p"},
        {[&] { m_Web.BuyWeapon("p", "i"); }, "/api/weapons/i?session_token=T player_id=p"},
        {[&] { m_Web.BuyKit("p", "i"); }, "/api/kits/i?session_token=T player_id=p"},
        {[&] { m_Web.UpgradeCharacter("p", "i"); },
         "/api/inventories/p/characters/i/upgrade?session_token=T player_id=p"},
        {[&] { m_Web.UpgradeWeapon("p", "i"); }, "/api/inventories/p/weapons/i/upgrade?session_token=T player_id=p"},
        {[&] { m_Web.UnlockCharacterSkin("p", "s"); },
         "/api/inventories/p/character_skins/s/unlock?session_token=T player_id=p"},
        {[&] { m_Web.UnlockWeaponSkin("p", "s"); },
         "/api/inventories/p/weapon_skins/s/unlock?session_token=T player_id=p"},
        {[&] { m_Web.ApplyCharacterSkin("p", "i", "s"); },
         "/api/inventories/p/character_skins/s/apply?session_token=T player_id=p&character_id=i"},
        {[&] { m_Web.ApplyWeaponSkin("p", "i", "s"); },
         "/api/inventories/p/weapon_skins/s/apply?session_token=T player_id=p&weapon_id=i"},
        {[&] { m_Web.RemoveCharacterSkin("p", "i"); },
         "/api/inventories/p/character_skins/remove?session_token=T player_id=p&character_id=i"},
        {[&] { m_Web.RemoveWeaponSkin("p", "i"); },
         "/api/inventories/p/weapon_skins/remove?session_token=T player_id=p&weapon_id=i"},
        {[&] { m_Web.StartOpenCrate("p", "i"); },
         "/api/players/p/inventory/crates/i/start_open?session_token=T padding=padding"},
        {[&] { m_Web.FinishOpenCrate("p", "i"); },
         "/api/players/p/inventory/crates/i/finish_open?session_token=T padding=padding"},
        {[&] { m_Web.BuyCrate("p", "i"); }, "/api/players/p/inventory/crates/i/buy?session_token=T padding=padding"},
        {[&] { m_Web.OpenFreeCrate("p"); },
         "/api/players/p/inventory/crates/open_free_crate?session_token=T padding=padding"},

        {[&] { m_Web.GetFriends({}, {}, "p"); }, "/api/players/p/friends/?session_token=T"},
        {[&] { m_Web.CreateClan("p", "n", "m", 7, ClanInviteType::InviteOnly); },
         "/api/clans/create?session_token=T "
         "player_id=p&clan_name=n&clan_motto=m&clan_medal_limit=7&clan_type=InviteOnly"},
        {[&] { m_Web.GetClan("p"); }, "/api/clans/myclan?session_token=T&player_id=p"},
        {[&] { m_Web.ClanUpdate("p", "c", "m", 7, ClanInviteType::Open); },
         "/api/clans/c?session_token=T player_id=p&motto=m&medal_limit=7&type=Open"},
        {[&] { m_Web.SearchClanWithName("n"); }, "/api/clans/search?clan_name=n&session_token=T&player_id=me"},
        {[&] { m_Web.RequestToJoinClan("p", "c"); }, "/api/clans/c/join?session_token=T player_id=p"},
        {[&] { m_Web.CancelClanRequest("p", "c"); }, "/api/clans/c/cancel?session_token=T player_id=p"},
        {[&] { m_Web.AcceptPlayerToClan("p", "o", "c"); },
         "/api/clans/c/accept?session_token=T player_id=p&accepted_player_id=o"},
        {[&] { m_Web.RejectPlayerFromClan("p", "o", "c"); },
         "/api/clans/c/reject?session_token=T player_id=p&rejected_player_id=o"},
        {[&] { m_Web.PromoteClanMember("p", "c", "o"); },
         "/api/clans/c/members/o/promote?session_token=T&session_player_id=p promoter_id=p"},
        {[&] { m_Web.DemoteClanMember("p", "c", "o"); },
         "/api/clans/c/members/o/demote?session_token=T&session_player_id=p demoter_id=p"},
        {[&] { m_Web.KickClanMember("p", "c", "o"); },
         "/api/clans/c/members/o/kick?session_token=T&session_player_id=p kicker_id=p"},
        {[&] { m_Web.LeaveClan("p", "c"); }, "/api/clans/c/members/p/leave?session_token=T clan_id=c"},
    };
    for (const auto& [makeRequest, expected] : requests)
        EXPECT_EQ(Receive(makeRequest), expected);
}

TEST_F(WebRequestsTest, EachArgumentStaysOneValue)
{
    EXPECT_EQ(Receive([&] { m_Web.GetPlayersByName("a&b=c d"); }),
              "/api/player_profiles/search?name=a%26b%3Dc%20d&session_token=T&player_id=me");
    EXPECT_EQ(Receive([&] { m_Web.SearchClanWithTag("{own}"); }),
              "/api/clans/search?clan_tag=%7Bown%7D&session_token=T&player_id=me");
    EXPECT_EQ(Receive([&] { m_Web.BuyKit("p&q", "../a?b"); }), "/api/kits/..%2Fa%3Fb?session_token=T player_id=p%26q");
    EXPECT_EQ(Receive([&] { m_Web.ChangeName("p", "\"\\\n"); }),
              "/api/inventories/p/iap_contraband/contraband_name_change?session_token=T "
              "options=%7B%22name%22%3A%22%5C%22%5C%5C%5Cn%22%7D&player_id=p");
}

TEST_F(WebRequestsTest, EachQuestionForTheConfigurationIsNew)
{
    const auto ask = [&] { m_Web.GetAppConfig("1.2 b", "android"); };
    const auto first = Receive(ask);
    EXPECT_TRUE(first.starts_with("/status/1.2%20b/android?random=")) << first;
    RunFrames(1);
    EXPECT_NE(Receive(ask), first);
}
