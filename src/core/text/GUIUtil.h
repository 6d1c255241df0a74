#pragma once

#include "net/protocol/MatchEnumerations.h"
#include "net/protocol/RegionToken.h"
#include "web/records/RecordEnumerations.h"

/// Values of the game as players read them.
namespace GUIUtil
{
/// A number in a format, with the decimal mark and the thousands of the player's language.
std::string FormatNumber(std::string_view format, const FormatArgument& number);

/// A time in days, hours and minutes.
std::string PrettyPrintTime(int seconds);

/// A time in seconds; in whole hours; in hours and minutes.
std::string FormatTimeS(int seconds);
std::string FormatTimeH(int seconds);
std::string FormatTimeHM(int seconds);

/// The name of a value in the player's language; a text may name the value in any letter case. What has no name there
/// is logged and shown much as it is.
std::string FormatRarity(std::string_view rarity);
std::string FormatRarity(Rarity rarity);
std::string FormatClanInviteType(ClanInviteType inviteType);
std::string FormatClanRole(ClanRole role);
std::string FormatLeague(std::string_view league);
std::string FormatGameMode(std::string_view gameMode);
std::string FormatGameMode(GameMode gameMode);
std::string FormatMapName(std::string_view mapId);

/// The name of a region; one that this game doesn't know reads as unknown.
std::string FormatRegion(std::string_view photonRegionId);
std::string FormatRegion(RegionToken region);
}
