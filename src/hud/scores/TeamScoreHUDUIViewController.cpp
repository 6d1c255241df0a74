#include "hud/scores/TeamScoreHUDUIViewController.h"

#include "avatar/players/LocalAvatar.h"
#include "core/text/LocalisationManager.h"
#include "engine/audio/AudioClip.h"
#include "engine/scene/ComponentClass.h"
#include "hud/labels/LabelDisplayUIItem.h"
#include "hud/scores/BattleBarUIItem.h"
#include "hud/scores/TeamScoreBarUIItem.h"
#include "match/flow/MultiplayerGameState.h"
#include "net/protocol/CustomProperties.h"
#include "net/rooms/BaseGameRoom.h"

void TeamScoreHUDUIViewController::SetTeamScore(TeamID team, int32_t score) const
{
    if (const auto bar = m_TeamScoreBars.find(team); bar != m_TeamScoreBars.end())
        bar->second->SetScore(score);
}

Ref<SceneObject> TeamScoreHUDUIViewController::Hint() const
{
    const auto& room = *MultiplayerGameState::Current()->ActiveRoom();
    const auto* const limit = room.CustomProperties.Find<int32_t>(CustomRoomProperties::KillLimit);
    if (!limit)
        return nullptr;
    m_TeamScoreObjectiveHint->SetText(LocalisationManager::Get("hud.first_to_x_kills", *limit));
    return m_HintPlate;
}

void TeamScoreHUDUIViewController::OnWarmupStart(const WarmupStartEvent& event)
{
    BattleView::OnWarmupStart(event);
    if (!IsOwnMode())
        return;
    const auto match = MultiplayerGameState::Current();
    if (const auto* limit = match->ActiveRoom()->CustomProperties.Find<int32_t>(CustomRoomProperties::KillLimit))
        m_KillLimit = *limit;
    for (const auto& [team, bar] : m_TeamScoreBars)
    {
        bar->SetMarker(match->MyAvatar && match->MyAvatar->Team() == team);
        bar->Open(m_KillLimit);
    }
    m_ProgressBarDivider->SetActive(true);
}

void TeamScoreHUDUIViewController::OnScoreboardUpdate(const ScoreboardEvent& event)
{
    if (event.ScoreData.TeamsKills)
        for (const auto& [team, kills] : *event.ScoreData.TeamsKills)
            SetTeamScore(team, kills);
}

void TeamScoreHUDUIViewController::OnSuddenDeath(const SuddenDeathEvent& event)
{
    BattleView::OnSuddenDeath(event);
    for (const auto& [team, bar] : m_TeamScoreBars)
        bar->Close();
    m_ProgressBarDivider->SetActive(false);
}

void TeamScoreHUDUIViewController::OnRoundComplete(const RoundCompleteEvent& event)
{
    BattleView::OnRoundComplete(event);
    for (const auto& [team, bar] : m_TeamScoreBars)
        bar->Show();
}

COMPONENT(TeamScoreHUDUIViewController)
