#include "hud/objectives/PropStateUIViewController.h"

#include "avatar/players/BaseAvatar.h"
#include "combat/pickups/Pickup.h"
#include "combat/pickups/PickupManager.h"
#include "combat/props/PropManager.h"
#include "core/flow/GameManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "hud/objectives/PropIndicatorUIItem.h"

/// Where a rod must have stood for something to happen to it; the room doesn't say which rod it was.
static const std::map<FuelRodEventType, FuelRodEventType> STATE_BEFORE{
    {FuelRodEventType::Dropped, FuelRodEventType::Extracted},
    {FuelRodEventType::PickedUp, FuelRodEventType::Dropped},
    {FuelRodEventType::Deposited, FuelRodEventType::Extracted}};

void PropStateUIViewController::UpdatePropIndicators()
{
    auto former = std::exchange(m_PropIndicators, {});
    for (const auto& prop : GameManager::GameState()->PropManager().GetStagedProps())
    {
        auto& indicator = m_PropIndicators[prop->Id] = former[prop->Id];
        former.Erase(prop->Id);
        if (indicator)
            continue;
        indicator = m_IndicatorTemplate->Instantiate(m_IndicatorContentArea)->Get<PropIndicatorUIItem>();
        indicator->Setup(prop);
    }
    for (const auto& [id, indicator] : former)
        indicator->Object().Destroy();
}

void PropStateUIViewController::ClearPropIndicators()
{
    for (const auto& [id, indicator] : std::exchange(m_PropIndicators, {}))
        indicator->Object().Destroy();
}

void PropStateUIViewController::OnFuelContainerStateChanged(int32_t id, FuelContainerState state,
                                                            int32_t millisecondsLeft)
{
    if (const auto* const indicator = m_PropIndicators.Find(id))
        (*indicator)->UpdateState(state, millisecondsLeft);
}

void PropStateUIViewController::OnCreate()
{
    BaseUIViewController::OnCreate();
    PropManager::OnStagedPropsChanged.Add(this, &PropStateUIViewController::UpdatePropIndicators);
}

void PropStateUIViewController::OnFuelRodEvent(const FuelRodEvent& event)
{
    const auto before = STATE_BEFORE.find(event.Type);
    if (before == STATE_BEFORE.end())
        return;
    for (const auto& [id, indicator] : m_PropIndicators)
        if (indicator->FuelRodState == before->second)
            return indicator->UpdateState(event);
}

// The event above tells only of the rods that the local player takes.
void PropStateUIViewController::OnPickupTriggered(const PickupTriggeredEvent& event)
{
    if (!event.Avatar->IsMe && event.Pickup->PickupId() == PickupManager::FUEL_ROD)
        OnFuelRodEvent({FuelRodEventType::PickedUp});
}

COMPONENT(PropStateUIViewController)
