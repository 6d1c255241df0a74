#pragma once

#include "server/matches/figures/Mind.h"
#include "server/matches/players/Fighter.h"
#include "web/records/Maps.h"

/// The players whom the room runs: stand-ins for missing persons, and the infected of waves and spawners.
class Figures
{
public:
    explicit Figures(Match& match) : m_Match(match) {}

    /// Adds a stand-in to a team. He isn't alive yet.
    Fighter& AddStandIn(TeamID team);

    /// A place for the infected that is near a survivor but that nobody sees, as far as there is one; null when the map
    /// has none for them.
    const Models::MapSpawnPoint* FindAmbush();

    /// Lets out an infected of some kind, at the place for them that is nearest to a point, or at one that nobody sees.
    /// A kind that is none of the infected is ignored.
    void ReleaseNear(const std::string& kind, const glm::vec3& point);
    void ReleaseUnseen(const std::string& kind);

    /// How many of those live.
    int CountMonsters();

    /// Ends what a figure had in mind, when it gets new weapons or goes.
    void Forget(const Fighter& fighter) { m_Minds.erase(fighter.PhotonNumber); }

    /// Lets all who live act for some hundredths of a second.
    void Tick(float seconds);

private:
    const Models::MapSpawnPoint* FindLair(const std::function<float(const glm::vec3&)>& merit) const;
    void Release(const std::string& kind, const Models::MapSpawnPoint* place);
    void Introduce(Fighter& figure);

    Match& m_Match;
    std::map<uint8_t, Mind> m_Minds;
};
