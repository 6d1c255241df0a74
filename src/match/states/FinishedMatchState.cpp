#include "match/states/FinishedMatchState.h"

#include "avatar/camera/GameCamera.h"
#include "avatar/players/BaseAvatar.h"
#include "combat/kits/KitManager.h"
#include "core/flow/GameManager.h"
#include "core/pools/ObjectPoolManager.h"
#include "core/sound/AudioManager.h"
#include "core/sound/EventAudio.h"
#include "hud/scoreboards/ScoreScoreboardOverlayUIViewController.h"
#include "hud/states/HUDStateController.h"
#include "match/flow/MultiplayerGameState.h"
#include "match/states/Cutscene.h"
#include "menus/settings/SettingsOverlayUIViewController.h"
#include "net/protocol/CustomProperties.h"
#include "ui/events/UIEventManager.h"
#include "ui/modals/ScreenFaderUIViewController.h"

// In seconds.
static constexpr float FADE = 0.5f;
static constexpr float CUTSCENE_DELAY = 1;
static constexpr float RESULTS_DELAY = 5;
static constexpr float RESULTS_PATIENCE = 10; // after that delay

FinishedMatchState::FinishedMatchState(MultiplayerGameState& match)
    : BaseMatchState(match, MatchState::Finished)
    , m_EventAudio(
          ObjectPoolManager::Instance()->Spawn<EventAudio>("EventAudio", {}, {1, 0, 0, 0}, match.TempGameObjects()))
{
}

void FinishedMatchState::OnEnter()
{
    BaseMatchState::OnEnter();
    Log::Info(Format("[FinishedMatchState.OnEnter] RoomName:{0}", m_GameState.ActiveRoom()->Name));
    ScreenFaderUIViewController::Instance()->FadeToBlack(FADE);
    if (const auto settings = SettingsOverlayUIViewController::Instance(); settings && settings->IsViewEnabled())
        settings->Close();
    if (const auto hud = HUDStateController::Instance())
        hud->Reset();

    // The waits outlast a match that the player leaves, and must not act on his next one.
    const Ref<MultiplayerGameState> match = &m_GameState;
    const auto stage = [=, this] {
        if (match && match->IsFinishedMatchState())
            SetupCutscene();
    };
    const auto showResults = [=, this] {
        if (match)
            ShowResults();
    };
    const auto giveUp = [] {
        AudioManager::Instance()->StopGlobalSFX();
        GameManager::Instance()->ReturnToMainMenu();
    };
    const auto isOver = [=] { return !match || match->MatchScoreData; };
    GameManager::Instance()->InvokeInSeconds(stage, CUTSCENE_DELAY);
    GameManager::Instance()->InvokeWhenReady(showResults, isOver, giveUp, RESULTS_DELAY, RESULTS_PATIENCE);
}

void FinishedMatchState::SetupCutscene() const
{
    ScreenFaderUIViewController::Instance()->FadeToClear(FADE);
    m_GameState.PlayerStateMachine.SetState(PlayerStateId::OutOfMatch);
    Cutscene(m_GameState, *m_EventAudio).Stage();
}

void FinishedMatchState::ShowResults() const
{
    UIEventManager::OnMatchEnd({*std::exchange(m_GameState.MatchScoreData, {})});
    const auto type =
        m_GameState.ActiveRoom()->CustomProperties.Get(CustomRoomProperties::RoomType, RoomType::SinglePlayer);
    HUDStateController::Instance()->SetState(type == RoomType::SinglePlayer ? HUDState::GameSummarySinglePlay
                                                                            : HUDState::GameSummaryMultiplay);
}

void FinishedMatchState::OnExit()
{
    BaseMatchState::OnExit();
    if (const auto scoreboard = ScoreScoreboardOverlayUIViewController::Instance())
        scoreboard->Close();
    GameCamera::Instance()->SetCameraState(CameraStateType::Manual);
    m_GameState.KitManager().DisposeAllDeployables();
    for (const auto& [number, avatar] : m_GameState.Avatars)
        avatar->SetVisible(false);
}
