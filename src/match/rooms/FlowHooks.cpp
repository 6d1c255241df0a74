#include "avatar/input/InputManager.h"
#include "avatar/players/BaseAvatar.h"
#include "combat/kits/KitManager.h"
#include "core/settings/Settings.h"
#include "core/text/LocalisationManager.h"
#include "hud/banners/EventBannerUIViewController.h"
#include "hud/objectives/ObjectiveBannerUIVIewController.h"
#include "hud/objectives/UseButtonUIViewController.h"
#include "match/flow/MultiplayerGameState.h"
#include "match/rooms/ModeGameRoom.h"
#include "net/client/GameServerManager.h"
#include "ui/events/UIEventManager.h"

static constexpr float FIGHT_SEC = 2;
static constexpr float MISSION_END_SEC = 7; ///< for which the banners tell of it

void ModeGameRoom::OnGameStartCountdown(float countdownSec)
{
    UIEventManager::OnGameStartCountdown({countdownSec});
}

void ModeGameRoom::OnGameStarted()
{
    m_GameState->OnGameStarted();
}

void ModeGameRoom::OnSetWarmupMatchState(uint32_t warmupFinishRoomTime)
{
    Log::Info(Format("{0} FinishRoomTime:{1}", Origin("OnSetWarmupMatchState"), warmupFinishRoomTime));
    if (!Is(GameMode::Training))
        m_GameState->KitManager().ResetLocal();
    m_GameState->MatchStateMachine.SetState(MatchState::Warmup);

    const auto milliseconds = static_cast<int32_t>(warmupFinishRoomTime - m_GameState->RoomTime());
    UIEventManager::OnWarmupStart({static_cast<float>(std::max(milliseconds, 0)) / 1000});
}

void ModeGameRoom::Play(GameMode mode)
{
    if (!Is(mode))
        return Log::Error(Format("Tried to set a {0} game on a {1} room.", ModeRules::Of(mode).Word, m_Rules.Word));
    GameServerManager::FindClient()->Peer->FetchServerTimestamp();
    m_GameState->MatchStateMachine.SetState(m_Rules.PlayState);
    if (const auto banner = EventBannerUIViewController::Instance(); banner && m_Rules.IsVersus())
        banner->SetMessage(LocalisationManager::Get("hud.fight"), FIGHT_SEC);
    UIEventManager::OnMatchStart({mode});
}

void ModeGameRoom::OnSetCountdownTimer(int32_t seconds)
{
    Log::Info(Format("OnSetCountdownTimer timeInSecs:{0}", seconds));
    UIEventManager::OnSetCountdownTimer({seconds});
}

void ModeGameRoom::OnWaveStarted(const WaveData& waveData)
{
    if (!m_Rules.NoWavesIn.empty())
        return Log::Error(Format("Tried to start a wave in {0}.", m_Rules.NoWavesIn));
    Log::Info(Format("Wave Started - Index:{0}, WarmupFinishTime:{1}, InfectedAmount:{2}", waveData.Index,
                     waveData.WarmupSec, waveData.InfectedAmount));
    UIEventManager::OnWaveStarted(waveData);
}

void ModeGameRoom::OnSetSuddenDeath()
{
    if (Is(GameMode::Training))
        return Log::Error(Origin("OnSetSuddenDeath") + " Sudden death is not implemented.");
    if (m_Rules.RevealsInSuddenDeath)
        for (const auto& [number, avatar] : m_GameState->Avatars)
            avatar->SetTraceable(true);
    UIEventManager::OnSuddenDeath({});
}

void ModeGameRoom::OnPlayerScored(const PlayerScoreData& playerScoreData)
{
    if (!Is(GameMode::Mayhem))
        Log::Info(Format("{0} ScoreType:{1} ScoreEarned:{2}", Origin("OnPlayerScored"), playerScoreData.ScoreType,
                         playerScoreData.ScoreEarned));
    UIEventManager::OnPlayerScore({playerScoreData});
}

void ModeGameRoom::OnScoreboardUpdated(const ScoreboardData& scoreboardData)
{
    m_GameState->Scoreboard = scoreboardData;
    if (m_Rules.TellsOfScoreboard)
        UIEventManager::OnScoreboardUpdated({scoreboardData});
}

void ModeGameRoom::OnRoundComplete(TeamID winningTeam, const std::vector<uint8_t>& winningPhotonNumbers,
                                   bool isMatchComplete)
{
    const auto winner = winningPhotonNumbers.empty() ? "None" : std::to_string(winningPhotonNumbers.front());
    Log::Info(Format("{0} WinningTeam:{1} WinningPlayer:{2} IsMatchComplete:{3}", Origin("OnRoundComplete"),
                     winningTeam, winner, isMatchComplete));
    m_GameState->WinningTeam = winningTeam;
    m_GameState->IsMatchInProgress = false;
    m_GameState->IsDecided = isMatchComplete;

    const RoundCompleteEvent event{winningTeam, winningPhotonNumbers, isMatchComplete};
    if (Is(GameMode::Scavenge))
        return EndMission(winningTeam != TeamID::Infected);
    if (Is(GameMode::Training))
    {
        UIEventManager::OnRoundComplete(event);
        return SetHud(m_Rules.MatchEndHud);
    }
    SetHud(m_Rules.IsInRounds() && !isMatchComplete ? m_Rules.RoundEndHud : m_Rules.MatchEndHud);
    UIEventManager::OnRoundComplete(event);
    if (m_Rules.Rivals == Rivals::Everyone)
        InputManager::Instance()->SetInputEnabled(false); // a table hides whom he would shoot at
}

void ModeGameRoom::EndMission(bool isWon)
{
    SetHud(m_Rules.MatchEndHud);
    if (const auto button = UseButtonUIViewController::Instance()) // which no state of the HUD closes
        button->Close();
    if (const auto banner = ObjectiveBannerUIVIewController::Instance())
        banner->ShowMessage(LocalisationManager::Get(isWon ? "hud.powering_generator" : "hud.out_of_time"),
                            Settings::Objective()->General,
                            isWon ? ObjectiveMarkerType::Complete : ObjectiveMarkerType::Critical, MISSION_END_SEC);
    if (const auto banner = EventBannerUIViewController::Instance())
        banner->SetMessage(LocalisationManager::Get(isWon ? "hud.mission_complete" : "hud.mission_failed"),
                           MISSION_END_SEC);
}

void ModeGameRoom::OnSetFinishedMatchState(const std::vector<std::string>& resultsPlayerIds)
{
    Log::Info(Origin("OnSetFinishedMatchState"));
    m_GameState->MatchResultsPlayerIds = resultsPlayerIds;
    m_GameState->MatchStateMachine.SetState(MatchState::Finished);
    if (!Is(GameMode::Scavenge))
        SetHud(HUDState::None);
}

void ModeGameRoom::OnMatchScoreData(const PlayerMatchScoreData& matchScoreData)
{
    m_GameState->MatchScoreData = matchScoreData;
}

void ModeGameRoom::OnShowMessage(const std::string& message)
{
    Log::Warning(message);
    Log::Warning("NOT IMPLEMENTED");
}
