#include "web/client/SocialRequests.h"

#include "web/client/WebApi.h"
#include "web/records/Clans.h"
#include "web/records/Friends.h"
#include "web/records/Profile.h"

using namespace Velunor::Api::Models;

void SocialRequests::GetFriends(OnRecord<FriendList> onSuccess, OnWebError onError, const std::string& playerId)
{
    WebApi::Get("/players/{player}/friends/?session_token={token}", {{"player", playerId}}, onSuccess, onError);
}

void SocialRequests::GetPlayersByName(const std::string& playerName, OnRecord<PlayerSearchResults> onSuccess,
                                      OnWebError onError)
{
    WebApi::Get("/player_profiles/search?name={name}&session_token={token}&player_id={own}", {{"name", playerName}},
                onSuccess, onError);
}

void SocialRequests::CreateClan(const std::string& playerId, const std::string& clanName, const std::string& clanMotto,
                                int32_t medalLimit, ClanInviteType clanType, OnRecord<ApiClan> onSuccess,
                                OnWebError onError)
{
    WebApi::Post("/clans/create?session_token={token}", {},
                 {{"player_id", playerId},
                  {"clan_name", clanName},
                  {"clan_motto", clanMotto},
                  {"clan_medal_limit", std::to_string(medalLimit)},
                  {"clan_type", EnumName(clanType)}},
                 onSuccess, onError);
}

void SocialRequests::GetClan(const std::string& playerId, OnRecord<ApiClan> onSuccess, OnWebError onError)
{
    WebApi::Get("/clans/myclan?session_token={token}&player_id={player}", {{"player", playerId}}, onSuccess, onError);
}

void SocialRequests::ClanUpdate(const std::string& playerId, const std::string& clanId, const std::string& motto,
                                int32_t medalLimit, ClanInviteType clanType, OnRecord<ApiClan> onSuccess,
                                OnWebError onError)
{
    WebApi::Post("/clans/{clan}?session_token={token}", {{"clan", clanId}},
                 {{"player_id", playerId},
                  {"motto", motto},
                  {"medal_limit", std::to_string(medalLimit)},
                  {"type", EnumName(clanType)}},
                 onSuccess, onError);
}

void SocialRequests::SearchClanWithName(const std::string& clanName, OnRecord<ClanSearchResult> onSuccess,
                                        OnWebError onError)
{
    WebApi::Get("/clans/search?clan_name={name}&session_token={token}&player_id={own}", {{"name", clanName}}, onSuccess,
                onError);
}

void SocialRequests::SearchClanWithTag(const std::string& clanTag, OnRecord<ClanSearchResult> onSuccess,
                                       OnWebError onError)
{
    WebApi::Get("/clans/search?clan_tag={tag}&session_token={token}&player_id={own}", {{"tag", clanTag}}, onSuccess,
                onError);
}

void SocialRequests::RequestToJoinClan(const std::string& playerId, const std::string& clanId,
                                       OnRecord<ApiClan> onSuccess, OnWebError onError)
{
    WebApi::Post("/clans/{clan}/join?session_token={token}", {{"clan", clanId}}, {{"player_id", playerId}}, onSuccess,
                 onError);
}

void SocialRequests::CancelClanRequest(const std::string& playerId, const std::string& clanId,
                                       std::function<void(bool)> onSuccess, OnWebError onError)
{
    WebApi::Post("/clans/{clan}/cancel?session_token={token}", {{"clan", clanId}}, {{"player_id", playerId}}, onSuccess,
                 onError);
}

void SocialRequests::AcceptPlayerToClan(const std::string& playerId, const std::string& acceptedPlayerId,
                                        const std::string& clanId, OnRecord<ApiClan> onSuccess, OnWebError onError)
{
    WebApi::Post("/clans/{clan}/accept?session_token={token}", {{"clan", clanId}},
                 {{"player_id", playerId}, {"accepted_player_id", acceptedPlayerId}}, onSuccess, onError);
}

void SocialRequests::RejectPlayerFromClan(const std::string& playerId, const std::string& rejectedPlayerId,
                                          const std::string& clanId, OnRecord<ApiClan> onSuccess, OnWebError onError)
{
    WebApi::Post("/clans/{clan}/reject?session_token={token}", {{"clan", clanId}},
                 {{"player_id", playerId}, {"rejected_player_id", rejectedPlayerId}}, onSuccess, onError);
}

void SocialRequests::PromoteClanMember(const std::string& playerId, const std::string& clanId,
                                       const std::string& memberId, OnRecord<ApiClan> onSuccess, OnWebError onError)
{
    WebApi::Post("/clans/{clan}/members/{member}/promote?session_token={token}&session_player_id={player}",
                 {{"clan", clanId}, {"member", memberId}, {"player", playerId}}, {{"promoter_id", playerId}}, onSuccess,
                 onError);
}

void SocialRequests::DemoteClanMember(const std::string& playerId, const std::string& clanId,
                                      const std::string& memberId, OnRecord<ApiClan> onSuccess, OnWebError onError)
{
    WebApi::Post("/clans/{clan}/members/{member}/demote?session_token={token}&session_player_id={player}",
                 {{"clan", clanId}, {"member", memberId}, {"player", playerId}}, {{"demoter_id", playerId}}, onSuccess,
                 onError);
}

void SocialRequests::KickClanMember(const std::string& playerId, const std::string& clanId, const std::string& memberId,
                                    OnRecord<ApiClan> onSuccess, OnWebError onError)
{
    WebApi::Post("/clans/{clan}/members/{member}/kick?session_token={token}&session_player_id={player}",
                 {{"clan", clanId}, {"member", memberId}, {"player", playerId}}, {{"kicker_id", playerId}}, onSuccess,
                 onError);
}

void SocialRequests::LeaveClan(const std::string& playerId, const std::string& clanId, OnRecord<ApiClan> onSuccess,
                               OnWebError onError)
{
    WebApi::Post("/clans/{clan}/members/{player}/leave?session_token={token}", {{"clan", clanId}, {"player", playerId}},
                 {{"clan_id", clanId}}, onSuccess, onError);
}
