#include "menus/missions/MissionObjectiveUIItem.h"

#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/ui/Label.h"
#include "web/records/SharedRules.h"

void MissionObjectiveUIItem::ShowAll(const Ref<SceneObject>& container, const Template& row, int stars, int paid)
{
    for (int star = 1; star <= SharedRules::MISSION_STARS; ++star)
    {
        const auto reward = star > paid ? Format("+{0}", SharedRules::STAR_XP) : "";
        row.Instantiate(container)->Get<MissionObjectiveUIItem>()->Setup(
            LocalisationManager::Get(Format("mission.stars.{0}", star)), reward, star <= stars);
    }
}

void MissionObjectiveUIItem::Setup(std::string text, std::string rewardText, bool isCompleted)
{
    m_ObjectiveText->SetText(std::move(text));
    m_ObjectiveReward->Object().SetActive(!rewardText.empty());
    m_ObjectiveReward->SetText(std::move(rewardText));
    SetComplete(isCompleted);
}

void MissionObjectiveUIItem::SetComplete(bool isCompleted)
{
    m_Completed->SetActive(isCompleted);
    m_Incomplete->SetActive(!isCompleted);
}

COMPONENT(MissionObjectiveUIItem)
