#include "hud/scores/TeamScoreBarUIItem.h"

#include "engine/scene/ComponentClass.h"

void TeamScoreBarUIItem::Open(int32_t killLimit)
{
    m_KillLimit = killLimit;
    Show();
}

void TeamScoreBarUIItem::SetScore(int32_t score) const
{
    m_ProgressFill->SetFill(m_KillLimit > 0 ? static_cast<float>(score) / static_cast<float>(m_KillLimit) : 0);
    m_ScoreText->SetText(std::to_string(score));
}

COMPONENT(TeamScoreBarUIItem)
