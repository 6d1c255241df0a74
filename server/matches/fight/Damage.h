#pragma once

#include "core/util/Spatial.h"
#include "server/matches/fight/Lives.h"

/// An explosion. It does all its damage in its core, and less and less from there to its edge.
struct Blast
{
    /// What it does to something at a place, were nothing in between.
    float DamageAt(const glm::vec3& place) const;

    glm::vec3 Centre{0};
    float CoreRadius = 0;
    float Radius = 0;
    float Damage = 0;
    Fighter* Attacker = nullptr;
    int32_t ItemId = 0;
    glm::vec3 Up = Spatial::UP; ///< out of what it lies on or sticks to
};

/// What weapons and explosions do to players.
class Damage
{
public:
    explicit Damage(Match& match) : m_Match(match) {}

    /// What the hits that a player reports on somebody or something do with his weapon; 0 when he can't have made them.
    float OfHits(Fighter& attacker, int32_t targetId, const glm::vec3& place, int32_t count) const;

    /// Takes hits of a player's weapon on another player.
    void Hit(Fighter& attacker, const PlayerHitData& hit);

    /// Takes health from a player, unless he is immune or the attacker's friend.
    void Hurt(Fighter& victim, float amount, const Blow& blow);

    /// Whether nothing stands between a player and a thing, whose upper side looks away from what it lies on.
    bool IsExposed(const Fighter& victim, const glm::vec3& place, const glm::vec3& up) const;

    /// Hurts the players, kits and props that a blast reaches, also whoever caused it.
    void Explode(const Blast& blast);

private:
    bool CanHurt(const Fighter& victim, const Fighter* attacker) const;
    bool WereApart(Fighter& attacker, const Fighter& victim) const;

    Match& m_Match;
};
