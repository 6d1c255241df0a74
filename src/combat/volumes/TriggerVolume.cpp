#include "combat/volumes/TriggerVolume.h"

#include "avatar/players/BaseAvatar.h"
#include "core/util/LayerUtil.h"
#include "engine/physics/Collider.h"

bool Visitors::IsPlayer(const Ref<Collider>& visitor)
{
    return visitor && visitor->Object().Tag == "Player";
}

bool Visitors::IsAnybody(const Ref<Collider>& visitor)
{
    return IsPlayer(visitor) || (visitor && visitor->Object().Get<BaseAvatar>());
}

void TriggerVolume::OnCreate()
{
    Component::OnCreate();
    Object().Layer = LayerUtil::GetLayer(Layers::Triggers);
    const auto volume = Object().Get<Collider>();
    volume->IsTrigger = true;
    volume->OnTriggerEnter.Add(this, &TriggerVolume::OnTriggerEnter);
    volume->OnTriggerStay.Add(this, &TriggerVolume::OnTriggerStay);
    volume->OnTriggerExit.Add(this, &TriggerVolume::OnTriggerExit);
}

void TriggerVolume::OnTriggerEnter(Ref<Collider> visitor)
{
    if (Visitors::IsPlayer(visitor))
        OnPlayerEnter();
}

void TriggerVolume::OnTriggerStay(Ref<Collider> visitor)
{
    if (Visitors::IsPlayer(visitor))
        OnPlayerStay();
}

void TriggerVolume::OnTriggerExit(Ref<Collider> visitor)
{
    if (Visitors::IsPlayer(visitor))
        OnPlayerExit();
}
