#include "server/matches/modes/Sides.h"

#include "engine/base/Clock.h"
#include "server/matches/Match.h"
#include "server/rooms/HostedRoom.h"

static constexpr int SURVIVORS_PER_SEED = 4;
static constexpr double ABSENCE = 10; // seconds after his death for which an infected person is expected back

static std::ptrdiff_t CountPlayers(Match& match, TeamID team, Role kind)
{
    return std::ranges::count_if(match.Roster, [&](const Fighter& each) {
        return each.TeamID == team && (each.Role == Role::Person || each.Role == kind);
    });
}

static bool HasTwoTeams(const Match& match)
{
    return match.Rules.Teams.front() != match.Rules.Teams.back();
}

TeamID SmallerTeam(Match& match, Role newcomer)
{
    return std::ranges::min(match.Rules.Teams, {}, [&](TeamID team) { return CountPlayers(match, team, newcomer); });
}

TeamID ChooseTeam(Match& match, const Fighter& person)
{
    const int32_t places = match.Settings.MaximumPlayers / 2;
    const auto isFriendToJoin = [&](const Fighter& each) {
        return each.Role == Role::Person && &each != &person &&
               match.Room.AreTogether(*each.PlayerId, *person.PlayerId) &&
               CountPlayers(match, each.TeamID, Role::Person) < places;
    };
    const auto found = std::ranges::find_if(match.Roster, isFriendToJoin);
    return HasTwoTeams(match) && found != match.Roster.end() ? found->TeamID : SmallerTeam(match, Role::Person);
}

static int32_t FewestPlayers(const Match& match)
{
    return match.Type() == RoomType::SinglePlayer ? 1 : match.Settings.MinimumPlayers;
}

bool NeedsStandIn(Match& match)
{
    const auto countAll = [&](TeamID team) { return CountPlayers(match, team, Role::StandIn); };
    const auto lead = countAll(match.Rules.Teams.front()) - countAll(match.Rules.Teams.back());
    return std::ssize(match.Roster.Ranking()) < FewestPlayers(match) || std::abs(lead) > 1;
}

void MakeWayFor(Match& match, const Fighter& person)
{
    auto standIns = match.Roster.Ranking();
    if (std::ssize(standIns) <= FewestPlayers(match))
        return;
    std::erase_if(standIns, [&](const Fighter* each) {
        return each->Role != Role::StandIn || (HasTwoTeams(match) && each->TeamID != person.TeamID);
    });
    std::ranges::stable_partition(standIns, [&](const Fighter* each) { return each->TeamID != person.TeamID; });
    if (!standIns.empty())
        match.Remove(*standIns.back());
}

void SeedInfection(Match& match, double outbreak)
{
    auto survivors = match.Roster.Ranking();
    // Who has died by himself before may stand still ever since.
    const auto spreadsIt = [outbreak](const Fighter* each) {
        return each->TeamID == TeamID::Infected && each->DiedAt >= outbreak &&
               (each->IsAlive || Clock::Seconds() - each->DiedAt < ABSENCE);
    };
    if (std::ranges::any_of(survivors, spreadsIt))
        return;
    // Who still warms up would begin the round as a survivor.
    std::erase_if(survivors, [](const Fighter* each) {
        return each->TeamID == TeamID::Infected || !each->IsAlive || std::isfinite(each->PlaysFrom);
    });
    std::ranges::shuffle(survivors, match.Dice);
    for (std::size_t i = 0; i < survivors.size(); i += SURVIVORS_PER_SEED)
        match.Lives.Turn(*survivors[i]);
}
