#pragma once

#include <string>

/// Who plays on this device, from one run to the next: a player's id and the pass key that the service gave him. The
/// key is kept with the device's secrets and never handed out again.
namespace StoredIdentity
{
/// The id of the player; empty when there is none.
std::string PlayerId();

/// What proves to the service that this device has the player's pass key; empty when the id or the key is missing.
std::string TryGetAuthToken();

/// Keeps an identity in place of the last one.
void Store(const std::string& playerId, const std::string& passKey);

/// Forgets the identity.
void Delete();
}
