#include "server/ServerBooks.h"
#include "server/WebServerFixture.h"
#include "web/records/Leaderboards.h"

#include <fstream>
#include <list>

TEST_F(WebServerFixture, APlayerIsFoundAgainByAKeyThatStays)
{
    Start();
    const auto again = LogIn(m_Session);
    EXPECT_EQ(again.PlayerId, m_Session.PlayerId);
    EXPECT_NE(again.SessionToken, m_Session.SessionToken);
    const auto afterALostReply = LogIn(m_Session);
    EXPECT_EQ(afterALostReply.PlayerId, m_Session.PlayerId);
    EXPECT_EQ(afterALostReply.PassKey, again.PassKey);
    EXPECT_NE(LogIn().PassKey, again.PassKey);

    m_Session = LogIn(afterALostReply);
    EXPECT_FALSE(LogIn({m_Session.PlayerId, "", "' OR 1 --"}).PlayerId);
    EXPECT_EQ(Send("/sessions", {{"player_id", *m_Session.PlayerId}, {"auth_hash", ""}}).status, 401);
    const auto player = Ask<Models::PlayerWithConfig>("/players/{own}/?include_config=true&client_version=1.0.0");
    EXPECT_EQ(player.SessionCount, 4);
    EXPECT_EQ(player.Loadout->PrimaryWeapon->Level, 1);
    EXPECT_FALSE(player.WeaponUpgrades.empty() || player.Maps.empty() || !player.CardShop);
}

TEST_F(WebServerFixture, BrokenTextsAndPackedFloodsAreRefusedAndIdlersStallNobody)
{
    EXPECT_EQ(Call("/clans/create", {{"name", "Wolves"}, {"motto", "\xC3("}}).body,
              R"({"error":"A text has a broken character"})");
    EXPECT_EQ(Send("/sessions", {{"padding", std::string(100'000, 'x')}}).status, 200);

    httplib::Client client(m_Server->Address());
    client.set_compress(true);
    client.set_read_timeout(60); // seconds: unpacking takes its time on a busy machine
    const auto flood = client.Post("/sessions", std::string(9 << 20, 'x'), "text/plain");
    ASSERT_TRUE(flood) << flood.error();
    EXPECT_EQ(flood->status, 413);

    std::vector<socket_t> sockets;
    const auto port = std::stoi(m_Server->Address().substr(m_Server->Address().rfind(':') + 1));
    const sockaddr_in address{AF_INET, htons(port), {htonl(INADDR_LOOPBACK)}};
    for (int i = 0; i < 20; ++i)
        ASSERT_EQ(connect(sockets.emplace_back(socket(AF_INET, SOCK_STREAM, 0)),
                          reinterpret_cast<const sockaddr*>(&address), sizeof address),
                  0);
    client.set_read_timeout(3);
    EXPECT_TRUE(client.Get("/status/1/android"));
    std::ranges::for_each(sockets, close);
}

TEST_F(WebServerFixture, NoSecretIsKeptAsItIs)
{
    m_Server.reset();
    std::string kept;
    for (const auto& file : std::filesystem::directory_iterator(m_Folder))
        kept.append(std::istreambuf_iterator(std::ifstream(file.path(), std::ios::binary).rdbuf()), {});
    EXPECT_NE(kept.find(*m_Session.PlayerId), kept.npos);
    EXPECT_EQ(kept.find(*m_Session.SessionToken), kept.npos);
    EXPECT_EQ(kept.find(*m_Session.PassKey), kept.npos);
    EXPECT_EQ(kept.find(Sha256(*m_Session.PlayerId + *m_Session.PassKey)), kept.npos);
}

TEST_F(WebServerFixture, ATokenSpeaksOnlyForItsPlayer)
{
    const auto other = LogIn();
    EXPECT_TRUE(m_Server->IsSession(*other.PlayerId, *other.SessionToken));
    EXPECT_FALSE(m_Server->IsSession(*m_Session.PlayerId, *other.SessionToken));
    EXPECT_FALSE(m_Server->IsSession("", ""));

    EXPECT_EQ(Call("/players/" + *other.PlayerId + "/profile/").status, 403);
    EXPECT_EQ(Call("/shop/exchange/", {{"player_id", *other.PlayerId}, {"required_thorium", "20"}}).status, 403);
    EXPECT_EQ(Call("/clans/search?clan_name=x&player_id=" + *other.PlayerId).status, 403);
    EXPECT_EQ(Send("/players/" + *other.PlayerId + "/profile/").status, 401);
    LogIn(m_Session);
    EXPECT_EQ(Call("/players/{own}/profile/").status, 401); // a later login has ended the session
}

TEST_F(WebServerFixture, PlayersAreCalledWhatTheyWantUnlessSomebodyElseIs)
{
    const auto rename = [&](const std::string& name) {
        return Call("/inventories/{own}/iap_contraband/contraband_name_change",
                    {{"options", "{\"name\":\"" + name + "\"}"}, {"player_id", *m_Session.PlayerId}});
    };
    const auto first = m_Session;
    for (const auto* refused : {"", "   ", "Robert'); DROP", R"(Bj\u00f6rn\n)", R"(Ann\u200b)", R"(\u202eAnn)"})
        EXPECT_EQ(rename(refused).status, 400) << refused;
    EXPECT_EQ(rename(R"(Bj\u00f6rn 50)").status, 200);
    EXPECT_EQ(rename("Again").status, 402);

    m_Session = LogIn();
    EXPECT_EQ(rename(R"(BJ\u00d6RN 50)").status, 409);
    const auto found = Ask<Models::PlayerSearchResults>("/player_profiles/search?name=bj%C3%B6rn%2050");
    ASSERT_EQ(found.PlayerProfiles.size(), 1u);
    EXPECT_EQ(found.PlayerProfiles[0]->Name, "Björn 50");
    const auto profile = Ask<Models::RemoteProfile>("/player_profiles/" + *first.PlayerId);
    EXPECT_EQ(profile.Name, "Björn 50");
    EXPECT_EQ(profile.Loadout->Character->Id, "ranger");
}

TEST_F(WebServerFixture, ALoadoutHoldsOnlyWhatIsOwned)
{
    httplib::Params loadout{{"character_id", "ranger"},
                            {"melee_weapon_id", ""},
                            {"primary_weapon_id", "sexton"},
                            {"secondary_weapon_id", "northwind"},
                            {"kit_id", "standard_ied"}};
    Ask<std::string>("/loadouts/{own}/", loadout);
    loadout.find("melee_weapon_id")->second = "beacon";
    EXPECT_EQ(Call("/loadouts/{own}/", loadout).status, 404);
    const auto kept = Ask<Models::PlayerWithConfig>("/players/{own}/?include_config=false").Loadout;
    EXPECT_EQ(kept->MeleeWeapon->Id, "");
    EXPECT_EQ(kept->PrimaryWeapon->Id, "sexton");
}

TEST_F(WebServerFixture, PlayersAreRankedByMedals)
{
    const auto add = [&](const char* name, int32_t medals, const char* country, const char* league) {
        const auto session = LogIn();
        ServerBooks(m_Folder, *session.PlayerId).ChangePlayer([&](auto& player) {
            player.Profile->Name = name;
            player.Profile->Medals = medals;
            player.Profile->HighestMedals = 3000 - medals; // which don't count, nor does the level
            player.Profile->Level = 3000 - medals;
            player.Profile->CountryCode = country;
            player.Profile->League = league;
        });
        return session;
    };
    const auto ann = add("ann", 450, "is", "bronze");
    const auto bob = add("bob", 2100, "no", "gold");
    add("cem", 700, "no", "bronze");
    ServerBooks(m_Folder, *m_Session.PlayerId).ChangePlayer([&](auto& player) {
        player.Profile->Name = "own";
        player.Profile->Medals = 500;
        player.Profile->CountryCode = "is";
        player.Profile->League = "bronze";
        player.Friends = {std::make_shared<Models::Friend>(bob.PlayerId, "bobby", "Accepted"),
                          std::make_shared<Models::Friend>(ann.PlayerId, "ann", "Sent")};
    });

    const auto namesOn = [&](const std::string& board) {
        std::string names;
        for (const auto& entry : Ask<Models::LeaderboardPlayerList>("/leaderboards/" + board).Leaderboard)
            names += *entry->Name + " ";
        return names;
    };
    EXPECT_EQ(namesOn("global"), "bob cem own ann ");
    EXPECT_EQ(namesOn("local"), "own ann ");
    EXPECT_EQ(namesOn("league"), "cem own ann ");
    EXPECT_EQ(namesOn("friends"), "bob own ");
    EXPECT_EQ(Ask<Models::Leaderboards>("/leaderboards/all?player_id={own}").LeagueLeaderboard.size(), 3u);
    EXPECT_EQ(Ask<Models::FriendList>("/players/{own}/friends/").Friends.at(0)->Name, "bob"); // as he calls himself now

    Clock::Advance(7 * 24 * 3600); // the weekly boards begin anew, with who comes back
    LogIn(ann);
    for (const auto* board : {"global", "local", "league"})
        EXPECT_EQ(namesOn(board), "own ann ") << board;
    EXPECT_EQ(namesOn("friends"), "bob own ");
}

TEST_F(WebServerFixture, WhoHasPlayedIsStillInTheLeagueOfThoseWhoHaveNot)
{
    const auto newcomer = LogIn();
    Models::MatchData match{.GameMode = "Mayhem", .FinishedPlayerCount = 4, .WinningTeam = "None"};
    match.PlayerMatchData.push_back(std::make_shared<Models::PlayerMatchData>(
        Models::PlayerMatchData{.PlayerId = newcomer.PlayerId, .IsRanked = true, .Rank = 1, .Team = "None"}));
    m_Server->Book(match, false);
    EXPECT_EQ(Ask<Models::LeaderboardPlayerList>("/leaderboards/league").Leaderboard.size(), 2u);
}

TEST_F(WebServerFixture, AStarOfAMissionPaysOnce)
{
    int32_t xp = 0;
    for (const auto& [deaths, jams, earned] : {std::tuple(1, 0, 1040), {0, 0, 2040}, {0, 1, 40}})
    {
        const auto record = std::make_shared<Models::PlayerMatchData>(
            Models::PlayerMatchData{.PlayerId = m_Session.PlayerId, .XpEarned = 40, .Team = "Alpha", .Deaths = deaths});
        m_Server->Book({.GameMode = "Scavenge",
                        .MapId = "stadium",
                        .WinningTeam = "Alpha",
                        .ExtractionsJammed = jams,
                        .PlayerMatchData = {record}},
                       true);
        EXPECT_EQ(record->XpEarned, earned);
        EXPECT_EQ(m_Server->FindPlayer(*m_Session.PlayerId)->Profile->Xp, xp += earned);
    }
}

TEST_F(WebServerFixture, TroubleCanBeMadeOnPurpose)
{
    const auto getConfig = [&] {
        return ReadWebJson<Models::AppConfig>(Send("/status/1.0.0/android?random=1").body, RECORD_KEYS).value();
    };
    EXPECT_EQ(getConfig().Validate(), "");
    EXPECT_EQ(getConfig().ApiUrl, m_Server->Address());
    m_Server->SetStatus("maintenance", "Back at noon", "http://127.0.0.1/news");
    EXPECT_EQ(getConfig().GetStatus(), ApiStatusType::Maintenance);
    EXPECT_EQ(getConfig().StatusMessage, "Back at noon");

    m_Server->Fail("/players", 503);
    EXPECT_EQ(Call("/players/{own}/profile/").status, 503);
    EXPECT_EQ(Call("/clans/myclan").status, 404);
    m_Server->Fail("", 0);
    EXPECT_EQ(Call("/players/{own}/profile/").status, 200);

    m_Server->Ban(*m_Session.PlayerId);
    EXPECT_EQ(Call("/players/{own}/profile/").status, 401);
    const auto banned = LogIn(m_Session);
    EXPECT_EQ(banned.Validate(), "");
    EXPECT_EQ(banned.GetBanStatus(), BanStatusType::Banned);
    EXPECT_FALSE(m_Server->IsSession(*banned.PlayerId, *banned.SessionToken));
}

TEST_F(WebServerFixture, ACrowdIsServedThoughNobodyClosesTheConnection)
{
    std::list<httplib::Client> clients;
    std::vector<std::thread> crowd;
    std::atomic<int> served = 0;
    for (int i = 0; i < 100; ++i)
    {
        auto& client = clients.emplace_back(m_Server->Address());
        client.set_keep_alive(true);
        client.set_read_timeout(4); // seconds; an idle connection would hold its thread for five
        crowd.emplace_back([&] {
            const auto reply = client.Get("/status/1.0.0/android");
            served += reply && reply->status == 200;
        });
    }
    for (auto& each : crowd)
        each.join();
    EXPECT_EQ(served, 100);
}
