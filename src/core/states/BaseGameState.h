#pragma once

#include "core/states/PlayerStateId.h"
#include "engine/base/OrderedMap.h"
#include "engine/scene/SceneObject.h"
#include "net/protocol/MatchEnumerations.h"
#include "net/protocol/RoomEnumerations.h"

class BaseAvatar;
class KitManager;
class LocalAvatar;
class MapConfiguration;
class PickupManager;
class PropManager;

/// The kinds of game states.
enum class GameStateType
{
    Menu,
    Multiplayer, ///< a match in a room, or the training ground
    Debug        ///< a developer's test scene
};

/// What the application is doing now. Avatars, weapons, the HUD and the menus ask it about the match and act on it
/// without knowing which state it is.
class BaseGameState : public Referable
{
public:
    static constexpr uint32_t SERVER_SNAPSHOT_UPDATE_INTERVAL_MS = 50;
    static constexpr float CLIENT_SNAPSHOT_UPDATE_INTERVAL_SEC = 0.05f;

    explicit BaseGameState(GameStateType type);

    const GameStateType Type;

    /// The object that holds what a match makes; all states share it.
    Ref<SceneObject> TempGameObjects() const { return m_TempGameObjects; }

    Ref<MapConfiguration> Map; ///< set by the map's scene

    /// What knows the kits that are deployed, the pickups and the props, each by their ids in the room.
    ::KitManager& KitManager() const { return *m_KitManager; }
    ::PickupManager& PickupManager() const { return *m_PickupManager; }
    ::PropManager& PropManager() const { return *m_PropManager; }

    /// Makes the map's props and pickups as they are when a match begins.
    void ResetMap();

    Ref<LocalAvatar> MyAvatar;
    OrderedMap<uint8_t, Ref<BaseAvatar>> Avatars; ///< of all players, by their numbers in the room

    /// Pause the local player and let him go on, while a match is played.
    std::function<void()> OnPlayerPaused;
    std::function<void()> OnPlayerUnpaused;

    /// The avatar of the player with a number; empty when he has none.
    Ref<BaseAvatar> FindAvatar(uint8_t photonNumber) const;

    /// Whether a player's number is that of the local player.
    bool IsMe(uint8_t photonNumber) const;

    /// The mode of the match, its phase, and what the local player does in it; none outside of a match.
    virtual ::GameMode GameMode() const { return ::GameMode::None; }
    virtual MatchState CurrentMatchState() const { return MatchState::None; }
    virtual PlayerStateId CurrentPlayerState() const { return PlayerStateId::None; }

    bool IsInGame() const { return CurrentMatchState() != MatchState::None; }
    bool IsPlayingPlayerState() const { return CurrentPlayerState() == PlayerStateId::Playing; }
    bool IsPausedPlayerState() const { return CurrentPlayerState() == PlayerStateId::Paused; }
    bool IsDeadPlayerState() const { return CurrentPlayerState() == PlayerStateId::Dead; }
    bool IsLoadingMatchState() const { return CurrentMatchState() == MatchState::Loading; }
    bool IsWarmupMatchState() const { return CurrentMatchState() == MatchState::Warmup; }
    bool IsScavengeMatchState() const { return CurrentMatchState() == MatchState::Scavenge; }
    bool IsEliminationMatchState() const { return CurrentMatchState() == MatchState::Elimination; }
    bool IsMayhemMatchState() const { return CurrentMatchState() == MatchState::Mayhem; }
    bool IsTeamDeathmatchMatchState() const { return CurrentMatchState() == MatchState::TeamDeathmatch; }
    bool IsInfectedMatchState() const { return CurrentMatchState() == MatchState::Infected; }
    bool IsTrainingMatchState() const { return CurrentMatchState() == MatchState::Training; }
    bool IsFinishedMatchState() const { return CurrentMatchState() == MatchState::Finished; }

    /// Whether the room is one for a single player, as those of missions are.
    virtual bool IsSinglePlayer() const { return false; }

    /// Releases all that the state holds, before the next one is made.
    virtual void Dispose() = 0;

    /// The work of each frame, and what is left to do once all others have done theirs.
    virtual void Update() = 0;
    virtual void LateUpdate() = 0;

    /// The local player dies by his own doing: of a fall, or of a prop.
    virtual void Suicide(PlayerDeathType playerDeathType, int32_t propId) = 0;

    /// Asks for the local player's respawn.
    virtual void Respawn() = 0;

    /// Tell of what the local player has hit.
    virtual void AddPlayerHitEvent(uint8_t victimPhotonNumber, BodyPart bodyPart) = 0;
    virtual void AddKitHit(int32_t id) = 0;
    virtual void AddPropHit(int32_t id) = 0;

    /// Removes a player's avatar and gives the player's name.
    virtual std::string DisposeAvatar(uint8_t photonNumber) = 0;

private:
    Ref<SceneObject> m_TempGameObjects;
    std::shared_ptr<::PickupManager> m_PickupManager;
    std::shared_ptr<::KitManager> m_KitManager;
    std::shared_ptr<::PropManager> m_PropManager;
};
