/*
 * Passes a switch's change on as the mode it stands for.
 */
#include "menus/play/GameModeUIItem.h"

#include "engine/scene/ComponentClass.h"

void GameModeUIItem::OnToggle(bool isOn)
{
    if (isOn)
        OnToggleEvent(m_GameMode);
}

COMPONENT(GameModeUIItem)
