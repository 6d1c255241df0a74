#include "menus/missions/DifficultyUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"

void DifficultyUIItem::SetToggled(bool isToggled)
{
    m_Toggle->SetActive(isToggled);
}

COMPONENT(DifficultyUIItem)
