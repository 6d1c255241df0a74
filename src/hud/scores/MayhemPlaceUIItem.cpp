/*
 * Fills one place on the board from a player's score data. Crown and rank text exclude each other,
 * and ranks are written through localised texts.
 */
#include "hud/scores/MayhemPlaceUIItem.h"

#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "social/common/PortraitUIItem.h"
#include "web/cache/GameDataManager.h"

static constexpr std::string_view FIRST_RANKS[] = {"hud.rank.1st", "hud.rank.2nd", "hud.rank.3rd"};

std::string MayhemPlaceUIItem::GetRankDescription(int32_t rank)
{
    // Rank 2 reads entry 1 of the array. Ranks outside 1 to 3, such as 4 or 0, take the general
    // text with the number put in.
    if (rank >= 1 && rank <= std::ssize(FIRST_RANKS))
        return LocalisationManager::Get(FIRST_RANKS[rank - 1]);
    return LocalisationManager::Get("hud.rank.xth", rank);
}

void MayhemPlaceUIItem::Show(const ScoreboardPlayerData& player) const
{
    Object().SetActive(true);
    m_CrownIcon->SetActive(player.Rank == 1);
    m_RankText->Object().SetActive(player.Rank != 1);
    m_RankText->SetText(GetRankDescription(player.Rank));
    m_ScoreText->SetText(std::to_string(player.Score));
    m_Portrait->Show(player.PlayerId.value_or(""));
    SetHighlight(player.PlayerId == GameDataManager::PlayerId);
}

COMPONENT(MayhemPlaceUIItem)
