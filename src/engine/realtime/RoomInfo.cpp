#include "engine/realtime/RoomInfo.h"

#include "engine/base/Format.h"

namespace Realtime
{
std::string RoomInfo::ToText() const
{
    return Format("{0}: {1}/{2} players, {3}, {4}", Name, PlayerCount, int{MaxPlayers}, IsOpen ? "open" : "closed",
                  IsVisible ? "visible" : "hidden");
}
}
