#pragma once

#include "core/states/BaseGameState.h"
#include "core/util/StateMachine.h"
#include "net/protocol/PlayerModels.h"

class BaseCharacterState;
class RemoteAvatar;

/// Follows the phase of a match, and what the local player does in it.
using MatchStateMachine = StateMachine<MatchState>;
using PlayerStateMachine = StateMachine<PlayerStateId>;

/// A game state in which a map is played, with or without a room: it makes the avatars and gathers the local player's
/// hits.
class PlayedGameState : public BaseGameState
{
public:
    ::MatchStateMachine MatchStateMachine;
    ::PlayerStateMachine PlayerStateMachine;

    bool IsMatchInProgress = false; ///< from the end of the warm-up until the round is decided
    bool GameStarted = false;       ///< the room has said that its game has begun

    /// Make the avatar of a player who joins, in the place of any with his number.
    Ref<LocalAvatar> AddLocalAvatar(const std::shared_ptr<BaseCharacterState>& characterState);
    Ref<RemoteAvatar> AddRemoteAvatar(const std::shared_ptr<BaseCharacterState>& characterState);

    /// Removes the avatars of all players.
    virtual void DisposeAllAvatars();

    /// Clears away all that a match has made, so that another one can follow in this state.
    virtual void ClearMatch();

    /// How many players a team has; None has none.
    int32_t GetTeamCount(TeamID team) const;

    // What BaseGameState says.

    MatchState CurrentMatchState() const override { return MatchStateMachine.CurrentState; }
    PlayerStateId CurrentPlayerState() const override { return PlayerStateMachine.CurrentState; }
    void Dispose() override;
    void Update() override;
    void AddPlayerHitEvent(uint8_t victimPhotonNumber, BodyPart bodyPart) override;
    void AddKitHit(int32_t id) override { m_KitHits.push_back(id); }
    void AddPropHit(int32_t id) override { m_PropHits.push_back(id); }
    std::string DisposeAvatar(uint8_t photonNumber) override;

protected:
    /// Keeps gamepads and keyboards from the controls, since they steer the player now.
    explicit PlayedGameState(GameStateType type);

    /// Before the avatar of a player who has left is removed.
    virtual void OnAvatarLeaving(BaseAvatar&) {}

    std::vector<PlayerHitData> m_PlayerHits; ///< one for each victim and part of his body
    std::vector<int32_t> m_KitHits;          ///< one for each hit, as below
    std::vector<int32_t> m_PropHits;

private:
    /// Makes the object for a player's avatar.
    Ref<SceneObject> MakePlace(std::string name, uint8_t photonNumber);
    void Admit(const Ref<BaseAvatar>& avatar, const std::shared_ptr<BaseCharacterState>& characterState);
};
