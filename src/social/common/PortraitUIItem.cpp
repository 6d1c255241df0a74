/*
 * Asks for a picture only if the player differs from the last one, so that rows can be filled
 * again at little cost.
 */
#include "social/common/PortraitUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "engine/ui/Image.h"

void PortraitUIItem::Show(const std::string& playerId)
{
    if (std::exchange(m_PlayerId, playerId) != playerId)
        m_ProfileIcon.Show(playerId, m_ProfileIconTexture);
}

COMPONENT(PortraitUIItem)
