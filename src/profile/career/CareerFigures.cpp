#include "profile/career/CareerFigures.h"

#include "core/text/GUIUtil.h"
#include "core/text/LocalisationManager.h"
#include "web/cache/GameDataManager.h"

#include <numeric>

namespace CareerFigures
{
static Figure Count(std::string_view key, int32_t count)
{
    return {key, Format("{0}", count)};
}

static Figure Ratio(std::string_view key, int32_t count, int32_t deaths)
{
    return {key, GUIUtil::FormatNumber("{0:0.00}", static_cast<double>(count) / std::max(deaths, 1))};
}

static Figure Date(std::string_view key, const std::optional<std::string>& time)
{
    return {key, time ? time->substr(0, time->find('T')) : ""};
}

/// The mode with the most games; of equals the one that is named first.
static std::string FavouriteMode(const Models::Profile& profile)
{
    using Games = std::pair<std::string_view, int32_t>;
    const Games modes[] = {{"global.gamemode.none", 0},
                           {"global.gamemode.mayhem", profile.MayhemGames},
                           {"global.gamemode.elimination", profile.EliminationGames},
                           {"global.gamemode.team_deathmatch", profile.TDMGames},
                           {"global.gamemode.infection", profile.InfectionGames}};
    return LocalisationManager::Get(std::ranges::max_element(modes, {}, &Games::second)->first);
}

static Figures TeamMode(int32_t games, int32_t victories, int32_t kills, int32_t deaths)
{
    return {Count("window.career.games", games),
            Count("window.career.victories", victories),
            Count("window.career.losses", games - victories),
            Count("window.career.kills", kills),
            Count("window.career.deaths", deaths),
            Ratio("window.career.kill_ratio", kills, deaths)};
}

MayhemTally::MayhemTally(const Models::Profile& profile)
{
    for (const auto& victims : profile.MayhemKills)
    {
        Total += victims->Kills;
        if (!GameDataManager::Characters.Contains(victims->CharacterId))
            continue;

        const auto& id = *victims->CharacterId;
        if (id.find("infected") == id.npos)
            Survivors += victims->Kills;
        for (std::size_t kind = 0; kind < INFECTED.size(); ++kind)
            if (const auto plain = Format("infected_{0}", INFECTED[kind]); id == plain || id == plain + "_super")
                Infected[kind] += victims->Kills;
    }
}

float MayhemTally::StackedShare(std::size_t kind) const
{
    const auto kills = std::accumulate(Infected.begin(), Infected.begin() + kind + 1, 0);
    return static_cast<float>(kills) / static_cast<float>(std::max(Total, 0) + 1);
}

Figures General(const Models::Profile& profile)
{
    const auto games = profile.MayhemGames + profile.EliminationGames + profile.TDMGames + profile.InfectionGames;
    return {Count("window.career.games", games),
            {"window.career.time_played", GUIUtil::PrettyPrintTime(std::lrint(profile.TimeInGameSecs))},
            {"window.career.favourite_mode", FavouriteMode(profile)},
            Count("window.career.highest_medals", profile.HighestMedals),
            Count("window.career.total_xp", profile.Xp),
            Date("window.career.created", profile.CreationDate),
            Date("window.career.last_seen", profile.LastSeen)};
}

Figures Kills(const Models::Profile& profile)
{
    return {Count("window.career.headshots", profile.Headshots),
            Count("window.career.revenges", profile.Revenges),
            Count("window.career.dominations", profile.Dominations),
            Count("window.career.double_kills", profile.DoubleKills),
            Count("window.career.triple_kills", profile.TripleKills),
            Count("window.career.quad_kills", profile.QuadKills),
            Count("window.career.mega_kills", profile.MegaKills),
            Count("window.career.uber_kills", std::max(profile.MonsterKills, profile.UberKills))};
}

Figures Mayhem(const Models::Profile& profile)
{
    const auto kills = MayhemTally(profile).Total;
    return {Count("window.career.games", profile.MayhemGames),
            Count("hud.rank.1st", profile.TimesRankedFirst),
            Count("hud.rank.2nd", profile.TimesRankedSecond),
            Count("hud.rank.3rd", profile.TimesRankedThird),
            Count("window.career.kills", kills),
            Count("window.career.deaths", profile.DeathsInMayhem),
            Ratio("window.career.kill_ratio", kills, profile.DeathsInMayhem)};
}

Figures Victims(const Models::Profile& profile)
{
    const MayhemTally tally(profile);
    const auto [hammer, hunter, slave, screamer, crawler] = tally.Infected;
    return {Count("window.career.victims.hammer", hammer),   Count("window.career.victims.hunter", hunter),
            Count("window.career.victims.slave", slave),     Count("window.career.victims.screamer", screamer),
            Count("window.career.victims.crawler", crawler), Count("window.career.victims.survivor", tally.Survivors)};
}

Figures TeamDeathmatch(const Models::Profile& profile)
{
    return TeamMode(profile.TDMGames, profile.TDMVictories, profile.KillsInTDM, profile.DeathsInTDM);
}

Figures Elimination(const Models::Profile& profile)
{
    return TeamMode(profile.EliminationGames, profile.EliminationVictories, profile.KillsInElimination,
                    profile.DeathsInElimination);
}

Figures Infection(const Models::Profile& profile)
{
    return {Count("window.career.games", profile.InfectionGames),
            Count("window.career.survives", profile.InfectionSurvives),
            Count("window.career.losses", profile.InfectionGames - profile.InfectionSurvives),
            Count("window.career.infections", profile.Infections),
            Count("window.career.kills", profile.KillsInInfection),
            Count("window.career.deaths", profile.DeathsInInfection),
            Ratio("window.career.infection_ratio", profile.Infections, profile.DeathsInInfection)};
}

Figures Legendary(const Models::Profile& profile)
{
    return {Count("window.career.season_rank", profile.CurrentSeasonRank),
            Count("window.career.last_season_rank", profile.LastSeasonRank),
            Count("window.career.prestige_medals", profile.PrestigeMedals)};
}
}
