#pragma once

/// What a match has brought that the player couldn't be told, since his link was lost. The room books it once the match
/// is decided, which may be minutes later.
namespace MissedGains
{
/// Awaits it from now on, for as long as a match may go on.
void Await();

/// Has it counted up once it is booked. To be called in the menus, while nothing else is left to count.
void Look();
}
