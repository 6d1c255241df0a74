#include "menus/missions/Mission.h"

#include "menus/common/MapDisplay.h"
#include "net/protocol/MatchEnumerations.h"
#include "web/cache/GameDataManager.h"

static constexpr auto OPTIONAL_MISSION = "stadium"; ///< which the player may leave out

static bool IsMission(const Models::Map& map)
{
    return (GameDataManager::IsMapAvailable(map) || MapDisplay::IsComingSoon(map)) &&
           std::ranges::count(map.SupportedGameModes, EnumName(GameMode::Scavenge)) > 0;
}

std::vector<Mission> Mission::Chain()
{
    std::vector<Mission> missions;
    for (const auto& [id, map] : GameDataManager::Maps)
        if (const auto score = GameDataManager::SinglePlayScores.Find(id); IsMission(*map))
            missions.push_back({map, score ? score->Stars : 0});
    std::ranges::stable_sort(missions, {}, [](const Mission& mission) { return mission.Map->SortOrder; });

    for (bool isUnlocked = true; auto& mission : missions)
    {
        mission.IsUnlocked = isUnlocked;
        isUnlocked = (isUnlocked && mission.Stars > 0) || mission.Map->Id == OPTIONAL_MISSION;
    }
    return missions;
}
