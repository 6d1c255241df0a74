/*
 * Shows the leader and one other player from each scoreboard event, and fills a bar by the
 * leader's score against the room's limit. The limit is read on opening and the score comes with
 * the events, so each of the two redraws the bar with the last known value of the other. In other
 * modes the view has no group or tags.
 */
#include "hud/scores/MayhemScoreHUDUIViewController.h"

#include "core/flow/GameManager.h"
#include "engine/animation/Animator.h"
#include "engine/scene/ComponentClass.h"
#include "hud/scoreboards/Standings.h"
#include "hud/scores/MayhemPlaceUIItem.h"
#include "match/flow/MultiplayerGameState.h"
#include "net/protocol/CustomProperties.h"
#include "net/rooms/BaseGameRoom.h"

static bool IsMayhem()
{
    return GameManager::IsMultiplayer() && GameManager::GameState()->GameMode() == GameMode::Mayhem;
}

UIGroup MayhemScoreHUDUIViewController::Group() const
{
    return IsMayhem() ? UIGroup::HUD : UIGroup::None;
}

std::set<UITag> MayhemScoreHUDUIViewController::Tags() const
{
    return IsMayhem() ? std::set{UITag::HUDAlwaysOn} : std::set<UITag>();
}

void MayhemScoreHUDUIViewController::OnOpenFinish()
{
    if (!IsMayhem())
        return;
    // The present limit serves as the default, so a room without the property leaves it as it was.
    m_ScoreLimit =
        MultiplayerGameState::CurrentRoom()->CustomProperties.Get(CustomRoomProperties::ScoreLimit, m_ScoreLimit);
    UpdateProgressFill();
}

void MayhemScoreHUDUIViewController::OnScoreboardUpdate(const ScoreboardEvent& event)
{
    const auto game = GameManager::GameState();
    if (!game->IsMayhemMatchState())
        return;
    const auto standings = Standings::Of(event.ScoreData);
    // Both places need a player, and the code below reads the second entry.
    if (standings.size() < 2)
        return;

    const auto mine =
        std::ranges::find_if(standings, [&](const Standing& standing) { return game->IsMe(standing.PhotonNumber); });
    const bool isLeading = mine == standings.begin();
    // Triggers the animation only when the local player takes or loses the lead, not on each
    // update.
    if (std::exchange(m_IsLeading, isLeading) != isLeading)
        m_BoardAnimator->Set("Switch", true);

    m_Leader->Show(standings.front().Data);
    // If the local player isn't in the standings, the second place keeps whom it showed and loses
    // only the highlight. Otherwise it shows the runner-up when he leads, and himself when he
    // doesn't: ranked 4th, he stands beside the 1st.
    if (mine == standings.end())
        m_Second->SetHighlight(false);
    else
        m_Second->Show(isLeading ? standings[1].Data : mine->Data);
    m_LeaderScore = standings.front().Data.Score;
    UpdateProgressFill();
}

void MayhemScoreHUDUIViewController::UpdateProgressFill() const
{
    // A score of 30 with a limit of 40 fills 0.75. Without a limit the bar stays empty, which also
    // avoids dividing by zero.
    m_ProgressFill->SetFill(m_ScoreLimit > 0 ? static_cast<float>(m_LeaderScore) / static_cast<float>(m_ScoreLimit)
                                             : 0);
    m_ProgressLabel->SetText(Format("{0}/{1}", m_LeaderScore, m_ScoreLimit));
}

COMPONENT(MayhemScoreHUDUIViewController)
