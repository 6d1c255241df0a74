/*
 * Fills a battle bar picture from the avatar's player ID; the bar does this once, when it makes
 * the picture.
 */
#include "hud/scores/BattleBarPlayerUIItem.h"

#include "avatar/players/BaseAvatar.h"
#include "engine/scene/ComponentClass.h"
#include "social/common/PortraitUIItem.h"

void BattleBarPlayerUIItem::Initialize(const BaseAvatar& avatar) const
{
    m_Portrait->Show(avatar.CharacterState->PlayerId);
}

COMPONENT(BattleBarPlayerUIItem)
