/*
 * Lets the base row fill in name, kills, portrait and tint, then adds score, deaths and a mark for
 * those on the infected team.
 */
#include "hud/scoreboards/ScoreboardUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "social/common/PortraitUIItem.h"

void ScoreboardUIItem::SetValues(const Standing& standing, bool useAlternateColor)
{
    StandingUIItem::SetValues(standing, useAlternateColor);
    m_ScoresText->SetText(std::to_string(standing.Data.Score));
    m_KnockdownsText->SetText(std::to_string(standing.Data.Deaths));
    m_InfectedIcon->SetActive(standing.Data.Team == TeamID::Infected);
}

COMPONENT(ScoreboardUIItem)
