#pragma once

#include "engine/base/Describe.h"

#include <cstdint>
#include <map>
#include <string>
#include <vector>

/// What holds for the whole game: its version, time limits, and how matches are searched.
struct GlobalSettings
{
    std::string Version;     ///< servers let only players of the same version meet
    std::string BuildNumber; ///< tells builds of a version apart
    std::string GitRevision; ///< the code that it was built from
    std::string IOSBundleId; ///< tells the editions of the game apart
    std::string NameRegex;   ///< what the names of players and clans must match

    int32_t HUDVersion = 0;    ///< a player's own layout of the HUD counts only for the version that it was made for
    int32_t DebugLogLimit = 0; ///< how many lines of the log a report can hold

    float SessionTimeout = 0;      ///< seconds in the background after which the player logs in again
    float ClientAPITimeout = 0;    ///< seconds that a web request may take
    float ClientPhotonTimeout = 0; ///< seconds to wait for the room service

    uint16_t MaxPlayersPerRoom = 0;
    int32_t MinimumPlayersForSkillSearch = 0; ///< with fewer players online, a search takes in all leagues
    int32_t SearchCriteriaAttempts = 0;       ///< failed attempts after which a search takes in more leagues

    /// By the player's league, the condition on rooms for each of the three steps in which a search widens. The
    /// property C0 of a room is the league of the player who made it. The condition is joined to others with AND.
    std::map<std::string, std::vector<std::string>> SQLLobbyFilters;

    // For the tools that package the game.
    std::string RuntimeProductName;
    int32_t DebugLevel = 0;
    std::vector<std::string> CoreScenes;
    std::vector<std::string> MapScenes;

    /// Names the build, as players and developers read it on the screen.
    std::string BuildText() const { return "v" + Version + " (" + BuildNumber + ") Rev:" + GitRevision; }

    DESCRIBE(GlobalSettings, Version, BuildNumber, GitRevision, IOSBundleId, NameRegex, HUDVersion, DebugLogLimit,
             SessionTimeout, ClientAPITimeout, ClientPhotonTimeout, MaxPlayersPerRoom, MinimumPlayersForSkillSearch,
             SearchCriteriaAttempts, SQLLobbyFilters, RuntimeProductName, DebugLevel, CoreScenes, MapScenes)
};
