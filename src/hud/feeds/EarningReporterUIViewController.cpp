#include "hud/feeds/EarningReporterUIViewController.h"

#include "avatar/players/BaseAvatar.h"
#include "combat/pickups/Pickup.h"
#include "core/text/CatalogueTexts.h"
#include "engine/scene/ComponentClass.h"
#include "hud/feeds/FeedUIItem.h"
#include "web/cache/GameDataManager.h"

static constexpr auto TEST_PICKUP = "thorium_small";

FeedEntry EarningReporterUIViewController::PrettyPrint(int32_t pickupValue, const std::string& pickupId)
{
    const auto record = GameDataManager::Pickups.Find(pickupId);
    const auto value = std::to_string(pickupValue);
    if (!record)
        return {pickupId, value};
    return {CatalogueTexts::Name(record->Name), record->Prefix.value_or("") + value, record->ReporterColor};
}

void EarningReporterUIViewController::OnStartPress()
{
    if (IsShown())
        m_Feed->Refresh();
}

void EarningReporterUIViewController::OnTestButtonPressed()
{
    m_Feed->Enqueue(PrettyPrint(++m_TestValue, TEST_PICKUP));
}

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
        m_Feed->Enqueue(PrettyPrint(event.Pickup->Value, event.Pickup->PickupId()));
}

COMPONENT(EarningReporterUIViewController)
