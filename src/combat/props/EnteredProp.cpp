#include "combat/props/EnteredProp.h"

#include "combat/volumes/TriggerVolume.h"
#include "engine/physics/Collider.h"

void EnteredProp::OnCreate()
{
    PropBase::OnCreate();
    const auto volume = Object().Get<Collider>();
    volume->OnTriggerEnter.Add(this, &EnteredProp::OnTriggerEnter);
    volume->OnTriggerExit.Add(this, &EnteredProp::OnTriggerExit);
}

void EnteredProp::OnTriggerEnter(Ref<Collider> visitor)
{
    if (Visitors::IsPlayer(visitor))
        OnPlayerEnter();
}

void EnteredProp::OnTriggerExit(Ref<Collider> visitor)
{
    if (Visitors::IsPlayer(visitor))
        OnPlayerExit();
}
