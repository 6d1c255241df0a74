#pragma once

#include <string>
#include <vector>

// The keys of the properties that rooms and players have in the room service.

/// What is said of a room.
namespace CustomRoomProperties
{
inline constexpr auto League = "C0"; ///< number: that of the player who made the room
inline constexpr auto GameMode = "C1";
inline constexpr auto RoomType = "rt";
inline constexpr auto MapId = "m"; ///< text
inline constexpr auto Difficulty = "d";
inline constexpr auto CreationTime = "ct";     ///< number: milliseconds on the service's clock; set by the service
inline constexpr auto AutoRespawn = "ar";      ///< bool: players need not ask for their respawn
inline constexpr auto RespawnTimeSec = "rs";   ///< number: seconds from a death until the player may ask
inline constexpr auto IsRandomGameMode = "rg"; ///< bool
inline constexpr auto IsRandomMap = "rm";      ///< bool: the map isn't known before the match
inline constexpr auto KillLimit = "kl";        ///< number
inline constexpr auto ScoreLimit = "sl";       ///< number
inline constexpr auto HostPlayerName = "hn";   ///< text

/// Those that the lobby shows.
inline const std::vector<std::string> LobbyVisible{HostPlayerName, League, GameMode, IsRandomMap, MapId, RoomType};
}

/// What is said of a player.
namespace CustomPlayerProperties
{
inline constexpr auto PlayerId = "pi";       ///< text: the account
inline constexpr auto TryWeapon = "tw";      ///< text: the loadout to try on the training ground, as JSON
inline constexpr auto SpawnPointType = "st"; ///< where the player starts on the training ground
}
