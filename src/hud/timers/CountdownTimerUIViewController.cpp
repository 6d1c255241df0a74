#include "hud/timers/CountdownTimerUIViewController.h"

#include "engine/scene/ComponentClass.h"
#include "hud/timers/CountdownTimer.h"
#include "match/flow/MultiplayerGameState.h"
#include "net/protocol/CustomProperties.h"
#include "net/rooms/BaseGameRoom.h"

void CountdownTimerUIViewController::StartMatchWarmupTimer(int32_t seconds) const
{
    m_MatchWarmupTimer->Countdown(seconds);
}

void CountdownTimerUIViewController::StopGeneralMatchTimer() const
{
    m_GeneralMatchTimer->Stop();
}

void CountdownTimerUIViewController::OnUpdate()
{
    BaseUIViewController::OnUpdate();
    for (const auto& timer : {m_GeneralMatchTimer, m_MatchWarmupTimer, m_RespawnTimer})
        timer->Step();
}

void CountdownTimerUIViewController::OnWarmupStart(const WarmupStartEvent& event)
{
    StartMatchWarmupTimer(static_cast<int32_t>(event.Countdown));
}

void CountdownTimerUIViewController::OnSetCountdownTimer(const SetCountdownTimerEvent& event)
{
    m_GeneralMatchTimer->Countdown(event.Seconds);
}

void CountdownTimerUIViewController::OnPlayerDied(const PlayerDiedEvent& event)
{
    const auto match = MultiplayerGameState::Current();
    if (!match || !match->IsScavengeMatchState() || !match->IsMe(event.PhotonNumber))
        return;
    if (const auto* seconds = match->ActiveRoom()->CustomProperties.Find<int32_t>(CustomRoomProperties::RespawnTimeSec))
        m_RespawnTimer->Countdown(*seconds);
}

void CountdownTimerUIViewController::OnMatchEnd(const MatchEndEvent&)
{
    StopGeneralMatchTimer();
    Close();
}

COMPONENT(CountdownTimerUIViewController)
