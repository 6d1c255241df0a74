/*
 * Ties the collider's enter and exit events to the two overrides; a derived OnCreate must call
 * this one to get them.
 */
#include "combat/props/EnteredProp.h"

#include "combat/volumes/TriggerVolume.h"
#include "engine/physics/Collider.h"

void EnteredProp::OnCreate()
{
    PropBase::OnCreate();
    const auto volume = Object().Get<Collider>();
    volume->OnTriggerEnter.Add(this, Visitors::OnPlayer([this] { OnPlayerEnter(); }));
    volume->OnTriggerExit.Add(this, Visitors::OnPlayer([this] { OnPlayerExit(); }));
}
