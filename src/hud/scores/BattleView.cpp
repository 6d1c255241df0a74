/*
 * Feeds match events to the battle bar and the label below it. Warm-up opens the bar, respawns and
 * deaths update it, and the end of the match closes it. Most handlers first check the mode, as
 * every such view hears the events of all modes.
 */
#include "hud/scores/BattleView.h"

#include "core/flow/GameManager.h"
#include "core/sound/AudioManager.h"
#include "engine/audio/AudioClip.h"
#include "hud/labels/LabelDisplayUIItem.h"
#include "hud/scores/BattleBarUIItem.h"
#include "match/states/ModeRules.h"

bool BattleView::IsOwnMode() const
{
    return GameManager::IsMultiplayer() && GameManager::GameState()->GameMode() == m_Mode;
}

void BattleView::OnWarmupStart(const WarmupStartEvent&)
{
    if (IsOwnMode())
        m_BattleBar->Open();
}

void BattleView::OnPlayerRespawn(const PlayerRespawnEvent& event)
{
    if (!IsOwnMode())
        return;
    m_BattleBar->UpdateItem(event.PhotonNumber);
    // Others' respawns change the bar, but only the local player's own brings the hint.
    if (GameManager::GameState()->IsMe(event.PhotonNumber))
        ShowHint();
}

void BattleView::OnPlayerDied(const PlayerDiedEvent& event)
{
    if (IsOwnMode())
        m_BattleBar->UpdateItem(event.PhotonNumber);
}

void BattleView::OnPlayerLeft(const PlayerLeftEvent& event)
{
    // Needs no check of the mode, since removing a player who isn't on the bar does nothing.
    m_BattleBar->RemoveItem(event.PhotonNumber);
}

void BattleView::OnSuddenDeath(const SuddenDeathEvent&)
{
    if (!IsOwnMode() || !m_SuddenDeathLabel)
        return;
    AudioManager::Instance()->PlayGlobalSFX(m_SuddenDeathAudio);
    m_LabelDisplay->StartShowLabel(m_SuddenDeathLabel, m_SuddenDeathLabelLength);
}

void BattleView::OnRoundComplete(const RoundCompleteEvent&)
{
    m_LabelDisplay->CloseShownLabel();
    // In a mode with rounds the bar stays up between them, and the next warm-up brings its
    // pictures up to date.
    if (!ModeRules::Of(m_Mode).IsInRounds())
        m_BattleBar->Close();
}

void BattleView::OnMatchEnd(const MatchEndEvent&)
{
    m_LabelDisplay->CloseShownLabel();
    m_BattleBar->Close();
}

void BattleView::ShowHint() const
{
    // A respawn during warm-up shows no hint; the start of the match does.
    if (!IsOwnMode() || GameManager::GameState()->IsWarmupMatchState())
        return;
    if (const auto hint = Hint())
        m_LabelDisplay->StartShowLabel(hint, m_HintLength);
}
