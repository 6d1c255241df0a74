#pragma once

#include "core/settings/AppConfigContainer.h"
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

/// The platform that a developer wants the game to act as.
enum class SimulatedPlatformType
{
    EditorDefault,
    Ios,
    Android,
    Windows,
    MacOS,
    GameRoom
};
ENUMERATION(SimulatedPlatformType, EditorDefault, Ios, Android, Windows, MacOS, GameRoom)

/// What differs between the places that the game is deployed to.
struct DeploymentSettings
{
    std::string VersionStatusUrl; ///< the address that gives the application configuration
    StartupModeType StartupMode{};
    SimulatedPlatformType SimulatedPlatform{};
    AppConfigContainer DefaultAppConfigContainer;              ///< what UseDefaultAppConfig starts with
    std::vector<AppConfigContainer> CustomAppConfigContainers; ///< the choice in the boot menu
    std::string NameServerAddress;                             ///< of the room service, such as `127.0.0.1:5058`
    uint16_t PingPort = 0;                                     ///< at which the host of every region answers pings
    std::string ChatServerAddress;                             ///< of the chat service
    std::string CustomGameServerAddress; ///< stands in for the regular room service, unless it's empty
    bool IsDebugBuild = false;           ///< offers what only developers need
    std::string ForumUrl;                ///< of the players' forum, without a path
    std::string WebHookUrl;              ///< of the chat service that takes reports, without a path
    std::string ReportWebHook;           ///< the secret path of the hook for reports of crashes and players
    std::string PerformanceWebHook;      ///< the same for reports of how fast maps run

    std::string CrashChannel;       ///< of that chat, for reports of crashes
    std::string LogChannel;         ///< the same for logs that players send
    std::string PerformanceChannel; ///< the same for tours of maps
    std::string PeerChannel;        ///< the same for the figures of a link
    std::string ReportUsername;     ///< who seems to write the reports
    std::string ReportIcon;         ///< shown as that writer's picture
    std::string ImageUrl;           ///< where an uploaded screenshot is found, with {0} for its name without the ending
    std::string TextUrl;            ///< the same for an uploaded log

    std::string SupportEmail;      ///< where players send what keeps the game from starting
    std::string SupportSubject;    ///< of a mail that reports a bug
    std::string CommunityChatUrl;  ///< invites to the chat of the players
    std::string RegistrationUrl;   ///< of the page on which they register
    std::string PushApplicationId; ///< at the service that brings messages to all players
    std::string AttributionKey;    ///< at the service that tells which advertisement has brought a player

    DESCRIBE(DeploymentSettings, VersionStatusUrl, StartupMode, SimulatedPlatform, DefaultAppConfigContainer,
             CustomAppConfigContainers, NameServerAddress, PingPort, ChatServerAddress, CustomGameServerAddress,
             IsDebugBuild, ForumUrl, WebHookUrl, ReportWebHook, PerformanceWebHook, CrashChannel, LogChannel,
             PerformanceChannel, PeerChannel, ReportUsername, ReportIcon, ImageUrl, TextUrl, SupportEmail,
             SupportSubject, CommunityChatUrl, RegistrationUrl, PushApplicationId, AttributionKey)
};
