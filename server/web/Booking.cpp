#include "server/web/Booking.h"

#include "net/protocol/MatchEnumerations.h"
#include "server/RandomNumber.h"
#include "server/web/Cards.h"
#include "web/records/SharedRules.h"

using Models::Profile;

static constexpr int32_t WINNERS_MEDALS = 30;
static constexpr int32_t BETTER_HALFS_MEDALS = 10;
static constexpr int32_t LOSERS_MEDALS = -10;

static constexpr int STEEL_CRATE_EVERY = 5;

/// Where the profile counts the games, victories, kills and deaths of a mode, as far as it does.
struct ModeCounts
{
    GameMode Mode;
    int32_t Profile::*Games;
    int32_t Profile::*Victories;
    int32_t Profile::*Kills;
    int32_t Profile::*Deaths;
};

static constexpr ModeCounts MODE_COUNTS[] = {
    {GameMode::Mayhem, &Profile::MayhemGames, nullptr, nullptr, &Profile::DeathsInMayhem},
    {GameMode::TeamDeathmatch, &Profile::TDMGames, &Profile::TDMVictories, &Profile::KillsInTDM, &Profile::DeathsInTDM},
    {GameMode::Infected, &Profile::InfectionGames, nullptr, &Profile::KillsInInfection, &Profile::DeathsInInfection},
    {GameMode::Elimination, &Profile::EliminationGames, &Profile::EliminationVictories, &Profile::KillsInElimination,
     &Profile::DeathsInElimination}};

static const std::map<std::string, int32_t Profile::*> STREAK_COUNTS{{"DoubleKill", &Profile::DoubleKills},
                                                                     {"TripleKill", &Profile::TripleKills},
                                                                     {"QuadKill", &Profile::QuadKills},
                                                                     {"MegaKill", &Profile::MegaKills},
                                                                     {"UberKill", &Profile::UberKills}};

/// Where it counts the places won in Mayhem.
static constexpr int32_t Profile::*RANK_COUNTS[] = {&Profile::TimesRankedFirst, &Profile::TimesRankedSecond,
                                                    &Profile::TimesRankedThird};

void AddXp(const GameCatalogue& catalogue, Profile& profile, int xp)
{
    profile.Xp += xp;
    for (const auto& level : catalogue.XpLevels)
        if (level->TotalXp <= profile.Xp)
            profile.Level = level->Id;
}

/// Where all are infected in the end, or there are no teams, only the first has won. A draw names no winners at all.
static bool HasWon(const Models::MatchData& match, const Models::PlayerMatchData& record)
{
    if (!match.WinningTeam)
        return false;
    if (record.Team == EnumName(TeamID::None))
        return record.Rank == 1;
    return record.Team == match.WinningTeam && (record.Team != EnumName(TeamID::Infected) || record.Rank == 1);
}

static void CountDeeds(Profile& profile, const Models::PlayerMatchData& record)
{
    profile.Score += record.ScoreEarned;
    profile.Deaths += record.Deaths;
    profile.Suicides += record.Suicides;
    profile.Infections += record.Infections;
    profile.InfectionSurvives += record.InfectionSurvivals;
    profile.Dominations += record.Dominations;
    profile.Revenges += record.Revenges;
    profile.Headshots += record.Headshots;
    profile.MetersTravelled += record.MetersTravelled;
    profile.TimeInGameSecs += static_cast<float>(record.TimeInGameSecs);
    for (const auto& streak : record.KillStreaks)
        profile.*STREAK_COUNTS.at(*streak->PlayerScoreType) += streak->Quantity;
}

static void CountMayhemKills(Profile& profile, const Models::PlayerMatchKillData& kills)
{
    auto& all = profile.MayhemKills;
    const auto found = std::ranges::find(all, kills.CharacterId, &Models::MayhemKillData::CharacterId);
    if (found == all.end())
        all.push_back(std::make_shared<Models::MayhemKillData>(kills.Kills, kills.CharacterId));
    else
        (*found)->Kills += kills.Kills;
}

static void CountGame(Profile& profile, const Models::MatchData& match, const Models::PlayerMatchData& record)
{
    int32_t kills = 0;
    for (const auto& each : record.Kills)
    {
        kills += each->Kills;
        if (match.GameMode == EnumName(GameMode::Mayhem))
            CountMayhemKills(profile, *each);
    }
    if (!profile.Kills)
        profile.Kills = std::make_shared<Models::PlayerMatchKillData>();
    profile.Kills->Kills += kills;

    for (const auto& counts : MODE_COUNTS)
    {
        if (match.GameMode != EnumName(counts.Mode))
            continue;
        ++(profile.*counts.Games);
        profile.*counts.Deaths += record.Deaths;
        if (counts.Kills)
            profile.*counts.Kills += kills;
        if (counts.Victories && HasWon(match, record))
            ++(profile.*counts.Victories);
    }
    if (match.GameMode == EnumName(GameMode::Mayhem) && record.Rank >= 1 && record.Rank <= std::ssize(RANK_COUNTS))
        ++(profile.*RANK_COUNTS[record.Rank - 1]);
}

/// One for the mission, one more without a death, and the third without a jam either. The best ones are kept; returns
/// how many of them are new.
static int32_t AddStars(const WebState& state, const Models::MatchData& match, const Models::PlayerMatchData& record)
{
    const int32_t stars = SharedRules::StarsFor(record.Deaths > 0, match.ExtractionsJammed > 0);
    auto missions = state.Missions.Find(*record.PlayerId).value_or(MissionStars());
    auto found = std::ranges::find(missions.Scores, match.MapId, &Models::SinglePlayScore::Map);
    if (found == missions.Scores.end())
        found = missions.Scores.insert(found, std::make_shared<Models::SinglePlayScore>(match.MapId));
    const int32_t before = std::exchange((*found)->Stars, std::max((*found)->Stars, stars));
    state.Missions.Save(*record.PlayerId, missions);
    return (*found)->Stars - before;
}

// Nothing in a draw, and to those who have lost together all the same.
int32_t MedalsFor(const Models::MatchData& match, const Models::PlayerMatchData& record)
{
    if (!match.WinningTeam)
        return 0;
    if (HasWon(match, record))
        return WINNERS_MEDALS;
    const bool isInBetterHalf = 2 * record.Rank <= match.FinishedPlayerCount;
    return isInBetterHalf && match.GameMode != EnumName(GameMode::Scavenge) ? BETTER_HALFS_MEDALS : LOSERS_MEDALS;
}

/// Returns how many the player has really gained; nobody has fewer than none.
static int32_t AddMedals(const GameCatalogue& catalogue, Profile& profile, int32_t medals)
{
    medals = std::max(medals, -profile.Medals);
    profile.Medals += medals;
    profile.HighestMedals = std::max(profile.HighestMedals, profile.Medals);
    profile.League = "none";
    for (const auto& league : catalogue.Leagues)
        if (league->MinimumMedals <= profile.Medals)
            profile.League = league->Id;
    return medals;
}

/// The new crate in the player's first free slot; null when all are taken.
static std::shared_ptr<Models::InventoryCrate> AddCrate(Models::Player& player)
{
    auto& crates = player.Inventory->Crates;
    for (int32_t slot = 1; slot <= SharedRules::CRATE_SLOTS; ++slot)
        if (std::ranges::count(crates, slot, &Models::InventoryCrate::SlotId) == 0)
            return crates.emplace_back(std::make_shared<Models::InventoryCrate>(Models::InventoryCrate{
                .Id = NewSecret(),
                .LeagueEarned = player.Profile->League,
                .SlotId = slot,
                .Type = RandomNumber(1, STEEL_CRATE_EVERY) == 1 ? "steel_crate" : "pine_crate"}));
    return nullptr;
}

Models::WebAPIFinishedMatchData Book(const WebState& state, const Models::MatchData& match,
                                     Models::PlayerMatchData& record, bool isMission)
{
    auto player = state.Players.Find(*record.PlayerId).value();
    auto& profile = *player.Profile;
    const bool hasWon = HasWon(match, record);
    CountDeeds(profile, record);
    CountGame(profile, match, record);
    ++(isMission ? profile.SingleplayerGamesCount : profile.MultiplayerGamesCount);
    if (isMission && hasWon)
    {
        ++profile.MissionsCompleted;
        record.XpEarned += SharedRules::STAR_XP * AddStars(state, match, record);
    }
    AddXp(state.Catalogue, profile, record.XpEarned);

    Models::WebAPIFinishedMatchData gains{record.PlayerId};
    if (record.IsRanked)
        gains.MedalsWon = AddMedals(state.Catalogue, profile, MedalsFor(match, record));
    const bool isFirst = !isMission && profile.MultiplayerGamesCount == 1;
    if (const auto crate = record.IsRanked && (hasWon || isFirst) ? AddCrate(player) : nullptr)
    {
        gains.SupplyCrateId = crate->Id;
        gains.SupplyCrateType = crate->Type;
    }
    state.Save(player);
    return gains;
}

void BookQuitter(const WebState& state, const std::string& playerId)
{
    auto player = state.Players.Find(playerId).value();
    AddMedals(state.Catalogue, *player.Profile, SharedRules::QUITTERS_MEDALS);
    state.Save(player);
}
