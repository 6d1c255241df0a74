/*
 * Closes a match: books a record of each player who counts with the web server, and tells those
 * present their results. ReportMatch builds the records with RecordOf, lets AddMissing append
 * those of lost players, and has them booked together. What the booking returns is matched to
 * players by position, so the records, the gains and the list of persons must keep one order.
 * AddGains then completes what ResultOf knows from the match alone. TellNoResult serves a single
 * player apart from all this.
 */
#include "server/matches/modes/MatchReport.h"

#include "engine/base/Log.h"
#include "server/matches/Match.h"
#include "server/web/Booking.h"
#include "server/web/WebServer.h"
#include "web/records/MatchResults.h"

using Deed = PlayerScoreType;

// Goes to whoever has played half of the match, as HasPlayedHalf judges it.
static constexpr int32_t XP_FOR_FINISHING = 25;
static constexpr int32_t XP_PER_MINUTE = 10; ///< of play, so that who has lost every fight gets on too

// Adds up the XP of the listed deeds; a deed without an entry in the score adds nothing.
static int32_t XpFor(const Achievements& score, std::initializer_list<Deed> deeds)
{
    int32_t sum = 0;
    for (const auto& [deed, xp] : score.Xp)
        sum += std::ranges::count(deeds, deed) > 0 ? xp : 0;
    return sum;
}

// Takes in every deed, also those that no list of AddGains names.
static int32_t AllXp(const Achievements& score, bool hasPlayedHalf)
{
    int32_t sum = hasPlayedHalf ? XP_FOR_FINISHING : 0;
    for (const auto& [deed, xp] : score.Xp)
        sum += xp;
    return sum;
}

// Serves those present and those missing alike, so both earn by the same rules. A match counts as
// ranked for a person when it is public and he has played half of it.
static Models::PlayerMatchData RecordOf(const Match& match, const Fighter& person)
{
    const auto& score = person.Score;
    const bool hasPlayedHalf = match.HasPlayedHalf(person);
    // Whole minutes are paid: 150 seconds / 60 gives 2, and so 20 XP.
    const auto seconds = static_cast<int32_t>(person.SecondsIn());
    Models::PlayerMatchData record{.PlayerId = person.PlayerId,
                                   .IsRanked = match.IsPublic() && hasPlayedHalf,
                                   .Rank = score.Rank,
                                   .RoundVictories = score.RoundVictories,
                                   .ScoreEarned = score.Score,
                                   .XpEarned = AllXp(score, hasPlayedHalf) + seconds / 60 * XP_PER_MINUTE,
                                   .Suicides = score.Suicides,
                                   .Team = EnumName(person.TeamID),
                                   .Deaths = score.Deaths,
                                   .Infections = score.Count(Deed::FirstInfection) + score.Count(Deed::Infection),
                                   .InfectionSurvivals = score.Count(Deed::InfectionSurvival),
                                   .Dominations = score.Count(Deed::Domination),
                                   .Revenges = score.Count(Deed::Revenge),
                                   .Headshots = score.Count(Deed::HeadshotKill),
                                   .TimeInGameSecs = seconds,
                                   .MetersTravelled = static_cast<int32_t>(score.Metres)};
    for (const auto& [character, kills] : score.KillsOf)
        record.Kills.push_back(std::make_shared<Models::PlayerMatchKillData>(character, kills));
    // Relies on the order of the enum: whatever stands from DoubleKill on is booked as a streak,
    // so a deed of another sort must be put before it.
    for (const auto& [deed, count] : score.Deeds)
        if (deed >= Deed::DoubleKill)
            record.KillStreaks.push_back(std::make_shared<Models::PlayerMatchKillStreakData>(EnumName(deed), count));
    return record;
}

// Holds what is known without the booking; the crate, the medals and the XP keep their defaults
// until AddGains sets them.
static PlayerMatchScoreData ResultOf(const Fighter& person, const Outcome& outcome)
{
    const auto& score = person.Score;
    return {.PlayerId = person.PlayerId,
            .Rank = score.Rank,
            .WinningTeam = outcome.WinningTeam.value_or(TeamID::None),
            .RoundVictories = score.RoundVictories,
            .Infections = score.Count(Deed::FirstInfection) + score.Count(Deed::Infection),
            .ScoreEarned = score.Score,
            .MatchTimeSecs = outcome.Seconds,
            .Deaths = score.Deaths};
}

static void AddGains(PlayerMatchScoreData& result, const Achievements& score, const Models::PlayerMatchData& record,
                     const Models::WebAPIFinishedMatchData& gains)
{
    result.SupplyCrateId = gains.SupplyCrateId;
    result.SupplyCrateType = gains.SupplyCrateType;
    result.MedalsWon = gains.MedalsWon;
    result.XPEarned = record.XpEarned;
    result.KillsXp = XpFor(score, {Deed::Kill, Deed::HeadshotKill});
    result.SavesXp = XpFor(score, {Deed::PlayerSave});
    result.ObjectivesXp = XpFor(score, {Deed::Objective, Deed::LastManStanding, Deed::InfectionSurvival});
    // The rest, so that the four parts always add up to XPEarned. With 100 XP for kills, 20 for a
    // save, 25 for half the match and 20 for two minutes, the sum is 165 and 45 remain here. A
    // deed listed in two of the groups above would be taken off twice.
    result.ChallengesXp = result.XPEarned - result.KillsXp - result.SavesXp - result.ObjectivesXp;
}

/// Adds the records of those who have lost their links and aren't back, each as he stood then. It costs them nothing: a
/// phone closes games by itself.
static void AddMissing(const Match& match, Models::MatchData& data)
{
    for (const auto* person : match.Roster.Missing())
    {
        if (!person->IsWatching || !match.HasPlayedHalf(*person))
            continue;
        auto record = RecordOf(match, *person);
        // A missing player's match stays ranked if it brings him medals; at zero or less it is
        // booked unranked. The medals are reckoned before his own record joins the data, but after
        // those of everybody present.
        record.IsRanked = record.IsRanked && MedalsFor(data, record) > 0;
        data.PlayerMatchData.push_back(std::make_shared<Models::PlayerMatchData>(std::move(record)));
    }
}

std::vector<std::string> ReportMatch(Match& match, WebServer& web, const Outcome& outcome)
{
    auto persons = match.Roster.Ranking();
    // Taken before the list is thinned out below, so the caller gets the ids of all who are
    // ranked, watching or not. Each of them must have an id, as it is read unchecked.
    std::vector<std::string> ids;
    for (const auto* fighter : persons)
        ids.push_back(*fighter->PlayerId);
    Models::MatchData data{.GameMode = EnumName(match.Rules.Mode),
                           .MapId = match.Map.Id,
                           .StartPlayerCount = outcome.Starters,
                           .FinishedPlayerCount = static_cast<int32_t>(persons.size()),
                           .MatchTimeSecs = outcome.Seconds,
                           .ExtractionsJammed = match.Fuel.Jams()};
    if (outcome.WinningTeam)
        data.WinningTeam = EnumName(*outcome.WinningTeam);
    // FinishedPlayerCount above still includes those who drop out here; they get neither a record
    // nor a result.
    std::erase_if(persons, [](const Fighter* each) { return !each->IsWatching; });
    for (const auto* person : persons)
        data.PlayerMatchData.push_back(std::make_shared<Models::PlayerMatchData>(RecordOf(match, *person)));
    // Must follow the loop above: appended at the end, the missing leave record i belonging to
    // person i.
    AddMissing(match, data);

    // The match ends for its players even when it can't be booked, but then they are promised nothing.
    std::vector<Models::WebAPIFinishedMatchData> gains;
    // If the booking raises, the gains stay empty, and their number then differs from that of the
    // records.
    Guard(nullptr, [&] { gains = web.Book(data, match.Type() == RoomType::SinglePlayer); });
    if (gains.size() != data.PlayerMatchData.size())
        match.Roster.TellAll(RoomMessage<&Events::OnShowMessage>("The result of this match could not be saved."));

    // Runs over those present; the missing are booked but told nothing here.
    for (std::size_t i = 0; i < persons.size(); ++i)
    {
        auto result = ResultOf(*persons[i], outcome);
        // Without gains the result still goes out, with rank and score but no XP, crate or medals.
        if (i < gains.size())
            AddGains(result, persons[i]->Score, *data.PlayerMatchData[i], gains[i]);
        match.Roster.Tell(*persons[i], RoomMessage<&Events::OnMatchScoreData>(result));
    }
    return ids;
}

// Sends a result with nothing but the id and the last rank: with eight in the ranking, he is told
// rank 8. Nothing is booked.
void TellNoResult(Match& match, const Fighter& person)
{
    const auto lastRank = static_cast<int32_t>(match.Roster.Ranking().size());
    match.Roster.Tell(person, RoomMessage<&Events::OnMatchScoreData>({.PlayerId = person.PlayerId, .Rank = lastRank}));
}
