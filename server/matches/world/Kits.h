#pragma once

#include "server/matches/fight/Damage.h"
#include "web/records/Kits.h"

/// A kit that has left its owner's hand.
struct LaidKit
{
    enum class Stage
    {
        Flying,
        Arming,
        Active,
        Triggered
    };

    int32_t Id = 0;
    Fighter* Owner = nullptr;
    std::shared_ptr<Models::Kit> Kind;
    glm::vec3 Position{0};
    glm::vec3 Rotation{0};
    float Health = 0;
    Stage State = Stage::Flying;

    // In seconds on the engine's clock.
    double NextStep = INFINITY; ///< when it is armed, goes off, or burns once more
    double End = 0;
};

/// The kits in a match, from the hand to their end.
class Kits
{
public:
    explicit Kits(Match& match) : m_Match(match) {}

    /// Lets a player throw or place his kit, if he has one left.
    void Emit(Fighter& owner, const glm::vec3& origin, const glm::vec3& direction);

    /// Takes the place at which a player's kit has come to rest; the id 0 means his latest one.
    void Deploy(const Fighter& owner, int32_t id, const glm::vec3& position, const glm::vec3& rotation);

    /// Lets a player return to his teleporter.
    void Use(Fighter& owner, int32_t id);

    /// Takes a hit of a player's weapon on a kit, and a blast on all.
    void Hit(Fighter& attacker, int32_t id);
    void Shake(const Blast& blast);

    /// The kit that a figure goes for instead of an enemy at some place: a forcefield in its way, or a nearer decoy.
    const LaidKit* FindDistraction(const Fighter& figure, const glm::vec3& enemy) const;

    /// Lets the kits of a player do nothing more, and go with the next tick.
    void Spoil(const Fighter& owner);

    /// Removes the kits of a player, or those of all.
    void RemoveAll(const Fighter* owner = nullptr);

    /// Arms kits, lets them act, and ends them.
    void Tick();

    /// Shows a player the kits that are there.
    void Show(const Fighter& to);

private:
    void Advance(LaidKit& kit);
    void Trigger(LaidKit& kit, double delay);
    void Burn(const LaidKit& kit);
    bool Threatens(const LaidKit& kit, const Fighter& fighter) const;
    bool HasEnemyNear(const LaidKit& kit);
    void Remove(const std::function<bool(const LaidKit&)>& goes);

    Match& m_Match;
    std::map<int32_t, LaidKit> m_Kits;
};
