#include "hud/feeds/EarningReporterUIViewController.h"

#include "avatar/players/BaseAvatar.h"
#include "combat/pickups/Pickup.h"
#include "engine/scene/ComponentClass.h"
#include "hud/feeds/FeedUIItem.h"

void EarningReporterUIViewController::OnOpenFinish()
{
    m_Feed->RefreshQueues();
}

void EarningReporterUIViewController::OnPickupTriggered(const PickupTriggeredEvent& event)
{
    if (!event.Avatar || !event.Avatar->IsMe)
        return;
    const auto record = GameDataManager::Pickups.Find(event.Pickup->PickupId());
    if (record && record->ShowInReporter)
        m_Feed->Enqueue({record->Name.value_or(""), record->Prefix.value_or("") + std::to_string(event.Pickup->Value),
                         record->ReporterColor});
}

COMPONENT(EarningReporterUIViewController)
