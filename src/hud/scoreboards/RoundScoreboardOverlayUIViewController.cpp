/*
 * Captions a match in rounds and marks its leader in the table. The caption and banner name the
 * coming round at warm-up, and a second after a round ends the caption turns to its result. Both
 * tasks work on the same round number, which the first raises to fit the scores and the second
 * moves on once the result is written.
 */
#include "hud/scoreboards/RoundScoreboardOverlayUIViewController.h"

#include "avatar/players/BaseAvatar.h"
#include "core/flow/GameManager.h"
#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "hud/banners/EventBannerUIViewController.h"
#include "hud/scoreboards/StandingsTableUIItem.h"
#include "hud/scoreboards/VersusPlayerRowUIItem.h"
#include "match/states/ModeRules.h"

static constexpr float ROUND_BANNER_SECONDS = 4;
static constexpr float RESULT_DELAY_SECONDS = 1;

void RoundScoreboardOverlayUIViewController::SetRoundsText(const std::string& text) const
{
    m_RoundsText->SetText(text);
}

void RoundScoreboardOverlayUIViewController::OnOpenStart()
{
    const auto standings = Standings::Current();
    // The standings come by rank, so the first with a round won leads. Before anyone has won, this
    // is the end and no row gets the mark.
    const auto leader =
        std::ranges::find_if(standings, [](const Standing& standing) { return standing.Data.RoundVictories > 0; });
    // Row and standing advance together, as the table returns one row per standing in the same
    // order. Rows are reused, so each is set, not just the leader's.
    for (auto standing = standings.begin(); const auto& row : m_Table->PopulateTable(standings))
        row.As<VersusPlayerRowUIItem>()->SetWinner(standing++ == leader);
}

void RoundScoreboardOverlayUIViewController::OnWarmupStart(const WarmupStartEvent&)
{
    if (ModeRules::OfMatch().IsInRounds())
        StartTask(AnnounceRound());
}

Task RoundScoreboardOverlayUIViewController::AnnounceRound()
{
    co_await NextFrame(); // the scores follow the warm-up, and tell a latecomer of the rounds that he has missed
    int32_t victories = 0;
    for (const auto& standing : Standings::Current())
        victories += standing.Data.RoundVictories;
    // With victories of 2 and 1 in the scores, a latecomer who still has 1 goes to round 4. A
    // client that has counted further keeps its own number.
    m_RoundNumber = std::max(m_RoundNumber, victories + 1);

    const auto text = LocalisationManager::Get("hud.eom.round_x", m_RoundNumber);
    SetRoundsText(text);
    EventBannerUIViewController::Instance()->SetMessage(text, ROUND_BANNER_SECONDS);
}

void RoundScoreboardOverlayUIViewController::OnRoundComplete(const RoundCompleteEvent& event)
{
    if (ModeRules::OfRound().IsInRounds())
        StartTask(StartShowRoundResults(event));
}

// Takes the event by value, since the task runs on after the handler that was given the reference
// has returned.
Task RoundScoreboardOverlayUIViewController::StartShowRoundResults(RoundCompleteEvent event)
{
    co_await Seconds(RESULT_DELAY_SECONDS);
    if (event.IsMatchComplete)
        co_return SetRoundsText(LocalisationManager::Get("hud.eom.match_finished"));
    SetRoundsText(DescribeRound(event.WinningPhotonNumbers));
    // Only after the text is made, which must name the round just finished. The end of the match
    // returns before this.
    ++m_RoundNumber;
}

std::string RoundScoreboardOverlayUIViewController::DescribeRound(const std::vector<uint8_t>& winners) const
{
    const auto game = GameManager::GameState();
    if (!game || winners.empty())
        return LocalisationManager::Get("hud.eom.round_x_tie", m_RoundNumber);
    if (std::ranges::any_of(winners, [&](uint8_t number) { return game->IsMe(number); }))
        return LocalisationManager::Get("hud.eom.you_won_round_x", m_RoundNumber);
    // Of several winners only the first is named; if his avatar is gone, the text below does
    // without a name.
    if (const auto winner = game->FindAvatar(winners.front()))
        return LocalisationManager::Get("hud.eom.round_x_winner_y", m_RoundNumber, winner->CharacterState->PlayerName);
    return LocalisationManager::Get("hud.eom.round_x_finished", m_RoundNumber);
}

COMPONENT(RoundScoreboardOverlayUIViewController)
