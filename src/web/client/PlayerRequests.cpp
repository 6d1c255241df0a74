#include "web/client/PlayerRequests.h"

#include "core/settings/Settings.h"
#include "engine/base/Json.h"
#include "web/client/WebApi.h"
#include "web/records/Leaderboards.h"
#include "web/records/Player.h"
#include "web/records/RecordKeys.h"
#include "web/records/Session.h"

using namespace Velunor::Api::Models;

void PlayerRequests::GetAppConfig(const std::string& version, const std::string& platform,
                                  OnRecord<AppConfig> onSuccess, OnWebError onError)
{
    // The time keeps caches on the way from giving an old answer.
    const auto url =
        Settings::Deployment()->VersionStatusUrl +
        WebApi::Fill("/{version}/{platform}?random={now}",
                     {{"version", version}, {"platform", platform}, {"now", std::to_string(DateTime::UtcNow().Ticks)}});
    Log::Info("Getting app config, URL:" + url);
    WebClient::Instance()->MakeRequest(url, onSuccess, onError);
}

void PlayerRequests::GetPlayerSession(const std::string& playerId, const std::string& authToken,
                                      OnRecord<PlayerSession> onSuccess, OnWebError onError)
{
    WebApi::Ask("/sessions", {}, {{"player_id", playerId}, {"auth_hash", authToken}}, onSuccess, onError);
}

void PlayerRequests::GetPlayer(const std::string& playerId, bool includeConfig, OnRecord<PlayerWithConfig> onSuccess,
                               OnWebError onError)
{
    WebApi::Get(
        "/players/{player}/?session_token={token}&include_config={config}&client_version={version}",
        {{"player", playerId}, {"config", includeConfig ? "true" : "false"}, {"version", Settings::Global()->Version}},
        onSuccess, onError);
}

void PlayerRequests::GetLocalPlayerProfile(OnRecord<Profile> onSuccess, OnWebError onError)
{
    WebApi::Get("/players/{own}/profile/?session_token={token}", {}, onSuccess, onError);
}

void PlayerRequests::SetPlayerLoadout(const std::string& playerId, const Loadout& loadout,
                                      std::function<void(std::string)> onSuccess, OnWebError onError)
{
    const auto sent = loadout.GetPhotonLoadout(); // which makes sure that no part is missing
    WebApi::Post("/loadouts/{player}/?session_token={token}", {{"player", playerId}},
                 {{"character_id", sent.Character->Id.value()},
                  {"melee_weapon_id", sent.MeleeWeapon->Id.value()},
                  {"primary_weapon_id", sent.PrimaryWeapon->Id.value()},
                  {"secondary_weapon_id", sent.SecondaryWeapon->Id.value()},
                  {"kit_id", sent.Kit->Id.value()}},
                 onSuccess, onError);
}

void PlayerRequests::ChangeName(const std::string& playerId, const std::string& newName, OnRecord<Profile> onSuccess,
                                OnWebError onError)
{
    const std::map<std::string, std::string> options{{"name", newName}};
    WebApi::Post("/inventories/{player}/iap_contraband/contraband_name_change?session_token={token}",
                 {{"player", playerId}}, {{"options", WriteWebJson(options, RECORD_KEYS)}, {"player_id", playerId}},
                 onSuccess, onError);
}

void PlayerRequests::CheckPlayerRegistered(const std::string& playerId, const std::string& emailAddress,
                                           OnRecord<ApiAccountStatus> onSuccess, OnWebError onError)
{
    WebApi::Ask("/accounts/{player}/?session_token={token}", {{"player", playerId}}, {{"email", emailAddress}},
                onSuccess, onError);
}

void PlayerRequests::CreateRegisteredPlayer(const std::string& emailAddress, std::function<void(bool)> onSuccess,
                                            OnWebError onError)
{
    WebApi::Ask("/accounts/new", {}, {{"email", emailAddress}}, onSuccess, onError);
}

void PlayerRequests::CheckEmailVerified(const std::string& email, OnRecord<PlayerSession> onSuccess, OnWebError onError)
{
    WebApi::Ask("/accounts/check/?session_token={token}&session_player_id={own}", {}, {{"email", email}}, onSuccess,
                onError);
}

void PlayerRequests::GetRemotePlayerProfile(const std::string& playerId, OnRecord<RemoteProfile> onSuccess,
                                            OnWebError onError)
{
    WebApi::Get("/player_profiles/{player}?session_token={token}&session_player_id={own}", {{"player", playerId}},
                onSuccess, onError);
}

void PlayerRequests::GetForumNonce(OnRecord<ForumNonce> onSuccess, OnWebError onError)
{
    WebClient::Instance()->MakeRequest(Settings::Deployment()->ForumUrl + "/session/sso", onSuccess, onError);
}

void PlayerRequests::GetLeaderboards(const std::string& playerId, OnRecord<Leaderboards> onSuccess, OnWebError onError)
{
    WebApi::Get("/leaderboards/all?player_id={player}&session_token={token}", {{"player", playerId}}, onSuccess,
                onError);
}

void PlayerRequests::GetTopPlayers(OnRecord<LeaderboardPlayerList> onSuccess, OnWebError onError)
{
    WebApi::Get("/leaderboards/global?session_token={token}", {}, onSuccess, onError);
}

void PlayerRequests::GetLocalTopPlayers(const std::string& playerId, OnRecord<LeaderboardPlayerList> onSuccess,
                                        OnWebError onError)
{
    WebApi::Get("/leaderboards/local?player_id={player}&session_token={token}", {{"player", playerId}}, onSuccess,
                onError);
}

void PlayerRequests::GetLeagueLeaderboard(const std::string& playerId, OnRecord<LeaderboardPlayerList> onSuccess,
                                          OnWebError onError)
{
    WebApi::Get("/leaderboards/league?player_id={player}&session_token={token}", {{"player", playerId}}, onSuccess,
                onError);
}

void PlayerRequests::GetFriendsLeaderboard(const std::string& playerId, OnRecord<LeaderboardPlayerList> onSuccess,
                                           OnWebError onError)
{
    WebApi::Get("/leaderboards/friends?player_id={player}&session_token={token}", {{"player", playerId}}, onSuccess,
                onError);
}

void PlayerRequests::GetClansLeaderboard(const std::string& playerId, OnRecord<LeaderboardClanList> onSuccess,
                                         OnWebError onError)
{
    WebApi::Get("/leaderboards/clans?player_id={player}&session_token={token}", {{"player", playerId}}, onSuccess,
                onError);
}
