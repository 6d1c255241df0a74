#pragma once

#include "net/protocol/ScoreModels.h"
#include "server/matches/Arm.h"

#include <cmath>

struct GameCatalogue;

/// A player in a match, as the room knows him.
struct Fighter : PhotonPlayerState
{
    /// Gives the player the full health and the loaded weapons of his loadout.
    void Restore(const GameCatalogue& catalogue);

    /// The weapon in hand, or null.
    Arm* CurrentArm();

    bool IsAlive = false;
    WeaponSlotType Slot = WeaponSlotType::PrimaryWeapon;
    std::map<WeaponSlotType, Arm> Arms;
    PhotonCharacterState Movement; ///< the last that the others are to see
    ScoreboardPlayerData Score;    ///< what he has done; the scoreboard adds who he is

    // In seconds on the engine's clock.
    double ImmuneUntil = 0;
    double PlaysFrom = INFINITY;  ///< when the warm-up ends
    double RespawnsAt = INFINITY; ///< once the player has asked for it
};
