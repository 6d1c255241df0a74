#include "menus/missions/MissionObjectiveUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"

void MissionObjectiveUIItem::Setup(std::string text, std::string rewardText, bool isCompleted)
{
    m_ObjectiveText->SetText(std::move(text));
    m_ObjectiveReward->SetText(std::move(rewardText));
    SetComplete(isCompleted);
}

void MissionObjectiveUIItem::SetComplete(bool isCompleted)
{
    m_Completed->SetActive(isCompleted);
    m_Incomplete->SetActive(!isCompleted);
}

COMPONENT(MissionObjectiveUIItem)
