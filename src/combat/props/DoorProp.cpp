/*
 * Passes hits on a part of a door to its DoorTrigger, which must have named itself through
 * SetDoorTrigger; until then a hit is just logged.
 */
#include "combat/props/DoorProp.h"

#include "combat/props/DoorTrigger.h"
#include "core/util/LayerUtil.h"
#include "engine/scene/ComponentClass.h"

void DoorProp::OnHit()
{
    if (!m_DoorTrigger)
        return Log::Error(Format("The DoorProp {0} is not assigned to a DoorMechanism!", Object().Name), this);
    m_DoorTrigger->OnHit();
}

void DoorProp::OnCreate()
{
    Component::OnCreate();
    Object().Layer = LayerUtil::GetLayer(Layers::Props);
}

COMPONENT(DoorProp)
