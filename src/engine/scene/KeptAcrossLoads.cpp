#include "engine/scene/KeptAcrossLoads.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"

void KeptAcrossLoads::OnCreate()
{
    Component::OnCreate();
    Object().KeepAcrossLoads();
}

COMPONENT(KeptAcrossLoads)
