#include "core/text/GUIUtil.h"

#include "core/text/LocalisationManager.h"
#include "core/util/Extensions.h"
#include "core/util/ExtensionsCollection.h"
#include "engine/base/Utf.h"

static constexpr int SECONDS_PER_MINUTE = 60;
static constexpr int SECONDS_PER_HOUR = 3600;

/// The keys of the texts for some values, by their names in small letters.
using TextKeys = std::map<std::string_view, std::string_view>;

static const TextKeys RARITIES = {
    {"none", "None"}, // has no text, so it reads the same in every language
    {"common", "global.rarity.common"},
    {"rare", "global.rarity.rare"},
    {"epic", "global.rarity.epic"},
    {"legendary", "global.rarity.legendary"},
    {"precursor", "global.rarity.precursor"},
    {"special", "global.rarity.special"},
};

static const TextKeys INVITE_TYPES = {
    {"open", "global.clan_invite_type.open"},
    {"closed", "global.clan_invite_type.closed"},
    {"inviteonly", "global.clan_invite_type.invite_only"},
};

static const TextKeys CLAN_ROLES = {
    {"member", "clan.clan_member"},
    {"officer", "clan.clan_officer"},
    {"coleader", "clan.clan_coleader"},
    {"leader", "clan.clan_leader"},
};

static const TextKeys LEAGUES = {
    {"none", "global.league.none"}, {"bronze", "global.league.bronze"},     {"silver", "global.league.silver"},
    {"gold", "global.league.gold"}, {"champion", "global.league.champion"}, {"legendary", "global.league.legendary"},
};

static const TextKeys GAME_MODES = {
    {"none", "global.gamemode.none"},          {"training", "global.gamemode.training"},
    {"scavenge", "global.gamemode.scavenge"},  {"elimination", "global.gamemode.elimination"},
    {"mayhem", "global.gamemode.mayhem"},      {"teamdeathmatch", "global.gamemode.team_deathmatch"},
    {"infected", "global.gamemode.infection"}, {"random", "global.gamemode.random"},
};

static const TextKeys REGIONS = {
    {"auto", "global.region.auto"},  {"asia", "global.region.singapore"}, {"au", "global.region.australia"},
    {"cae", "global.region.canada"}, {"eu", "global.region.europe"},      {"in", "global.region.india"},
    {"jp", "global.region.japan"},   {"sa", "global.region.brazil"},      {"kr", "global.region.south_korea"},
    {"us", "global.region.us_east"}, {"usw", "global.region.us_west"},
};

static void LogMissing(std::string_view kind, std::string_view value)
{
    Log::Info(Format("{0} {1} can't be localised", kind, value));
}

/// The text for a value, or the fallback, which the log tells.
static std::string Localise(std::string_view kind, const TextKeys& keys, std::string_view value, std::string fallback)
{
    const auto found = keys.find(ToLower(value));
    if (found != keys.end())
        return LocalisationManager::Get(found->second);
    LogMissing(kind, value);
    return fallback;
}

std::string GUIUtil::FormatNumber(std::string_view format, const FormatArgument& number)
{
    static constexpr std::string_view WITH_DECIMAL_COMMA[] = {"locale_es", "locale_po"};
    auto text = Format(format, number);
    if (std::ranges::count(WITH_DECIMAL_COMMA, LocalisationManager::CurrentLocale()) == 0)
        return text;

    const auto isDigit = [](char letter) { return letter >= '0' && letter <= '9'; };
    for (std::size_t i = 1; i + 1 < text.size(); ++i) // what stands between digits: a unit may be shortened by a point
        if (isDigit(text[i - 1]) && isDigit(text[i + 1]))
            text[i] = text[i] == '.' ? ',' : text[i] == ',' ? '.' : text[i];
    return text;
}

std::string GUIUtil::PrettyPrintTime(int seconds)
{
    const int minutes = seconds / SECONDS_PER_MINUTE;
    const int hours = seconds / SECONDS_PER_HOUR;
    std::string text;
    for (const auto& [count, unit] :
         {std::pair(hours / 24, "global.time.d"), {hours % 24, "global.time.h"}, {minutes % 60, "global.time.min"}})
        if (count > 0)
            text += LocalisationManager::Get(unit, count) + " ";
    return text.empty() ? LocalisationManager::Get("global.time.min", 0) : text;
}

std::string GUIUtil::FormatTimeS(int seconds)
{
    return LocalisationManager::Get("global.time.s", seconds);
}

std::string GUIUtil::FormatTimeH(int seconds)
{
    return LocalisationManager::Get("global.time.h", seconds / SECONDS_PER_HOUR);
}

std::string GUIUtil::FormatTimeHM(int seconds)
{
    const int hours = seconds / SECONDS_PER_HOUR;
    const int minutes = seconds / SECONDS_PER_MINUTE % 60;
    return hours > 0 ? LocalisationManager::Get("global.time.h_m", hours, minutes)
                     : LocalisationManager::Get("global.time.m", minutes);
}

std::string GUIUtil::FormatRarity(std::string_view rarity)
{
    return Localise("Rarity", RARITIES, rarity, std::string(rarity));
}

std::string GUIUtil::FormatRarity(Rarity rarity)
{
    return FormatRarity(EnumName(rarity));
}

std::string GUIUtil::FormatClanInviteType(ClanInviteType inviteType)
{
    const auto name = EnumName(inviteType);
    return Localise("ClanInviteType", INVITE_TYPES, name, name);
}

std::string GUIUtil::FormatClanRole(ClanRole role)
{
    const auto name = EnumName(role);
    return Localise("ClanRole", CLAN_ROLES, name, name);
}

std::string GUIUtil::FormatLeague(std::string_view league)
{
    return Localise("League", LEAGUES, league, Extensions::Capitalize(league));
}

std::string GUIUtil::FormatGameMode(std::string_view gameMode)
{
    return Localise("GameMode", GAME_MODES, gameMode, Extensions::Capitalize(gameMode));
}

std::string GUIUtil::FormatGameMode(GameMode gameMode)
{
    return FormatGameMode(EnumName(gameMode));
}

std::string GUIUtil::FormatMapName(std::string_view mapId)
{
    if (const auto name = LocalisationManager::TryGet("global.map." + ToLower(mapId)))
        return *name;
    LogMissing("Map", mapId);
    return std::string(mapId);
}

std::string GUIUtil::FormatRegion(std::string_view photonRegionId)
{
    return LocalisationManager::Get(
        ExtensionsCollection::GetValueOrDefault(REGIONS, ToLower(photonRegionId), "global.region.unknown"));
}

std::string GUIUtil::FormatRegion(RegionToken region)
{
    return FormatRegion(EnumName(region));
}
