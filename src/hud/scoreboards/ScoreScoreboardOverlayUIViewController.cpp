/*
 * Lists all players on opening, with the banner hidden, and shows the banner once a match that
 * everyone plays for himself has been won. The list isn't filled again at that point.
 */
#include "hud/scoreboards/ScoreScoreboardOverlayUIViewController.h"

#include "avatar/players/BaseAvatar.h"
#include "core/flow/GameManager.h"
#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "hud/scoreboards/StandingsTableUIItem.h"
#include "match/states/ModeRules.h"

void ScoreScoreboardOverlayUIViewController::OnOpenStart()
{
    m_TitleBanner->SetActive(false);
    m_Table->PopulateTable(Standings::Current());
}

void ScoreScoreboardOverlayUIViewController::OnRoundComplete(const RoundCompleteEvent& event)
{
    const auto game = GameManager::GameState();
    // The banner needs a finished match, a mode without teams and at least one winner; the first
    // in the list is named.
    if (!event.IsMatchComplete || ModeRules::OfRound().Rivals != Rivals::Everyone || event.WinningPhotonNumbers.empty())
        return;
    const auto winner = game->FindAvatar(event.WinningPhotonNumbers.front());
    if (!winner)
        return;
    m_TitleBannerText->SetText(LocalisationManager::Get("hud.scoreboard.winner_x", winner->CharacterState->PlayerName));
    m_TitleBanner->SetActive(true);
}

COMPONENT(ScoreScoreboardOverlayUIViewController)
