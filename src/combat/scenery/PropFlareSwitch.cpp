#include "combat/scenery/PropFlareSwitch.h"

#include "core/settings/PerformanceManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/world/Flare.h"
#include "engine/world/LineRenderer.h"

void PropFlareSwitch::OnEnable()
{
    Component::OnEnable();
    const auto performance = PerformanceManager::Instance();
    if (!performance)
        return;
    if (const auto flare = Object().Get<Flare>())
        flare->SetEnabled(performance->IsFlaresEnabled());
    if (const auto beam = Object().Get<LineRenderer>())
        beam->SetEnabled(performance->IsFlaresEnabled());
}

COMPONENT(PropFlareSwitch)
