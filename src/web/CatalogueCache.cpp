/*
 * Derives from the catalogue which maps can be chosen, how many stars they offer and which league
 * name to show.
 */
#include "web/CatalogueCache.h"

#include "core/Settings.h"

static constexpr int32_t STARS_PER_MISSION = 3;

bool CatalogueCache::IsMapAvailable(const Models::Map& map)
{
    return map.Status == EnumName(MapStatus::Production) ||
           (map.Status == EnumName(MapStatus::Development) && Settings::Deployment()->IsDebugBuild);
}

int32_t CatalogueCache::GetTotalMissionStars()
{
    int32_t stars = 0;
    for (const auto& [id, map] : Maps)
    {
        const auto& modes = map->SupportedGameModes;
        // Two available maps with this mode give 6 stars. Maps in development add to the total in
        // debug builds only.
        if (IsMapAvailable(*map) && std::ranges::find(modes, EnumName(GameMode::Scavenge)) != modes.end())
            stars += STARS_PER_MISSION;
    }
    return stars;
}

std::string CatalogueCache::GetLeagueName(const std::optional<std::string>& leagueId)
{
    // A missing, empty or "none" league becomes "bronze"; any other id is returned unchanged.
    return Models::IsEmpty(leagueId) || leagueId == "none" ? "bronze" : *leagueId;
}
