#pragma once

#include "server/matches/players/Fighter.h"
#include "web/records/Maps.h"

class Match;

/// What ends a life, or takes from it.
struct Blow
{
    PlayerDeathType Type{};
    Fighter* Attacker = nullptr;
    int32_t ItemId = 0; ///< the kit or prop
    ::BodyPart BodyPart{};
    glm::vec3 Force{0};
};

/// How players come to life, heal, gain effects and die.
class Lives
{
public:
    static constexpr float ELBOW_ROOM = 1.5f; ///< metres around somebody, within which nobody else should come to life

    explicit Lives(Match& match) : m_Match(match) {}

    /// Lets a player come to life at one of his places far from his enemies, or at a certain one.
    void Spawn(Fighter& fighter);
    void Spawn(Fighter& fighter, const glm::vec3& position, int32_t yaw);

    /// Lets a dead player come back as soon as the mode allows.
    void AskForRespawn(Fighter& fighter);

    /// Ends a life, with all that follows from it.
    void End(Fighter& victim, Blow blow);

    /// Lets a dead player who has come back see himself during his warm-up, and then tells him that he is out.
    void ShowBody(Fighter& fighter);
    void TellDeath(const Fighter& fighter);

    /// Makes a living survivor the first of the infected.
    void Turn(Fighter& fighter);

    /// Gives a player health, up to his full one.
    void Heal(Fighter& fighter, int32_t amount);

    /// Puts an effect on a player for some milliseconds.
    void Affect(Fighter& fighter, const std::string& source, EffectType effect, float magnitude, uint32_t duration);

    /// Goes on with what takes time: respawns, reloads, healing and effects.
    void Tick();

    /// Shows a player the others as they are.
    void Show(const Fighter& to);

private:
    const Models::MapSpawnPoint& FindPlace(const Fighter& fighter);
    SpawnPointType StartOf(const Fighter& fighter) const;
    void ChangeSides(Fighter& victim);
    void Recover(Fighter& fighter);
    void EndEffects(Fighter& fighter, bool endsAll);

    Match& m_Match;
};
