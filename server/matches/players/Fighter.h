#pragma once

#include "net/protocol/ScoreModels.h"
#include "server/matches/players/Arm.h"
#include "server/matches/players/Trail.h"
#include "web/records/Characters.h"

#include <cmath>

struct GameCatalogue;

/// Who decides what a player does.
enum class Role
{
    Person,
    StandIn, ///< the room, in the place of a person who is missing
    Monster  ///< the room, as one of the infected of a wave or spawner; he is on no scoreboard
};

/// What a player has done in a match.
struct Achievements : ScoreboardPlayerData
{
    /// How often he has scored for a deed.
    int32_t Count(PlayerScoreType deed) const;

    std::map<PlayerScoreType, int32_t> Deeds;
    std::map<PlayerScoreType, int32_t> Xp;
    std::map<std::string, int32_t> KillsOf; ///< by the victims' characters
    std::map<uint8_t, int32_t> Unavenged;   ///< kills of each player since that one has last killed him
    int32_t Suicides = 0;
    int32_t Streak = 0; ///< kills in quick succession
    double LastKill = -INFINITY;
    float Metres = 0;
    int32_t Shots = 0; ///< a held trigger counts as one
};

/// A player in a match, as the room knows him.
struct Fighter : PhotonPlayerState
{
    static constexpr float FASTEST_PACE = 12; ///< metres a second, with the best of everything that makes one fast

    /// Gives the player the full health, the loaded weapons and the kits of his loadout.
    void Restore(const GameCatalogue& catalogue);

    /// Makes him one of the infected of some kind, or the survivor that he was; it shows when he next comes to life.
    void Infect(const std::string& characterId);
    void Cure(::TeamID team);

    /// Goes on as he was when he left the match: on his side, with all that he had done, and as dead as he was.
    void Resume(const Fighter& former);

    /// How long he has been in the match, until now or until he left.
    double SecondsIn() const;

    /// The weapon in hand, and the one that has fired last, whose hits may come when he holds another; or null.
    Arm* CurrentArm() { return ArmIn(Slot); }
    Arm* FiredArm() { return ArmIn(FiredSlot); }

    /// Where his feet are, and his chest.
    const glm::vec3& Position() const { return Movement.Position; }
    glm::vec3 Chest() const;

    /// Whether he may hurt another.
    bool IsEnemyOf(const Fighter& other) const;

    /// What the effects of a kind multiply by.
    float Factor(EffectType effect) const;

    ::Role Role{};
    bool IsWatching = false; ///< he is a person whose first warm-up has begun
    bool IsAlive = false;
    bool HasQuit = false; ///< of his own will; else his link is lost, or his game was closed
    bool CarriesRod = false;
    std::optional<PhotonLoadout> OwnLoadout; ///< that he came with
    int32_t Level = 0;                       ///< of a person's account
    Models::CharacterProperties Character;
    WeaponSlotType Slot = WeaponSlotType::PrimaryWeapon;
    WeaponSlotType FiredSlot = WeaponSlotType::PrimaryWeapon;
    WeaponSlotType SlotBeforeRod{};
    std::map<WeaponSlotType, Arm> Arms;
    int32_t KitsUsed = 0;                              ///< in this life
    std::map<std::string, PhotonActiveEffect> Effects; ///< by their sources
    PhotonCharacterState Movement;                     ///< the last that the others are to see
    ::Trail Trail;                                     ///< of his movements
    bool MayLeap = false;                              ///< through a teleporter, which his own game does
    Achievements Score;                                ///< the scoreboard adds who he is
    uint8_t LastVictim = 0;

    // In seconds on the engine's clock.
    double EnteredAt = 0;
    double MovedAt = 0;   ///< when the others were last told of a movement
    double BusyUntil = 0; ///< with what his game has sent, at the pace that is allowed
    double LeftAt = 0;
    double ImmuneUntil = 0;
    double HealsAt = 0;
    double KitCoolsUntil = 0;    ///< with the kits of this life, one cooldown after the other
    double StruckAt = -INFINITY; ///< when he last hurt somebody
    double DiedAt = -INFINITY;
    double WalkedUntil = 0;       ///< on the room's clock: the soonest that he can have got to where he is
    double PlaysFrom = INFINITY;  ///< when the warm-up ends
    double RespawnsAt = INFINITY; ///< once that is settled

private:
    Arm* ArmIn(WeaponSlotType slot);
};
