/*
 * Keeps one list of events and lets the preprocessor turn it into code, so that declarations and
 * definitions cannot drift apart. Whoever expands UI_EVENTS passes a macro with three parameters:
 * the name of the event, the name of a view's handler, and the type of the record that is carried.
 * The class expands the list into static members, and the source file expands it again to define
 * them. An event is raised by calling its member with a record, and listeners join through Add.
 * Since the events are static, they are shared by the whole program and need no instance of the
 * class.
 */
#pragma once

#include "engine/base/Event.h"
#include "ui/events/UIEvents.h"

/// All events: how they are raised, the handler that a view has for them, and what they carry.
#define UI_EVENTS(EVENT)                                                                                               \
    EVENT(OnPlayerDied, OnPlayerDied, PlayerDiedEvent)                                                                 \
    EVENT(OnPlayerRespawn, OnPlayerRespawn, PlayerRespawnEvent)                                                        \
    EVENT(OnPlayerHealth, OnPlayerHealth, PlayerHealthEvent)                                                           \
    EVENT(OnPlayerJoined, OnPlayerJoined, PlayerJoinedEvent)                                                           \
    EVENT(OnPlayerLeft, OnPlayerLeft, PlayerLeftEvent)                                                                 \
    EVENT(OnPlayerStateChanged, OnPlayerStateChanged, PlayerStateChangedEvent)                                         \
    EVENT(OnWarmupStart, OnWarmupStart, WarmupStartEvent)                                                              \
    EVENT(OnMatchStart, OnMatchStart, MatchStartEvent)                                                                 \
    EVENT(OnSuddenDeath, OnSuddenDeath, SuddenDeathEvent)                                                              \
    EVENT(OnMatchEnd, OnMatchEnd, MatchEndEvent)                                                                       \
    EVENT(OnRoundComplete, OnRoundComplete, RoundCompleteEvent)                                                        \
    EVENT(OnQuitGame, OnQuitGame, QuitGameEvent)                                                                       \
    EVENT(OnWeaponEquip, OnWeaponEquip, WeaponEquipEvent)                                                              \
    EVENT(OnKitEquip, OnKitEquip, KitEquipEvent)                                                                       \
    EVENT(OnKitEmissionStart, OnKitEmissionStart, KitEmissionStartEvent)                                               \
    EVENT(OnKitDeploy, OnKitDeployed, KitDeployedEvent)                                                                \
    EVENT(OnTeleport, OnTeleport, TeleportEvent)                                                                       \
    EVENT(OnWeaponFire, OnWeaponFire, WeaponFireEvent)                                                                 \
    EVENT(OnWeaponReload, OnWeaponReload, WeaponReloadEvent)                                                           \
    EVENT(OnWeaponReticle, OnWeaponReticle, WeaponReticleEvent)                                                        \
    EVENT(OnWeaponLockProgress, OnWeaponLockProgress, WeaponLockProgressEvent)                                         \
    EVENT(OnPlayerKnockdown, OnPlayerKnockdown, PlayerKnockdownEvent)                                                  \
    EVENT(OnPlayerRevived, OnPlayerRevived, PlayerRevivedEvent)                                                        \
    EVENT(OnPlayerSaved, OnPlayerSaved, PlayerSavedEvent)                                                              \
    EVENT(OnPlayerDominated, OnPlayerDominated, PlayerDominatedEvent)                                                  \
    EVENT(OnPlayerRevenged, OnPlayerRevenged, PlayerRevengedEvent)                                                     \
    EVENT(OnPickupTriggered, OnPickupTriggered, PickupTriggeredEvent)                                                  \
    EVENT(OnPowerupReceived, OnPowerupReceived, PowerupEvent)                                                          \
    EVENT(OnFuelRodEvent, OnFuelRodEvent, FuelRodEvent)                                                                \
    EVENT(OnGameStartCountdown, OnMatchmakingTimerUpdateEvent, GameStartCountdownEvent)                                \
    EVENT(OnPlayerScore, OnPlayerScore, PlayerScoreEvent)                                                              \
    EVENT(OnWaveStarted, OnWaveStarted, WaveStartedEvent)                                                              \
    EVENT(OnSetCountdownTimer, OnSetCountdownTimer, SetCountdownTimerEvent)                                            \
    EVENT(OnPropDamaged, OnPropDamaged, PropDamageEvent)                                                               \
    EVENT(OnScoreboardUpdated, OnScoreboardUpdate, ScoreboardEvent)                                                    \
    EVENT(OnWeaponScope, OnWeaponScope, WeaponScopeEvent)                                                              \
    EVENT(OnAreaChanged, OnAreaChange, AreaChangeEvent)                                                                \
    EVENT(CustomHUDToggleEvent, OnCustomHUDToggle, CustomHUDToggleEvent)

/// Tells the views, and whoever else listens, what happens in the match:
///
///   UIEventManager::OnPlayerHealth({victim, attacker, health, health - before, maxHealth});
///   UIEventManager::OnWaveStarted.Add(this, &Siren::OnWaveStarted);
///
/// All have heard of it when the call returns.
class UIEventManager
{
public:
// Takes the first and third columns and ignores the handler's name, which may differ from the
// event's. The entry OnKitDeploy, OnKitDeployed, KitDeployedEvent thus becomes a static Event
// named OnKitDeploy that carries a const reference to a KitDeployedEvent. The leading colons on
// the record are needed because of CustomHUDToggleEvent, where the event and its record share one
// name: inside the class the plain name would come to mean the member instead of the type.
// Listeners get a reference, and a record built in the braces of the call is gone after it, so
// whoever needs the data later must copy it.
#define EVENT(Raise, Handler, Record) static Event<const ::Record&> Raise;
    // These are only declarations; each member gets its storage from the expansion in the source
    // file. A new event therefore takes one more entry in the list and a record type at global
    // scope, and no change to either expansion. EVENT is undefined after each use so that the next
    // one can give it another meaning.
    UI_EVENTS(EVENT)
#undef EVENT
};
