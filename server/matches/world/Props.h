#pragma once

#include "net/protocol/WorldModels.h"
#include "server/matches/fight/Damage.h"

/// The doors, teleporters, gas canisters and hit targets of a match.
class Props
{
public:
    /// Sets up those that the map has.
    explicit Props(Match& match);

    /// Lets a player put up a canister or target of his own.
    void Emit(const Fighter& player, const std::string& kind, const glm::vec3& position, int32_t yaw);

    /// Takes a hit of a player's weapon on a prop, and a blast on all.
    void Hit(Fighter& attacker, int32_t id);
    void Shake(const Blast& blast);

    /// Tells the others that a player has opened or closed a door.
    void MoveDoor(const Fighter& player, int32_t id, DoorAction action);

    /// Whether a shut door hides two points from each other. Doors open for whoever comes near.
    bool IsDoorBetween(const glm::vec3& from, const glm::vec3& to) const;

    /// Sends a player through the teleporter that he stands in.
    void Teleport(Fighter& player, int32_t id);

    /// Whether a player is at the prop with this id, and it is of this kind.
    bool IsAt(const Fighter& player, int32_t id, std::string_view kind) const;

    /// Ends the props that are shot to pieces, and brings them back in time.
    void Tick();

    /// Shows a player those that aren't as the map has them.
    void Show(const Fighter& to);

private:
    struct Prop : PhotonProp
    {
        std::optional<std::string> Value; // a canister's radius, a teleporter's destination
        bool IsOfMap = false;
        float Health = 0;
        uint8_t LastAttacker = 0;
        double ReturnsAt = INFINITY; // in seconds, while it is down
    };

    Prop& Add(const PhotonProp& placed);
    Prop* Find(int32_t id);
    void Hurt(Prop& prop, float amount, const Fighter* attacker);
    void Break(Prop& prop);
    void Restore(Prop& prop);

    Match& m_Match;
    std::vector<Prop> m_Props;
    std::vector<int32_t> m_Gone; // of the map's
};
