#pragma once

#include "engine/realtime/Peer.h"

/// What there is to know of a link, as lines for a developer. A dash stands for what our transport doesn't have.
namespace PeerDetails
{
/// What has gone over it, and what waits.
std::vector<std::string> Figures(const Realtime::Peer& peer);

/// How it is set up.
std::vector<std::string> Settings(const Realtime::Peer& peer);
}
