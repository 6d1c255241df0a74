#pragma once

#include "net/protocol/WorldModels.h"
#include "server/matches/players/Fighter.h"
#include "web/records/WorldItems.h"

class Match;

/// What lies about for players to take: the map's pickups, which come back, and what the dead leave behind.
class Pickups
{
public:
    /// Lays out those that the map has.
    explicit Pickups(Match& match);

    /// Leaves behind, by chance, what the character of a dead player may.
    void DropReward(const Fighter& victim);

    /// Puts a fuel rod down; it stays until somebody takes it.
    void DropRod(const glm::vec3& position);

    /// Gives each pickup to whoever has reached it and can use it, and lets them come and go.
    void Tick();

    /// Shows a player those that lie there.
    void Show(const Fighter& to);

private:
    struct Pickup : PhotonPickup
    {
        std::shared_ptr<Models::Pickup> Kind;
        bool IsOfMap = false;
        bool IsThere = true;
        double ChangesAt = INFINITY; // in seconds: when it comes back, or is gone
    };

    Pickup& Add(const std::string& kind, const glm::vec3& position);
    void Drop(const std::string& kind, const glm::vec3& position, double seconds);
    void Offer(Pickup& pickup);
    bool Give(const Models::Pickup& kind, Fighter& fighter);
    void Remove(Pickup& pickup);

    Match& m_Match;
    std::vector<Pickup> m_Pickups;
};
