#pragma once

#include "web/records/Characters.h"
#include "web/records/GameModeSettings.h"
#include "web/records/Kits.h"
#include "web/records/Maps.h"
#include "web/records/Progression.h"
#include "web/records/Weapons.h"
#include "web/records/WorldItems.h"

namespace Velunor::Api::Models
{
/// The settings of the servers that run matches.
struct GameServerSettings
{
    float MatchmakingCountdownSec = 0;
    int32_t SessionValidationTimeoutSecs = 0; ///< only travels
    int32_t LoadingMatchStateTimeoutSecs = 0;
    float HeadshotMultiplier = 0;
    std::shared_ptr<Models::EliminationSettings> EliminationSettings;
    std::shared_ptr<Models::ScavengeSettings> ScavengeSettings;
    std::shared_ptr<Models::MayhemSettings> MayhemSettings;
    std::shared_ptr<Models::TeamDeathmatchSettings> TeamDeathmatchSettings;
    std::shared_ptr<Models::InfectedSettings> InfectedSettings;

    DESCRIBE(GameServerSettings, MatchmakingCountdownSec, SessionValidationTimeoutSecs, LoadingMatchStateTimeoutSecs,
             HeadshotMultiplier, EliminationSettings, ScavengeSettings, MayhemSettings, TeamDeathmatchSettings,
             InfectedSettings)
};

/// What a deed is worth.
struct ScoringEvent
{
    int32_t Points = 0;
    int32_t Xp = 0;

    DESCRIBE(ScoringEvent, Points, Xp)
};

/// What the kill of one kind of character is worth.
struct KillScoringEvent
{
    std::optional<std::string> VictimCharacterId;
    std::shared_ptr<Models::ScoringEvent> ScoringEvent;

    DESCRIBE(KillScoringEvent, VictimCharacterId, ScoringEvent)
};

/// What each deed in a match is worth.
struct ScoringEvents
{
    ListOf<KillScoringEvent> Kills;
    std::shared_ptr<ScoringEvent> HeadshotKill;
    std::shared_ptr<ScoringEvent> PlayerSave;
    std::shared_ptr<ScoringEvent> Objective;
    std::shared_ptr<ScoringEvent> Domination;
    std::shared_ptr<ScoringEvent> Revenge;
    std::shared_ptr<ScoringEvent> LastManStanding;
    std::shared_ptr<ScoringEvent> DoubleKill;
    std::shared_ptr<ScoringEvent> TripleKill;
    std::shared_ptr<ScoringEvent> QuadKill;
    std::shared_ptr<ScoringEvent> MegaKill;
    std::shared_ptr<ScoringEvent> FirstInfection;
    std::shared_ptr<ScoringEvent> Infection;
    std::shared_ptr<ScoringEvent> InfectionSurvival;
    std::shared_ptr<ScoringEvent> MonsterKill;

    DESCRIBE(ScoringEvents, Kills, HeadshotKill, PlayerSave, Objective, Domination, Revenge, LastManStanding,
             DoubleKill, TripleKill, QuadKill, MegaKill, FirstInfection, Infection, InfectionSurvival, MonsterKill)
};

/// All that the servers know of the game.
struct ServerDataContainer
{
    ListOf<XpLevel> XpLevels;
    ListOf<Character> Characters;
    ListOf<CharacterUpgrade> CharacterUpgrades;
    ListOf<Weapon> Weapons;
    ListOf<WeaponUpgrade> WeaponUpgrades;
    ListOf<Kit> Kits;
    ListOf<MapDifficulty> DefaultDifficulties; ///< only travels
    ListOf<Map> Maps;
    std::shared_ptr<Models::GameServerSettings> GameServerSettings;
    std::shared_ptr<Models::ScoringEvents> ScoringEvents;
    ListOf<Pickup> Pickups;
    ListOf<Prop> Props;

    DESCRIBE(ServerDataContainer, XpLevels, Characters, CharacterUpgrades, Weapons, WeaponUpgrades, Kits,
             DefaultDifficulties, Maps, GameServerSettings, ScoringEvents, Pickups, Props)
};
}
