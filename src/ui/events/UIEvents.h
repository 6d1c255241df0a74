#pragma once

#include "core/states/PlayerStateId.h"
#include "engine/base/Ref.h"
#include "net/protocol/MatchEnumerations.h"
#include "net/protocol/PlayerModels.h"
#include "net/protocol/ScoreModels.h"
#include "net/protocol/WorldModels.h"

#include <memory>
#include <string>
#include <vector>

class BaseAvatar;
class Pickup;
class PropBase;
class SceneObject;

namespace Velunor::Api::Models
{
struct LoadoutKit;
struct LoadoutWeapon;
}

// What happens in a match, as the game tells its views. Players are known by their numbers.

/// What a weapon's reticle shows.
enum class ReticleChange
{
    None,
    AddLock,
    RemoveLock,
    OnSight,
    OutOfRange
};
ENUMERATION(ReticleChange, None, AddLock, RemoveLock, OnSight, OutOfRange)

/// How far a weapon has locked on to its target.
enum class LockState
{
    Locking,
    Locked,
    OutOfRange
};
ENUMERATION(LockState, Locking, Locked, OutOfRange)

/// What happened to a fuel rod.
enum class FuelRodEventType : uint8_t
{
    None,
    Extracted,
    Dropped,
    PickedUp,
    Deposited,
    Extracting,
    Jammed
};
ENUMERATION(FuelRodEventType, None, Extracted, Dropped, PickedUp, Deposited, Extracting, Jammed)

/// The areas of the training ground.
enum class GameArea
{
    CommonArea,
    ShootingArea,
    MeleeArea,
    PitArea,
    InfectedArea
};
ENUMERATION(GameArea, CommonArea, ShootingArea, MeleeArea, PitArea, InfectedArea)

struct PlayerDiedEvent
{
    uint8_t PhotonNumber = 0;
    int32_t MaxHealth = 0;
    PhotonPlayerDeath DeathData;
};

struct PlayerRespawnEvent
{
    uint8_t PhotonNumber = 0;
    int32_t Health = 0;
    int32_t MaxHealth = 0;
};

/// A player was hurt or healed.
struct PlayerHealthEvent
{
    uint8_t PhotonNumber = 0;
    uint8_t DealerPhotonNumber = 0; ///< the attacker, or the player himself who heals
    int32_t Health = 0;             ///< the new one
    int32_t HealthDelta = 0;        ///< negative for damage
    int32_t MaxHealth = 0;
};

struct PlayerJoinedEvent
{
    uint8_t PhotonNumber = 0;
};

struct PlayerLeftEvent
{
    uint8_t PhotonNumber = 0;
};

/// The state of the player at this device changed.
struct PlayerStateChangedEvent
{
    PlayerStateId PlayerState{};
};

struct WarmupStartEvent
{
    float Countdown = 0; ///< seconds until the match starts
};

struct MatchStartEvent
{
    ::GameMode GameMode{};
};

struct SuddenDeathEvent
{
};

/// The results of the match are there.
struct MatchEndEvent
{
    PlayerMatchScoreData MatchData;
};

/// A round is decided, and perhaps the match with it.
struct RoundCompleteEvent
{
    TeamID WinningTeam{};
    std::vector<uint8_t> WinningPhotonNumbers; ///< empty on a tie
    bool IsMatchComplete = false;
};

/// The player leaves the match.
struct QuitGameEvent
{
};

/// A player took a weapon in hand or put it away.
struct WeaponEquipEvent
{
    uint8_t PhotonNumber = 0;
    std::shared_ptr<Velunor::Api::Models::LoadoutWeapon> Weapon;
    bool IsEquipped = false;
};

/// A player took a kit in hand or put it away.
struct KitEquipEvent
{
    uint8_t PhotonNumber = 0;
    std::shared_ptr<Velunor::Api::Models::LoadoutKit> Kit;
    bool IsEquipped = false;
};

/// A player begins to place or throw a kit.
struct KitEmissionStartEvent
{
    uint8_t PhotonNumber = 0;
    std::shared_ptr<Velunor::Api::Models::LoadoutKit> Kit;
};

struct KitDeployedEvent
{
    uint8_t PhotonNumber = 0;
    std::string KitId;
};

struct TeleportEvent
{
    uint8_t PhotonNumber = 0;
};

struct WeaponFireEvent
{
    uint8_t PhotonNumber = 0;
};

/// The ammunition of a player's weapon changed, also without reloading.
struct WeaponReloadEvent
{
    uint8_t PhotonNumber = 0;
};

struct WeaponReticleEvent
{
    ReticleChange LockChange{};
    uint8_t PhotonNumber = 0;
};

struct WeaponLockProgressEvent
{
    ::LockState LockState{};
    uint8_t PhotonNumber = 0;
    Ref<SceneObject> Target;
    float Progress = 0;
};

struct PlayerKnockdownEvent
{
    uint8_t PhotonNumber = 0;
};

struct PlayerRevivedEvent
{
    uint8_t PhotonNumber = 0;
    uint8_t RevivedByPhotonNumber = 0;
};

struct PlayerSavedEvent
{
    uint8_t SavedPhotonNumber = 0;
    uint8_t SavedByPhotonNumber = 0;
    uint8_t AttackerPhotonNumber = 0;
};

struct PlayerDominatedEvent
{
    uint8_t AttackerPhotonNumber = 0;
    uint8_t VictimPhotonNumber = 0;
};

struct PlayerRevengedEvent
{
    uint8_t AttackerPhotonNumber = 0;
    uint8_t VictimPhotonNumber = 0;
};

struct PickupTriggeredEvent
{
    Ref<BaseAvatar> Avatar; ///< who took it
    Ref<::Pickup> Pickup;
};

struct PowerupEvent
{
    uint8_t PhotonNumber = 0;
    ::PowerupType PowerupType{};
    float LengthSecs = 0;
};

struct FuelRodEvent
{
    FuelRodEventType Type{};
};

struct GameStartCountdownEvent
{
    float CountdownSec = 0; ///< seconds until the match found for the player starts
};

struct PlayerScoreEvent
{
    PlayerScoreData ScoreData;
};

struct WaveStartedEvent
{
    WaveStartedEvent(const WaveData& wave)
        : WaveIndex(wave.Index)
        , WarmupSec(wave.WarmupSec)
        , InfectedAmount(wave.InfectedAmount)
    {
    }

    int32_t WaveIndex;
    int32_t WarmupSec; ///< seconds until the wave comes
    int32_t InfectedAmount;
};

/// The time that is left was set anew.
struct SetCountdownTimerEvent
{
    int32_t Seconds = 0;
};

struct PropDamageEvent
{
    Ref<PropBase> Prop;
    int32_t Damage = 0;
};

struct ScoreboardEvent
{
    ScoreboardData ScoreData;
};

struct WeaponScopeEvent
{
    bool Enabled = false;
    float ScopeMin = 0;
    float ScopeMax = 0;
};

/// The player entered another area of the training ground.
struct AreaChangeEvent
{
    GameArea Area{};
};

/// The player began or ended to arrange the controls of the match.
struct CustomHUDToggleEvent
{
    bool Enabled = false;
};
