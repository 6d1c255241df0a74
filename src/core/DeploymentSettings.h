#pragma once

#include "engine/base/Describe.h"
#include "engine/base/Enumeration.h"

#include <vector>

/// Where the application configuration comes from at start-up.
enum class StartupModeType
{
    UseStatusUrl,
    UseDefaultAppConfig,
    UseBootMenu
};
ENUMERATION(StartupModeType, UseStatusUrl, UseDefaultAppConfig, UseBootMenu)

/// An application configuration that a developer can start with.
struct AppConfigContainer
{
    std::string Name;          ///< in the boot menu
    std::string AppConfigJson; ///< as the version-status address would send it

    DESCRIBE(AppConfigContainer, Name, AppConfigJson)
};

/// What differs between the places that the game is deployed to.
struct DeploymentSettings
{
    std::string VersionStatusUrl; ///< the address that gives the application configuration
    StartupModeType StartupMode{};
    AppConfigContainer DefaultAppConfigContainer;              ///< what UseDefaultAppConfig starts with
    std::vector<AppConfigContainer> CustomAppConfigContainers; ///< the choice in the boot menu
    std::string NameServerAddress;                             ///< of the room service, such as `127.0.0.1:5058`
    uint16_t PingPort = 0;                                     ///< at which the host of every region answers pings
    std::string CustomGameServerAddress; ///< stands in for the regular room service, unless it's empty
    bool IsDebugBuild = false;           ///< offers what only developers need
    std::string ForumUrl;                ///< of the players' forum, without a path
    std::string WebHookUrl;              ///< of the chat service that takes reports, without a path
    std::string ReportWebHook;           ///< the secret path of the hook for reports of crashes and players
    std::string PerformanceWebHook;      ///< the same for reports of how fast maps run

    DESCRIBE(DeploymentSettings, VersionStatusUrl, StartupMode, DefaultAppConfigContainer, CustomAppConfigContainers,
             NameServerAddress, PingPort, CustomGameServerAddress, IsDebugBuild, ForumUrl, WebHookUrl, ReportWebHook,
             PerformanceWebHook)
};
