#pragma once

#include "web/client/WebCallbacks.h"
#include "web/records/RecordEnumerations.h"

#include <string>

namespace Velunor::Api::Models
{
struct ApiClan;
struct ClanSearchResult;
struct FriendList;
struct PlayerSearchResults;
}

/// What the web API does for friends and clans. In a change to a clan, playerId is the player who makes it, and the
/// reply is the clan as it is then.
class SocialRequests
{
public:
    /// Fetches the friends of a player, and those who may become friends.
    static void GetFriends(OnRecord<Models::FriendList> onSuccess, OnWebError onError, const std::string& playerId);

    /// Searches players by their names.
    static void GetPlayersByName(const std::string& playerName, OnRecord<Models::PlayerSearchResults> onSuccess = {},
                                 OnWebError onError = {});

    /// Founds a clan.
    static void CreateClan(const std::string& playerId, const std::string& clanName, const std::string& clanMotto,
                           int32_t medalLimit, ClanInviteType clanType, OnRecord<Models::ApiClan> onSuccess = {},
                           OnWebError onError = {});

    /// Fetches the clan that a player is in.
    static void GetClan(const std::string& playerId, OnRecord<Models::ApiClan> onSuccess = {}, OnWebError onError = {});

    /// Changes the motto of a clan, and who may join it.
    static void ClanUpdate(const std::string& playerId, const std::string& clanId, const std::string& motto,
                           int32_t medalLimit, ClanInviteType clanType, OnRecord<Models::ApiClan> onSuccess = {},
                           OnWebError onError = {});

    /// Searches clans by name, or by tag or id.
    static void SearchClanWithName(const std::string& clanName, OnRecord<Models::ClanSearchResult> onSuccess = {},
                                   OnWebError onError = {});
    static void SearchClanWithTag(const std::string& clanTag, OnRecord<Models::ClanSearchResult> onSuccess = {},
                                  OnWebError onError = {});

    /// Joins an open clan, or asks to be let into another.
    static void RequestToJoinClan(const std::string& playerId, const std::string& clanId,
                                  OnRecord<Models::ApiClan> onSuccess = {}, OnWebError onError = {});

    /// Takes the request to join back; the reply tells whether there was one.
    static void CancelClanRequest(const std::string& playerId, const std::string& clanId,
                                  std::function<void(bool)> onSuccess = {}, OnWebError onError = {});

    /// Answers the request of another player to join.
    static void AcceptPlayerToClan(const std::string& playerId, const std::string& acceptedPlayerId,
                                   const std::string& clanId, OnRecord<Models::ApiClan> onSuccess = {},
                                   OnWebError onError = {});
    static void RejectPlayerFromClan(const std::string& playerId, const std::string& rejectedPlayerId,
                                     const std::string& clanId, OnRecord<Models::ApiClan> onSuccess = {},
                                     OnWebError onError = {});

    /// Raises or lowers the role of a member by one, or removes him.
    static void PromoteClanMember(const std::string& playerId, const std::string& clanId, const std::string& memberId,
                                  OnRecord<Models::ApiClan> onSuccess = {}, OnWebError onError = {});
    static void DemoteClanMember(const std::string& playerId, const std::string& clanId, const std::string& memberId,
                                 OnRecord<Models::ApiClan> onSuccess = {}, OnWebError onError = {});
    static void KickClanMember(const std::string& playerId, const std::string& clanId, const std::string& memberId,
                               OnRecord<Models::ApiClan> onSuccess = {}, OnWebError onError = {});

    /// Leaves the clan.
    static void LeaveClan(const std::string& playerId, const std::string& clanId,
                          OnRecord<Models::ApiClan> onSuccess = {}, OnWebError onError = {});
};
