#include "server/matches/modes/Sides.h"

#include "server/matches/Match.h"

static constexpr int SURVIVORS_PER_SEED = 4;

TeamID SmallerTeam(Match& match, Role newcomer)
{
    return std::ranges::min(match.Rules.Teams, {}, [&](TeamID team) {
        return std::ranges::count_if(match.Roster, [&](const Fighter& each) {
            return each.TeamID == team && (each.Role == Role::Person || each.Role == newcomer);
        });
    });
}

int32_t FewestPlayers(const Match& match)
{
    return match.Type() == RoomType::SinglePlayer ? 1 : match.Settings.MinimumPlayers;
}

void MakeWayFor(Match& match, const Fighter& person)
{
    auto standIns = match.Roster.Ranking();
    if (std::ssize(standIns) <= FewestPlayers(match))
        return;
    std::erase_if(standIns, [](const Fighter* each) { return each->Role != Role::StandIn; });
    std::ranges::stable_partition(standIns, [&](const Fighter* each) { return each->TeamID != person.TeamID; });
    if (!standIns.empty())
        match.Remove(*standIns.back());
}

void SeedInfection(Match& match)
{
    auto survivors = match.Roster.Ranking();
    if (std::ranges::count(survivors, TeamID::Infected, &Fighter::TeamID) > 0)
        return;
    // Who still warms up would begin the round as a survivor.
    std::erase_if(survivors, [](const Fighter* each) { return !each->IsAlive || std::isfinite(each->PlaysFrom); });
    std::ranges::shuffle(survivors, match.Dice);
    for (std::size_t i = 0; i < survivors.size(); i += SURVIVORS_PER_SEED)
        match.Lives.Turn(*survivors[i]);
}
