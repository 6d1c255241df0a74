#include "server/matches/fight/Scores.h"

#include "engine/base/Clock.h"
#include "server/matches/Match.h"

using enum PlayerScoreType;
using Worths = Models::ScoringEvents;

/// Where the catalogue says what a deed is worth; a kill goes by its victim.
static const std::map<PlayerScoreType, std::shared_ptr<Models::ScoringEvent> Worths::*> WORTHS{
    {HeadshotKill, &Worths::HeadshotKill},
    {PlayerSave, &Worths::PlayerSave},
    {Objective, &Worths::Objective},
    {Domination, &Worths::Domination},
    {Revenge, &Worths::Revenge},
    {LastManStanding, &Worths::LastManStanding},
    {FirstInfection, &Worths::FirstInfection},
    {Infection, &Worths::Infection},
    {InfectionSurvival, &Worths::InfectionSurvival},
    {DoubleKill, &Worths::DoubleKill},
    {TripleKill, &Worths::TripleKill},
    {QuadKill, &Worths::QuadKill},
    {MegaKill, &Worths::MegaKill},
    {UberKill, &Worths::MonsterKill}};

/// From the second kill of a streak on.
static constexpr PlayerScoreType STREAKS[] = {DoubleKill, TripleKill, QuadKill, MegaKill, UberKill};

static constexpr double SAVING_TIME = 2; // seconds after a blow in which whoever kills the attacker saves his victim

static Models::ScoringEvent WorthOf(const Worths& worths, PlayerScoreType deed, const Fighter* victim)
{
    if (deed != Kill)
        return *(worths.*WORTHS.at(deed));
    for (const auto& kill : worths.Kills)
        if (!kill->VictimCharacterId || kill->VictimCharacterId == victim->Loadout->Character->Id)
            return *kill->ScoringEvent;
    return {};
}

void Scores::Reward(Fighter& fighter, PlayerScoreType deed, const Fighter* victim)
{
    const auto [points, xp] = WorthOf(m_Match.Catalogue.ScoringEvents, deed, victim);
    fighter.Score.Score += points;
    fighter.Score.Xp[deed] += xp;
    ++fighter.Score.Deeds[deed];
    const uint8_t on = victim ? victim->PhotonNumber : 0;
    m_Match.Roster.Tell(fighter, RoomMessage<&Events::OnPlayerScored>({fighter.PhotonNumber, on, deed, points}));
}

void Scores::CountDeath(Fighter& victim, const Blow& blow)
{
    auto* killer = blow.Attacker;
    if (!killer && blow.Type == PlayerDeathType::Infected) // the lot has fallen on him
        return;
    ++victim.Score.Deaths;
    victim.Score.Streak = 0;
    if (!killer || killer == &victim)
        return void(++victim.Score.Suicides);
    if (killer->Role == Role::Monster || !killer->IsEnemyOf(victim))
        return;

    ++killer->Score.Kills;
    ++killer->Score.RoundKills;
    ++killer->Score.KillsOf[*victim.Loadout->Character->Id];
    ++m_TeamKills[killer->TeamID];
    Reward(*killer, Kill, &victim);
    if (blow.BodyPart == BodyPart::Head)
        Reward(*killer, HeadshotKill, &victim);
    if (blow.Type == PlayerDeathType::Infected)
        CountInfection(*killer, victim);
    CountStreak(*killer);
    if (victim.Role != Role::Monster)
        CountFeud(*killer, victim);
    else if (m_Match.Rules.CountsSaves)
        CountSave(*killer, victim);
}

void Scores::CountStreak(Fighter& killer)
{
    auto& score = killer.Score;
    const bool goesOn = (Clock::Seconds() - score.LastKill) * 1000 < m_Match.Settings.KillStreakWindowMs;
    score.Streak = goesOn ? score.Streak + 1 : 1;
    score.LastKill = Clock::Seconds();
    if (score.Streak > 1 && score.Streak - 2 < std::ssize(STREAKS))
        Reward(killer, STREAKS[score.Streak - 2]);
}

void Scores::CountFeud(Fighter& killer, Fighter& victim)
{
    const int32_t dominating = m_Match.Settings.DominationKills;
    if (dominating == 0)
        return;
    if (std::exchange(victim.Score.Unavenged[killer.PhotonNumber], 0) >= dominating)
    {
        m_Match.Roster.TellAll(RoomMessage<&Events::OnPlayerRevenged>(killer.PhotonNumber, victim.PhotonNumber));
        Reward(killer, Revenge, &victim);
    }
    if (++killer.Score.Unavenged[victim.PhotonNumber] == dominating)
    {
        m_Match.Roster.TellAll(RoomMessage<&Events::OnPlayerDominated>(killer.PhotonNumber, victim.PhotonNumber));
        Reward(killer, Domination, &victim);
    }
}

void Scores::CountSave(Fighter& killer, const Fighter& victim)
{
    const auto* saved = m_Match.Roster.Find(victim.LastVictim);
    if (!saved || saved == &killer || !saved->IsAlive || Clock::Seconds() - victim.StruckAt > SAVING_TIME)
        return;
    m_Match.Roster.TellAll(
        RoomMessage<&Events::OnPlayerSaved>(saved->PhotonNumber, killer.PhotonNumber, victim.PhotonNumber));
    Reward(killer, PlayerSave, &victim);
}

void Scores::CountInfection(Fighter& killer, const Fighter& victim)
{
    Reward(killer, m_Infections++ == 0 ? FirstInfection : Infection, &victim);

    auto others = m_Match.Roster.Ranking();
    std::erase_if(others, [&](const Fighter* other) { return other == &victim || other->TeamID == TeamID::Infected; });
    if (others.size() == 1 && m_Match.HasPlayedHalf(*others.front()))
        Reward(*others.front(), LastManStanding);
}

int32_t Scores::KillsBy(TeamID team) const
{
    const auto found = m_TeamKills.find(team);
    return found == m_TeamKills.end() ? 0 : found->second;
}

void Scores::Tell()
{
    ScoreboardData board;
    auto& rows = board.ScoreboardPlayerDatas.emplace();
    auto& teams = board.TeamsKills.emplace();
    for (const auto team : m_Match.Rules.Teams)
        teams[team] = KillsBy(team);
    int32_t rank = 0;
    for (auto* fighter : m_Match.Roster.Ranking())
    {
        fighter->Score.Rank = ++rank;
        auto& row = rows.Insert(fighter->PhotonNumber, fighter->Score);
        row.PlayerId = fighter->PlayerId;
        row.Name = fighter->Name;
        row.Team = fighter->TeamID;
        teams[row.Team] = KillsBy(row.Team);
    }
    m_Match.Roster.TellAll(RoomMessage<&Events::OnScoreboardUpdated>(board));
}
