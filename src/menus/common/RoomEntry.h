#pragma once

#include <functional>
#include <string>
#include <string_view>

/// What the ways from the menus into a room have in common.
namespace RoomEntry
{
/// Tells a player who is in a party, by the text of a key, that he can't go alone. False when he is in none.
bool RefuseInParty(std::string_view key);

/// Makes the game state that of a match, or that of the menus again, unless it is.
void BeginMultiplayerState();
void EndMultiplayerState();

/// Tells the player the cause that has kept him out of a room, or has put him out, and calls back when he has read it.
void ShowFailure(const std::string& cause, std::function<void()> onOk);
}
