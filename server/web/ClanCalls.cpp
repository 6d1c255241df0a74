#include "engine/base/Hash.h"
#include "engine/base/Random.h"
#include "engine/base/Utf.h"
#include "server/web/Route.h"
#include "web/records/RecordEnumerations.h"
#include "web/records/SharedRules.h"

static constexpr int MOST_MEMBERS = 50;

static constexpr std::size_t LONGEST_NAME = SharedRules::MAX_NAME_LENGTH + std::string_view("'s Clan").size();

static ClanRole RoleOf(const Models::ApiClanMember& member)
{
    return EnumValue<ClanRole>(*member.Role).value();
}

static void MoveRole(Models::ApiClanMember& member, int steps)
{
    member.Role = EnumName(static_cast<ClanRole>(static_cast<int>(RoleOf(member)) + steps));
}

/// The clan that the call names.
static Models::ApiClan FindClan(const Call& call)
{
    auto clan = call.State.Clans.Find(call.Get("clan"));
    if (!clan)
        throw Refusal(HttpStatusCode::NotFound, "There is no such clan");
    return *clan;
}

static Models::ApiClanMember& FindMember(const Models::ApiClan& clan, const std::optional<std::string>& playerId)
{
    const auto found = std::ranges::find(clan.ClanMembers, playerId, &Models::ApiClanMember::PlayerId);
    if (found == clan.ClanMembers.end())
        throw Refusal(HttpStatusCode::NotFound, "The player isn't in the clan");
    return **found;
}

static void RemoveMember(Models::ApiClan& clan, const Models::ApiClanMember& member)
{
    std::erase_if(clan.ClanMembers, [&](const auto& each) { return each.get() == &member; });
}

/// Stores a changed clan, and sends it.
static Models::ApiClan Store(const Call& call, Models::ApiClan clan)
{
    call.State.Refresh(clan);
    call.State.Clans.Save(*clan.Id, clan);
    return clan;
}

/// Whoever calls, who must have this role or a higher one.
static Models::ApiClanMember& NeedRole(const Call& call, const Models::ApiClan& clan, ClanRole least)
{
    auto& member = FindMember(clan, call.Player.Id);
    if (RoleOf(member) < least)
        throw Refusal(HttpStatusCode::Forbidden, "The player's role doesn't allow this");
    return member;
}

/// The member whom the path names, who must rank below whoever calls.
static Models::ApiClanMember& NeedLower(const Call& call, const Models::ApiClan& clan)
{
    auto& member = FindMember(clan, call.Get("member"));
    if (RoleOf(member) >= RoleOf(NeedRole(call, clan, ClanRole::Officer)))
        throw Refusal(HttpStatusCode::Forbidden, "The member's rank is too high");
    return member;
}

/// The player whom a field names, who must be waiting to join.
static Models::ApiClanMember& NeedPending(const Call& call, const Models::ApiClan& clan, std::string_view field)
{
    NeedRole(call, clan, ClanRole::Officer);
    auto& member = FindMember(clan, call.Get(field));
    if (RoleOf(member) != ClanRole::Pending)
        throw Refusal(HttpStatusCode::Conflict, "The player isn't waiting to join");
    return member;
}

static void AddMember(const Call& call, Models::ApiClan& clan, ClanRole role)
{
    if (call.State.FindClanOf(*call.Player.Id))
        throw Refusal(HttpStatusCode::Conflict, "The player has a clan already");
    clan.ClanMembers.push_back(
        std::make_shared<Models::ApiClanMember>(call.Player.Id, EnumName(role), DateTime::UtcNow().ToText()));
}

/// Takes the terms of a clan from the fields with these names.
static void SetTerms(const Call& call, Models::ApiClan& clan, std::string_view motto, std::string_view medals,
                     std::string_view type)
{
    if (!EnumValue<ClanInviteType>(call.Get(type)))
        throw Refusal(HttpStatusCode::BadRequest, "There is no such way to join a clan");
    if (call.GetNumber(medals) < 0)
        throw Refusal(HttpStatusCode::BadRequest, "The medals needed can't be fewer than none");
    if (Utf16Length(call.Get(motto)) > SharedRules::LONGEST_MOTTO)
        throw Refusal(HttpStatusCode::BadRequest, "The motto is too long");
    clan.Motto = call.Get(motto);
    clan.MedalsRequired = call.GetNumber(medals);
    clan.InviteType = call.Get(type);
}

/// An id that no clan has, and short enough to be told to friends.
static std::string NewTag(const WebState& state)
{
    constexpr std::size_t BYTES = 4;
    std::string tag;
    do
        tag = ToHex(Random::SecretBytes(BYTES));
    while (state.Clans.Find(tag));
    return tag;
}

static Models::ApiClan CreateClan(Call& call)
{
    Models::ApiClan clan{NewTag(call.State), call.Get("clan_name")};
    if (Trim(*clan.Name).empty())
        throw Refusal(HttpStatusCode::BadRequest, "A clan needs a name");
    if (Utf16Length(*clan.Name) > LONGEST_NAME)
        throw Refusal(HttpStatusCode::BadRequest, "The name is too long");
    clan.MaxMembers = MOST_MEMBERS;
    SetTerms(call, clan, "clan_motto", "clan_medal_limit", "clan_type");
    AddMember(call, clan, ClanRole::Leader);
    return Store(call, clan);
}

static Models::ApiClan UpdateClan(Call& call)
{
    auto clan = FindClan(call);
    NeedRole(call, clan, ClanRole::Officer);
    SetTerms(call, clan, "motto", "medal_limit", "type");
    return Store(call, clan);
}

static Models::ApiClan GetOwnClan(Call& call)
{
    const auto clan = call.State.FindClanOf(*call.Player.Id);
    if (!clan)
        throw Refusal(HttpStatusCode::NotFound, "The player has no clan");
    return *clan;
}

/// Finds clans by a part of their name, or one by its tag, which is its id.
static Models::ClanSearchResult SearchClans(Call& call)
{
    const auto name = ToLower(call.Get("clan_name"));
    const auto tag = ToLower(call.Get("clan_tag"));
    Models::ClanSearchResult found;
    for (const auto& clan : call.State.FindClans())
        if (tag.empty() ? ToLower(*clan.Name).find(name) != name.npos : clan.Id == tag)
            found.Clans.push_back(std::make_shared<Models::ApiClan>(clan));
    return found;
}

static Models::ApiClan JoinClan(Call& call)
{
    auto clan = FindClan(call);
    if (clan.InviteType == "Closed" || call.Player.Profile->Medals < clan.MedalsRequired)
        throw Refusal(HttpStatusCode::Forbidden, "The clan doesn't take the player");
    if (static_cast<int>(clan.ClanMembers.size()) >= clan.MaxMembers)
        throw Refusal(HttpStatusCode::Conflict, "The clan is full");
    AddMember(call, clan, clan.InviteType == "Open" ? ClanRole::Member : ClanRole::Pending);
    return Store(call, clan);
}

static bool CancelRequest(Call& call)
{
    auto clan = FindClan(call);
    const auto& member = FindMember(clan, call.Player.Id);
    if (RoleOf(member) != ClanRole::Pending)
        throw Refusal(HttpStatusCode::Conflict, "The player isn't waiting to join");
    RemoveMember(clan, member);
    Store(call, clan);
    return true;
}

static Models::ApiClan AcceptPlayer(Call& call)
{
    const auto clan = FindClan(call);
    MoveRole(NeedPending(call, clan, "accepted_player_id"), 1);
    return Store(call, clan);
}

static Models::ApiClan RejectPlayer(Call& call)
{
    auto clan = FindClan(call);
    RemoveMember(clan, NeedPending(call, clan, "rejected_player_id"));
    return Store(call, clan);
}

static Models::ApiClan PromoteMember(Call& call)
{
    const auto clan = FindClan(call);
    auto& member = NeedLower(call, clan);
    MoveRole(member, 1);
    if (RoleOf(member) == ClanRole::Leader) // there is only one
        MoveRole(FindMember(clan, call.Player.Id), -1);
    return Store(call, clan);
}

static Models::ApiClan DemoteMember(Call& call)
{
    const auto clan = FindClan(call);
    auto& member = NeedLower(call, clan);
    if (RoleOf(member) <= ClanRole::Member)
        throw Refusal(HttpStatusCode::Conflict, "There is no lower role");
    MoveRole(member, -1);
    return Store(call, clan);
}

static Models::ApiClan KickMember(Call& call)
{
    auto clan = FindClan(call);
    RemoveMember(clan, NeedLower(call, clan));
    return Store(call, clan);
}

static Models::ApiClan LeaveClan(Call& call)
{
    auto clan = FindClan(call);
    RemoveMember(clan, FindMember(clan, call.Player.Id));
    const auto next = std::ranges::max_element(clan.ClanMembers, {}, [](const auto& each) { return RoleOf(*each); });
    if (next == clan.ClanMembers.end() || RoleOf(**next) == ClanRole::Pending)
    {
        call.State.Clans.Erase(*clan.Id);
        return clan;
    }
    (*next)->Role = EnumName(ClanRole::Leader); // who may have been it before
    return Store(call, clan);
}

std::span<const Route> ClanRoutes()
{
    static constexpr Route ROUTES[] = {
        {"GET", "/clans/myclan", Reply<GetOwnClan>},
        {"GET", "/clans/search", Reply<SearchClans>},
        {"POST", "/clans/create", Reply<CreateClan>},
        {"POST", "/clans/{clan}", Reply<UpdateClan>},
        {"POST", "/clans/{clan}/join", Reply<JoinClan>},
        {"POST", "/clans/{clan}/cancel", Reply<CancelRequest>},
        {"POST", "/clans/{clan}/accept", Reply<AcceptPlayer>},
        {"POST", "/clans/{clan}/reject", Reply<RejectPlayer>},
        {"POST", "/clans/{clan}/members/{member}/promote", Reply<PromoteMember>},
        {"POST", "/clans/{clan}/members/{member}/demote", Reply<DemoteMember>},
        {"POST", "/clans/{clan}/members/{member}/kick", Reply<KickMember>},
        {"POST", "/clans/{clan}/members/{player}/leave", Reply<LeaveClan>},
    };
    return ROUTES;
}
