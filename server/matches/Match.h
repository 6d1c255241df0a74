#pragma once

#include "server/RandomNumber.h"
#include "server/matches/MatchRules.h"
#include "server/matches/fight/Damage.h"
#include "server/matches/fight/Lives.h"
#include "server/matches/fight/Scores.h"
#include "server/matches/figures/Figures.h"
#include "server/matches/ground/MapGround.h"
#include "server/matches/players/Roster.h"
#include "server/matches/world/Fuel.h"
#include "server/matches/world/Kits.h"
#include "server/matches/world/Pickups.h"
#include "server/matches/world/Props.h"
#include "server/web/Catalogue.h"

#include <random>

/// The players of a room and all that is around them. Each part keeps its own things, and reaches the others here.
class Match
{
public:
    /// Sets the scene on a map of the catalogue, which must outlast the match.
    Match(HostedRoom& room, const GameCatalogue& catalogue, const MatchRules& rules, const Models::Map& map);

    /// Lets some hundredths of a second pass.
    void Tick(float seconds);

    /// Shows a player who has just come all that isn't as the map has it.
    void Show(const Fighter& to);

    /// Takes a player out, with all that hangs on him.
    void Remove(Fighter& fighter);

    /// Whether the shape of the map is known. It is surveyed beside the rooms' thread, which mustn't wait for it.
    bool HasGround() const;

    /// The shape of the map, as soon as it is known.
    const MapGround& Ground() const { return m_Ground.get(); }

    /// What the room was opened for.
    RoomType Type() const;

    /// Whether the match is open to strangers. Only such a one brings medals, and only that costs some to leave.
    bool IsPublic() const;

    /// Whether a player has been there for half of the time since the start at least. Who comes for the end gains
    /// nothing by it.
    bool HasPlayedHalf(const Fighter& fighter) const;

    /// An id that no kit, prop or pickup has had.
    int32_t NewId() { return ++m_LastId; }

    /// A number by chance, from 0 up to but not including 1.
    float Chance() { return std::uniform_real_distribution<float>()(Dice); }

    HostedRoom& Room;
    const GameCatalogue& Catalogue;
    const MatchRules& Rules;
    const Models::GameModeSettings& Settings;
    const Models::Map& Map;

    bool IsOn = false; ///< a round is being played; else nobody is hurt, and nothing counts
    double Start = 0;  ///< of the first round, in seconds on the engine's clock
    std::mt19937 Dice{static_cast<uint32_t>(RandomNumber(0, INT_MAX))};

private:
    int32_t m_LastId = 0;
    std::shared_future<MapGround> m_Ground;

public:
    ::Roster Roster{Room, Rules.RankedBy};
    ::Lives Lives{*this};
    ::Damage Damage{*this};
    ::Scores Scores{*this};
    ::Kits Kits{*this};
    ::Props Props{*this};
    ::Pickups Pickups{*this};
    ::Fuel Fuel{*this};
    ::Figures Figures{*this};
};
