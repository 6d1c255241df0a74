#pragma once

#include "server/matches/figures/Waves.h"
#include "server/matches/modes/MatchRoom.h"

/// Plays a match that can be won, by the rules of its mode: from the countdown through its rounds to the results.
/// Stand-ins fill the places that no person takes.
class ModeRoom : public MatchRoom
{
public:
    ModeRoom(HostedRoom& room, WebServer& web, GameMode mode);

    void OnJoin(const Realtime::Player& player) override;
    void OnQuit(const Realtime::Player& player) override;
    void OnLeave(const Realtime::Player& player) override;

protected:
    void OnArrive(Fighter& fighter) override;
    void OnEnter(Fighter& fighter) override;
    void OnPlay(Fighter& fighter) override;
    void OnStep() override;

private:
    enum class Phase
    {
        Expecting, ///< the members of a party, who follow its host after some seconds
        Gathering,
        Loading,
        WarmUp,
        Round,
        Break,  ///< between two rounds
        Ovation ///< after the last one
    };

    void SetPhase(Phase phase, double seconds);
    double TimeLeft() const;
    void StartCountdown(double seconds);
    void StartLoading();
    void StartWarmUp();
    void StartRound();
    void RunRound();
    void EndRound(const Verdict& verdict);
    void Finish();
    void ShowEnd(Fighter& fighter);
    void TellTime(const Fighter& fighter);
    void UpdateDoor();
    void FillPlaces();

    Phase m_Phase = Phase::Gathering;
    Period m_Period = Period::Regular;
    int32_t m_Rounds = 0; // that are over
    int32_t m_Starters = 0;
    bool m_HasWinner = false;           // of any round
    TeamID m_Winners{};                 // of the latest
    std::vector<std::string> m_Results; // the players' ids, the best first, once the match is decided
    Waves m_Waves{m_Match};

    // In seconds on the engine's clock.
    double m_PhaseEnd = INFINITY;
    double m_NewLives = 0; // since when all may live again who have died
    double m_Outbreak = INFINITY;
};
