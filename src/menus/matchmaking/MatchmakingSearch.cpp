#include "menus/matchmaking/MatchmakingSearch.h"

#include "core/settings/Settings.h"
#include "core/util/Extensions.h"
#include "engine/base/Random.h"
#include "match/states/ModeRules.h"
#include "net/protocol/CustomProperties.h"
#include "web/cache/GameDataManager.h"

static constexpr std::string_view LEAGUES[] = {"None", "Bronze", "Silver", "Gold", "Champion", "Legendary"};

static GameMode RandomMode()
{
    std::vector<GameMode> modes;
    for (const auto& rules : ModeRules::All())
        if (rules.IsVersus())
            modes.push_back(rules.Mode);
    return Random::Element(modes);
}

bool MatchmakingSearch::Retry(int32_t playersOnline)
{
    const auto& settings = *Settings::Global();
    const bool hasTriedEnough = ++m_SearchCriteriaAttempt >= settings.SearchCriteriaAttempts;
    if (m_SearchCriteria == MatchmakingSearchCriteria::Everyone)
        return !hasTriedEnough;

    if (settings.SearchCriteriaAttempts <= 0 || playersOnline < settings.MinimumPlayersForSkillSearch)
        m_SearchCriteria = MatchmakingSearchCriteria::Everyone;
    else if (hasTriedEnough)
        *this = MatchmakingSearch(static_cast<MatchmakingSearchCriteria>(static_cast<int>(m_SearchCriteria) + 1));
    return true;
}

int32_t MatchmakingSearch::LeagueIndex()
{
    const auto league = Extensions::ToCamelCase(GameDataManager::Profile()->League.value_or(""));
    return static_cast<int32_t>(std::ranges::find(LEAGUES, league) - LEAGUES); // an unknown one follows the last
}

std::string MatchmakingSearch::MeetingRoom(GameMode mode, const std::string& map)
{
    return Format("Meeting {0} {1}", mode, map);
}

Realtime::Properties MatchmakingSearch::WithGameMode(Realtime::Properties properties)
{
    if (!properties.contains(CustomRoomProperties::GameMode))
        properties[CustomRoomProperties::GameMode] = RandomMode();
    return properties;
}
