#pragma once

#include "engine/realtime/Traffic.h"

struct _ENetHost;

/// Reads along in the datagrams of a host, which keeps no count of what is in them.
namespace Realtime::CommandCounter
{
/// Counts into figures that last until it is detached, or as long as the host.
void Attach(_ENetHost& host, Traffic& traffic);
void Detach(_ENetHost& host);
bool IsAttached(const _ENetHost& host);
}
