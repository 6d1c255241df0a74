#pragma once

#include "engine/base/Ref.h"
#include "match/states/BaseMatchState.h"

class EventAudio;

/// The end of a match: shows who has won until the player's results are there, and then those. Without them he goes
/// back to the menus.
class FinishedMatchState : public BaseMatchState
{
public:
    explicit FinishedMatchState(MultiplayerGameState& match);

    void OnEnter() override;
    void OnExit() override;

private:
    void SetupCutscene() const;
    void ShowResults() const;

    Ref<EventAudio> m_EventAudio;
};
