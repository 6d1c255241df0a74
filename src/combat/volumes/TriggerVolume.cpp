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

std::function<void(Ref<Collider>)> Visitors::OnPlayer(std::function<void()> action)
{
    return [action = std::move(action)](const Ref<Collider>& visitor) {
        if (IsPlayer(visitor))
            action();
    };
}

void TriggerVolume::OnCreate()
{
    Component::OnCreate();
    Object().Layer = LayerUtil::GetLayer(Layers::Triggers);
    const auto volume = Object().Get<Collider>();
    volume->IsTrigger = true;
    volume->OnTriggerEnter.Add(this, Visitors::OnPlayer([this] { OnPlayerEnter(); }));
    volume->OnTriggerStay.Add(this, Visitors::OnPlayer([this] { OnPlayerStay(); }));
    volume->OnTriggerExit.Add(this, Visitors::OnPlayer([this] { OnPlayerExit(); }));
}
