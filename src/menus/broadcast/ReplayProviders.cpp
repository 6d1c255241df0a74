#include "menus/broadcast/ReplayProviders.h"

#include "engine/scene/ComponentClass.h"

void ReplayEditor::SetBroadcasting(bool isBroadcasting)
{
    m_IsBroadcasting = isBroadcasting;
    if (OnChanged)
        OnChanged();
}

COMPONENT(ReplayAndroid)
COMPONENT(ReplayIOS)
COMPONENT(ReplayEditor)
