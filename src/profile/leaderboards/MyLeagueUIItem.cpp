/*
 * Shows the league's ranking and the ladder, or a locked group while the player has too few
 * medals. The steps of the ladder are created once, on the first Rebuild that finds the board
 * unlocked, and are only updated after that.
 */
#include "profile/leaderboards/MyLeagueUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "profile/leaderboards/LeaderboardListUIItem.h"
#include "profile/leaderboards/LeagueStepUIItem.h"
#include "web/cache/GameDataManager.h"

void MyLeagueUIItem::Rebuild()
{
    const bool isLocked = GameDataManager::Profile()->Medals < LEAGUE_MEDAL_REQUIREMENT;
    m_LockedGroup->SetActive(isLocked);
    m_UnlockedGroup->SetActive(!isLocked);
    if (isLocked)
        return;

    m_List->Show(GameDataManager::LeagueLeaderboard);
    m_LadderPopulated ? UpdateLadder() : PopulateLadder();
}

void MyLeagueUIItem::PopulateLadder()
{
    std::vector<Models::League> leagues;
    // Leagues that need no medals get no step.
    for (const auto& [id, league] : GameDataManager::Leagues)
        if (league->MinimumMedals > 0)
            leagues.push_back(*league);
    // The highest comes first: limits of 400, 2500 and 1000 give steps in the order 2500, 1000,
    // 400. Leagues with equal limits keep the order of the map.
    std::ranges::stable_sort(leagues, std::greater(), &Models::League::MinimumMedals);

    for (const auto& league : leagues)
        m_StepTemplate->Instantiate(m_LeagueLadder)->Get<LeagueStepUIItem>()->Setup(*league.Id, league.MinimumMedals);
    m_LadderPopulated = true;
}

void MyLeagueUIItem::UpdateLadder() const
{
    for (const auto& step : m_LeagueLadder->GetAllBelow<LeagueStepUIItem>(Which::All))
        step->UpdateStep();
}

COMPONENT(MyLeagueUIItem)
