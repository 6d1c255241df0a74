#pragma once

#include "engine/base/DateTime.h"
#include "web/records/Clans.h"
#include "web/records/Loadout.h"
#include "web/records/MatchResults.h"

namespace Velunor::Api::Models
{
/// A continent.
struct ContinentInfo
{
    std::optional<std::string> Code;

    DESCRIBE(ContinentInfo, Code)
};

/// A country.
struct CountryInfo
{
    std::optional<std::string> IsoCode; ///< only travels

    DESCRIBE(CountryInfo, IsoCode)
};

/// Where a player lives.
struct RegionInfo
{
    std::shared_ptr<ContinentInfo> Continent; ///< only travels
    std::shared_ptr<CountryInfo> Country;

    DESCRIBE(RegionInfo, Continent, Country)
};

/// How many characters of one kind a player killed in Mayhem.
struct MayhemKillData
{
    int32_t Kills = 0;
    std::optional<std::string> CharacterId;

    DESCRIBE(MayhemKillData, Kills, CharacterId)
};

/// What a player has reached, and what others may know of the player.
struct Profile
{
    std::optional<std::string> Id;
    std::optional<std::string> Name;
    int32_t SecurityGroup = 0;     ///< only travels
    std::shared_ptr<ApiClan> Clan; ///< none when the player is in no clan
    std::optional<std::string> CountryCode;
    int32_t SingleplayerGamesCount = 0;
    int32_t MultiplayerGamesCount = 0;
    int32_t Level = 0;
    int32_t Medals = 0;
    int32_t HighestMedals = 0;
    std::optional<std::string> League; ///< its id
    int32_t Score = 0;                 ///< only travels
    int32_t Xp = 0;
    int32_t CreditBalance = 0;
    int32_t Balance = 0;                        ///< thorium
    int32_t PurchasedBalance = 0;               ///< only travels
    int32_t EarnedBalance = 0;                  ///< only travels
    int32_t MissionsCompleted = 0;              ///< only travels
    std::shared_ptr<PlayerMatchKillData> Kills; ///< only travels
    int32_t Deaths = 0;                         ///< only travels
    int32_t Suicides = 0;                       ///< only travels
    int32_t MetersTravelled = 0;                ///< only travels
    int32_t DailySupplyCrateCount = 0;          ///< only travels
    DateTime SupplyCrateResetTime;              ///< only travels
    DateTime LastFreeCrateUnlockTime;
    std::optional<std::string> Language;            ///< only travels
    std::shared_ptr<Models::RegionInfo> RegionInfo; ///< only travels
    int32_t PrestigeMedals = 0;
    int32_t CurrentSeasonRank = 0;
    int32_t LastSeasonRank = 0;
    std::optional<std::string> CreationDate;
    std::optional<std::string> LastSeen;
    float TimeInGameSecs = 0;
    int32_t Dominations = 0;
    int32_t Revenges = 0;
    int32_t Headshots = 0;
    int32_t DoubleKills = 0;
    int32_t TripleKills = 0;
    int32_t QuadKills = 0;
    int32_t MonsterKills = 0;
    int32_t UberKills = 0;
    int32_t MegaKills = 0;
    int32_t MayhemGames = 0;
    ListOf<MayhemKillData> MayhemKills;
    int32_t DeathsInMayhem = 0;
    int32_t TimesRankedFirst = 0;
    int32_t TimesRankedSecond = 0;
    int32_t TimesRankedThird = 0;
    int32_t TDMGames = 0;
    int32_t TDMVictories = 0;
    int32_t KillsInTDM = 0;
    int32_t DeathsInTDM = 0;
    int32_t InfectionGames = 0;
    int32_t InfectionSurvives = 0;
    int32_t Infections = 0;
    int32_t KillsInInfection = 0;
    int32_t DeathsInInfection = 0;
    int32_t EliminationGames = 0;
    int32_t EliminationVictories = 0;
    int32_t KillsInElimination = 0;
    int32_t DeathsInElimination = 0;

    DESCRIBE(Profile, Id, Name, SecurityGroup, Clan, CountryCode, SingleplayerGamesCount, MultiplayerGamesCount, Level,
             Medals, HighestMedals, League, Score, Xp, CreditBalance, Balance, PurchasedBalance, EarnedBalance,
             MissionsCompleted, Kills, Deaths, Suicides, MetersTravelled, DailySupplyCrateCount, SupplyCrateResetTime,
             LastFreeCrateUnlockTime, Language, RegionInfo, PrestigeMedals, CurrentSeasonRank, LastSeasonRank,
             CreationDate, LastSeen, TimeInGameSecs, Dominations, Revenges, Headshots, DoubleKills, TripleKills,
             QuadKills, MonsterKills, UberKills, MegaKills, MayhemGames, MayhemKills, DeathsInMayhem, TimesRankedFirst,
             TimesRankedSecond, TimesRankedThird, TDMGames, TDMVictories, KillsInTDM, DeathsInTDM, InfectionGames,
             InfectionSurvives, Infections, KillsInInfection, DeathsInInfection, EliminationGames, EliminationVictories,
             KillsInElimination, DeathsInElimination)
};

/// The profile of another player, with the loadout.
struct RemoteProfile : Profile
{
    std::shared_ptr<Models::Loadout> Loadout;

    DESCRIBE_AFTER(Profile, RemoteProfile, Loadout)
};

/// The players that a search found.
struct PlayerSearchResults
{
    ListOf<Profile> PlayerProfiles;

    DESCRIBE(PlayerSearchResults, PlayerProfiles)
};
}
