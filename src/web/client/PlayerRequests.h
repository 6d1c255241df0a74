#pragma once

#include "web/client/WebCallbacks.h"

#include <string>

namespace Velunor::Api::Models
{
struct ApiAccountStatus;
struct AppConfig;
struct ForumNonce;
struct LeaderboardClanList;
struct LeaderboardPlayerList;
struct Leaderboards;
struct Loadout;
struct PlayerSession;
struct PlayerWithConfig;
struct Profile;
struct RemoteProfile;
}

/// What the web API does for the login, for players and their accounts, and for the leaderboards.
class PlayerRequests
{
public:
    /// Asks where the services of this version of the game are, and whether it may be played.
    static void GetAppConfig(const std::string& version, const std::string& platform,
                             OnRecord<Models::AppConfig> onSuccess = {}, OnWebError onError = {});

    /// Logs a player in, or makes a new guest account when both texts are empty.
    static void GetPlayerSession(const std::string& playerId, const std::string& authToken,
                                 OnRecord<Models::PlayerSession> onSuccess = {}, OnWebError onError = {});

    /// Fetches the account of a player and, if wanted, all that the game is made of.
    static void GetPlayer(const std::string& playerId, bool includeConfig,
                          OnRecord<Models::PlayerWithConfig> onSuccess = {}, OnWebError onError = {});

    /// Fetches the profile of the player who is logged in.
    static void GetLocalPlayerProfile(OnRecord<Models::Profile> onSuccess = {}, OnWebError onError = {});

    /// Stores what the player takes into a match; an error when a part of the loadout is missing.
    static void SetPlayerLoadout(const std::string& playerId, const Models::Loadout& loadout,
                                 std::function<void(std::string)> onSuccess = {}, OnWebError onError = {});

    /// Gives the player another name.
    static void ChangeName(const std::string& playerId, const std::string& newName,
                           OnRecord<Models::Profile> onSuccess = {}, OnWebError onError = {});

    /// Asks whether an e-mail address belongs to an account, and links it to the player's.
    static void CheckPlayerRegistered(const std::string& playerId, const std::string& emailAddress,
                                      OnRecord<Models::ApiAccountStatus> onSuccess = {}, OnWebError onError = {});

    /// Makes an account for an e-mail address; the reply tells whether it was made.
    static void CreateRegisteredPlayer(const std::string& emailAddress, std::function<void(bool)> onSuccess = {},
                                       OnWebError onError = {});

    /// Fetches a session of the account that an e-mail address belongs to, once its owner has confirmed it.
    static void CheckEmailVerified(const std::string& email, OnRecord<Models::PlayerSession> onSuccess = {},
                                   OnWebError onError = {});

    /// Fetches the profile of any player.
    static void GetRemotePlayerProfile(const std::string& playerId, OnRecord<Models::RemoteProfile> onSuccess = {},
                                       OnWebError onError = {});

    /// Asks the forum for what lets the player in once.
    static void GetForumNonce(OnRecord<Models::ForumNonce> onSuccess = {}, OnWebError onError = {});

    /// Fetches all leaderboards that a player sees.
    static void GetLeaderboards(const std::string& playerId, OnRecord<Models::Leaderboards> onSuccess = {},
                                OnWebError onError = {});

    /// Fetches one leaderboard: of all players, or of a player's country, league, friends or clans.
    static void GetTopPlayers(OnRecord<Models::LeaderboardPlayerList> onSuccess = {}, OnWebError onError = {});
    static void GetLocalTopPlayers(const std::string& playerId, OnRecord<Models::LeaderboardPlayerList> onSuccess = {},
                                   OnWebError onError = {});
    static void GetLeagueLeaderboard(const std::string& playerId,
                                     OnRecord<Models::LeaderboardPlayerList> onSuccess = {}, OnWebError onError = {});
    static void GetFriendsLeaderboard(const std::string& playerId,
                                      OnRecord<Models::LeaderboardPlayerList> onSuccess = {}, OnWebError onError = {});
    static void GetClansLeaderboard(const std::string& playerId, OnRecord<Models::LeaderboardClanList> onSuccess = {},
                                    OnWebError onError = {});
};
