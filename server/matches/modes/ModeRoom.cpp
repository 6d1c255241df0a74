#include "server/matches/modes/ModeRoom.h"

#include "net/protocol/CustomProperties.h"
#include "server/matches/modes/MatchReport.h"
#include "server/matches/modes/Sides.h"
#include "server/rooms/HostedRoom.h"
#include "server/web/WebServer.h"

// In seconds.
static constexpr double WAIT_FOR_PARTY = 10;
static constexpr double TIME_TO_TURN_BACK = 3; // for a member whom all others have left
static constexpr double LATE_WARM_UP = 2;
static constexpr double SUDDEN_DEATH = 30;

/// Games count whole seconds down and cut off the rest.
static RoomMessage<&Events::OnGameStartCountdown> CountdownOf(double seconds)
{
    return RoomMessage<&Events::OnGameStartCountdown>(static_cast<float>(std::round(seconds)));
}

ModeRoom::ModeRoom(HostedRoom& room, WebServer& web, GameMode mode) : MatchRoom(room, web, mode)
{
    room.LimitPlaces(m_Match.Settings.MaximumPlayers);
    room.ChangeProperties({{CustomRoomProperties::RespawnTimeSec, m_Match.Settings.RespawnTimeSec},
                           {CustomRoomProperties::AutoRespawn, m_Match.Settings.AutoRespawn}});
    if (const auto& rules = m_Match.Rules; rules.LimitIn)
        room.ChangeProperties({{rules.LimitKey, rules.LimitIn(m_Match.Catalogue.GameServerSettings)}});
    const bool isAlone = m_Match.Type() == RoomType::SinglePlayer;
    if (m_Match.Type() == RoomType::Party)
        SetPhase(Phase::Expecting, WAIT_FOR_PARTY);
    else
        SetPhase(Phase::Gathering, isAlone ? 0 : m_Match.Catalogue.GameServerSettings.MatchmakingCountdownSec);
}

void ModeRoom::SetPhase(Phase phase, double seconds)
{
    m_Phase = phase;
    m_PhaseEnd = Clock::Seconds() + seconds;
    m_Match.IsOn = phase == Phase::Round;
    UpdateDoor();
}

double ModeRoom::TimeLeft() const
{
    return std::max(m_PhaseEnd - Clock::Seconds(), 0.0);
}

// Who is in the match

/// Persons come in until the match is decided; into a mission, nobody does after its first player.
void ModeRoom::UpdateDoor()
{
    const bool isOpen =
        m_Phase == Phase::Gathering || (m_Phase != Phase::Ovation && m_Match.Type() != RoomType::SinglePlayer);
    if (isOpen != m_Room.Options().IsOpen)
        m_Room.SetOpen(isOpen);
}

void ModeRoom::OnJoin(const Realtime::Player& player)
{
    const double countdownToCome =
        m_Phase == Phase::Expecting ? m_Match.Catalogue.GameServerSettings.MatchmakingCountdownSec : 0;
    if (m_Phase > Phase::Gathering)
        m_Room.Send({player.ActorNumber}, RoomMessage<&Events::OnGameStarted>());
    else if (const double longestWait = TimeLeft() + countdownToCome; longestWait > 0)
        m_Room.Send({player.ActorNumber}, CountdownOf(longestWait));
}

/// Who deserts strangers pays for it, as his game has warned him.
void ModeRoom::OnQuit(const Realtime::Player& player)
{
    auto* fighter = m_Match.Roster.FindActor(player.ActorNumber);
    if (!fighter)
        return;
    fighter->HasQuit = true;
    if (m_Match.IsPublic() && m_Phase != Phase::Ovation && fighter->IsWatching)
        m_Web.BookQuitter(player.UserId);
}

void ModeRoom::OnLeave(const Realtime::Player& player)
{
    MatchRoom::OnLeave(player);
    if (m_Phase == Phase::WarmUp || m_Phase == Phase::Round)
        FillPlaces();
    else if (m_Phase == Phase::Gathering && m_Match.Type() == RoomType::Party && m_Room.Players().size() == 1)
        StartCountdown(std::max(TimeLeft(), TIME_TO_TURN_BACK));
}

void ModeRoom::OnArrive(Fighter& fighter)
{
    if (const auto* former = m_Match.Roster.FindFormer(*fighter.PlayerId))
        fighter.Resume(*former);
    else
        fighter.TeamID = ChooseTeam(m_Match, fighter);
    // Without respawns, a stand-in who went in the middle of a round would decide it.
    if (m_Phase != Phase::Ovation && (!m_Match.IsOn || m_Match.Rules.Respawns))
        MakeWayFor(m_Match, fighter);
}

void ModeRoom::OnEnter(Fighter& fighter)
{
    if (m_IsOver)
        return ShowEnd(fighter);
    if (m_Phase != Phase::WarmUp && m_Phase != Phase::Round)
        return; // what comes next begins for all together

    const auto* former = m_Match.Roster.FindFormer(*fighter.PlayerId);
    const bool hasLife = former && former->IsAlive && former->LeftAt > m_NewLives;
    WarmUp(fighter, std::max(m_Phase == Phase::WarmUp ? TimeLeft() : 0, LATE_WARM_UP));
    if (m_Match.Rules.Respawns || hasLife || m_Phase == Phase::WarmUp)
        m_Match.Lives.Spawn(fighter);
    else
        m_Match.Lives.ShowBody(fighter);
    if (hasLife)
        m_Match.Lives.Heal(fighter, former->Health - fighter.Health); // he is as hurt as he was
    FillPlaces();
}

void ModeRoom::FillPlaces()
{
    while (NeedsStandIn(m_Match))
    {
        auto& standIn = m_Match.Figures.AddStandIn(SmallerTeam(m_Match, Role::StandIn));
        if (!m_Match.IsOn || m_Match.Rules.Respawns)
            m_Match.Lives.Spawn(standIn);
    }
    m_Match.Scores.Tell();
}

// How it goes

void ModeRoom::OnStep()
{
    if (m_Phase == Phase::Round)
        return RunRound();
    const bool haveAllLoaded = m_Phase == Phase::Loading && m_Match.Roster.Ranking().size() >= m_Room.Players().size();
    const bool haveAllCome = m_Phase == Phase::Expecting && !m_Room.ExpectsUsers();
    if (TimeLeft() > 0 && !haveAllLoaded && !haveAllCome)
        return;
    if (m_Phase == Phase::Expecting)
        StartCountdown(m_Match.Catalogue.GameServerSettings.MatchmakingCountdownSec);
    else if (m_Phase == Phase::Gathering)
        StartLoading();
    else if (m_Phase == Phase::WarmUp)
        StartRound();
    else if (m_Phase == Phase::Ovation)
        Finish();
    else if (!m_Match.Roster.Ranking().empty() && m_Match.HasGround())
        StartWarmUp();
}

void ModeRoom::StartCountdown(double seconds)
{
    if (m_Match.IsPublic())
        m_Room.GiveUpPlaces(); // others wait for them
    SetPhase(Phase::Gathering, seconds);
    m_Room.SendToAll(CountdownOf(TimeLeft()));
}

void ModeRoom::StartLoading()
{
    SetPhase(Phase::Loading, m_Match.Catalogue.GameServerSettings.LoadingMatchStateTimeoutSecs);
    m_Room.SendToAll(RoomMessage<&Events::OnGameStarted>());
}

void ModeRoom::StartWarmUp()
{
    SetPhase(Phase::WarmUp, m_Match.Settings.WarmupSec);
    m_NewLives = Clock::Seconds();
    m_Match.Kits.RemoveAll();
    for (auto& fighter : m_Match.Roster)
    {
        fighter.IsAlive = false; // where he stood keeps nobody from starting there
        fighter.Score.RoundKills = 0;
    }
    for (auto& fighter : m_Match.Roster)
        if (fighter.Role == Role::Person)
        {
            MakeWayFor(m_Match, fighter);
            WarmUp(fighter, m_Match.Settings.WarmupSec);
        }
    for (auto& fighter : m_Match.Roster)
        m_Match.Lives.Spawn(fighter);
    FillPlaces();
}

void ModeRoom::StartRound()
{
    SetPhase(Phase::Round, m_Match.Settings.RoundTimeLimitSec);
    m_Period = Period::Regular;
    m_Outbreak = Clock::Seconds() + m_Match.Catalogue.GameServerSettings.InfectedSettings->FirstInfectionImmunitySec;
    if (m_Rounds > 0)
        return;
    m_Match.Start = Clock::Seconds();
    for (auto& fighter : m_Match.Roster)
        fighter.EnteredAt = m_Match.Start; // who has waited for the others hasn't played yet
    m_Starters = static_cast<int32_t>(m_Match.Roster.Ranking().size());
}

void ModeRoom::OnPlay(Fighter& fighter)
{
    m_Match.Roster.Tell(fighter, m_Match.Rules.Play());
    // For his game that begins a survivor's life, but he may have come back as something else.
    if (!fighter.IsAlive)
        m_Match.Lives.TellDeath(fighter);
    else if (fighter.TeamID == TeamID::Infected)
        m_Match.Lives.Spawn(fighter);
    TellTime(fighter);
    if (m_Waves.Latest().Index > 0)
        m_Match.Roster.Tell(fighter, RoomMessage<&Events::OnWaveStarted>(m_Waves.Latest()));
    m_Match.Scores.Tell();
}

void ModeRoom::TellTime(const Fighter& fighter)
{
    if (m_Period != Period::Regular)
        m_Match.Roster.Tell(fighter, RoomMessage<&Events::OnSetSuddenDeath>());
    m_Match.Roster.Tell(fighter,
                        RoomMessage<&Events::OnSetCountdownTimer>(static_cast<int32_t>(std::lround(TimeLeft()))));
}

void ModeRoom::RunRound()
{
    if (m_Match.Rules.HasWaves)
        m_Waves.Tick();
    if (m_Match.Rules.Infects && Clock::Seconds() >= m_Outbreak)
        SeedInfection(m_Match, m_Outbreak);

    const bool isTimeUp = TimeLeft() == 0;
    if (isTimeUp)
        m_Period = m_Period == Period::Regular ? Period::SuddenDeath : Period::Final;
    if (const auto verdict = m_Match.Rules.Judge(m_Match, m_Period))
        return EndRound(*verdict);
    if (!isTimeUp)
        return;
    m_PhaseEnd = Clock::Seconds() + SUDDEN_DEATH;
    for (const auto& fighter : m_Match.Roster)
        if (fighter.IsWatching)
            TellTime(fighter);
}

void ModeRoom::EndRound(const Verdict& verdict)
{
    bool isLast = ++m_Rounds >= m_Match.Settings.Rounds;
    for (const auto number : verdict.Winners)
    {
        auto& winner = *m_Match.Roster.Find(number);
        if (const auto victoriesIn = m_Match.Rules.VictoriesIn)
            isLast = ++winner.Score.RoundVictories >= victoriesIn(m_Match.Catalogue.GameServerSettings) || isLast;
        if (!m_Match.Rules.Respawns)
            m_Match.Scores.Reward(winner, PlayerScoreType::LastManStanding);
        if (m_Match.Rules.Infects && verdict.Team != TeamID::Infected && m_Match.HasPlayedHalf(winner))
            m_Match.Scores.Reward(winner, PlayerScoreType::InfectionSurvival);
    }
    m_Winners = verdict.Team;
    m_HasWinner |= verdict.Team != TeamID::None || !verdict.Winners.empty();
    SetPhase(isLast ? Phase::Ovation : Phase::Break, m_Match.Settings.RoundFinishDelayMs / 1000.0);
    m_Match.Scores.Tell();
    m_Match.Roster.TellAll(RoomMessage<&Events::OnRoundComplete>(verdict.Team, verdict.Winners, isLast));
    if (!isLast)
        return;
    const auto winningTeam = m_HasWinner ? std::optional(verdict.Team) : std::nullopt;
    const auto seconds = static_cast<int32_t>(Clock::Seconds() - m_Match.Start);
    m_Results = ReportMatch(m_Match, m_Web, {winningTeam, m_Starters, seconds});
}

void ModeRoom::Finish()
{
    m_IsOver = true;
    m_Match.Kits.RemoveAll();
    // Whoever has left since the decision would leave his step of the podium empty.
    std::erase_if(m_Results,
                  [this](const auto& id) { return std::ranges::count(m_Match.Roster, id, &Fighter::PlayerId) == 0; });
    m_Match.Roster.TellAll(RoomMessage<&Events::OnSetFinishedMatchState>(m_Results));
    for (auto& fighter : m_Match.Roster)
        if (fighter.Role == Role::Person && !fighter.IsWatching)
            ShowEnd(fighter);
}

/// Lets a person see who has won who was too slow for all else. Until then his game shows that it loads.
void ModeRoom::ShowEnd(Fighter& fighter)
{
    WarmUp(fighter, 0);
    m_Match.Roster.Tell(fighter, RoomMessage<&Events::OnRoundComplete>(m_Winners, {}, true));
    TellNoResult(m_Match, fighter);
    m_Match.Roster.Tell(fighter, RoomMessage<&Events::OnSetFinishedMatchState>(m_Results));
}
