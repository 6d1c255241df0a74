#pragma once

#include "match/rooms/RoomFrame.h"

/// Answers what the room says of the course of the match: its phases, clocks, waves, scores and end.
class FlowHooks : public RoomFrame
{
public:
    using RoomFrame::RoomFrame;

private:
    void OnGameStartCountdown(float countdownSec) override;
    void OnGameStarted() override;
    void OnSetWarmupMatchState(uint32_t warmupFinishRoomTime) override;
    void OnSetTrainingMatchState() override { Play(GameMode::Training); }
    void OnSetEliminationMatchState() override { Play(GameMode::Elimination); }
    void OnSetScavengeMatchState() override { Play(GameMode::Scavenge); }
    void OnSetMayhemMatchState() override { Play(GameMode::Mayhem); }
    void OnSetTeamDeathmatchMatchState() override { Play(GameMode::TeamDeathmatch); }
    void OnSetInfectedMatchState() override { Play(GameMode::Infected); }
    void OnSetCountdownTimer(int32_t seconds) override;
    void OnWaveStarted(const WaveData& waveData) override;
    void OnSetSuddenDeath() override;
    void OnPlayerScored(const PlayerScoreData& playerScoreData) override;
    void OnScoreboardUpdated(const ScoreboardData& scoreboardData) override;
    void OnRoundComplete(TeamID winningTeam, const std::vector<uint8_t>& winningPhotonNumbers,
                         bool isMatchComplete) override;
    void OnSetFinishedMatchState(const std::vector<std::string>& resultsPlayerIds) override;
    void OnMatchScoreData(const PlayerMatchScoreData& matchScoreData) override;
    void OnShowMessage(const std::string& message) override;

    /// Begins the phase in which a mode is played, if it is this room's.
    void Play(GameMode mode) const;

    void EndMission(bool isWon) const;
};
