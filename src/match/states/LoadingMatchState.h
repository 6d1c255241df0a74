#pragma once

#include "engine/base/Ref.h"
#include "engine/scene/Task.h"
#include "match/states/BaseMatchState.h"

/// From entering the room until its warm-up: loads the map while the player waits, and joins the game once that has
/// begun. A player who can't get in is told so and led back.
class LoadingMatchState : public BaseMatchState
{
public:
    explicit LoadingMatchState(MultiplayerGameState& match) : BaseMatchState(match, MatchState::Loading) {}

    void OnEnter() override;
    void OnExit() override;

private:
    // These steps take time, and may outlast the state and the match.
    static Task LoadMap(Ref<MultiplayerGameState> match, std::string sceneName);
    static void AwaitStart(const Ref<MultiplayerGameState>& match);
    static void Join(MultiplayerGameState& match);
    static void GiveUp(MultiplayerGameState& match);

    void RecordRecentPlayers() const;
};
