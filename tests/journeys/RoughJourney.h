#pragma once

#include "journeys/MatchJourney.h"

/// A journey on which anything may happen: the network to the rooms can fail, and the player may end up anywhere.
class RoughJourney : public MatchJourney
{
protected:
    RoughJourney();

    /// Whether he is on the landing page with nothing over it, and nothing is left of a room.
    static bool IsHome();

    /// Tries the buttons that lead out of things, as anybody would who is lost, until he is home.
    void FindWayHome();

    RoomService m_Rooms; ///< that the game uses; it heeds the network's faults

private:
    void TryWayOut(int attempt);
};
