#include "combat/objectives/DropZone.h"

#include "avatar/players/LocalAvatar.h"
#include "combat/objectives/FuelContainer.h"
#include "combat/props/PropManager.h"
#include "core/flow/GameManager.h"
#include "core/settings/Settings.h"
#include "core/text/LocalisationManager.h"
#include "engine/animation/Animator.h"
#include "engine/scene/ComponentClass.h"
#include "hud/objectives/ObjectiveMarkerUIViewController.h"
#include "hud/objectives/ObjectiveStatusUIItem.h"
#include "hud/objectives/ObjectiveUIItem.h"
#include "ui/events/UIEventManager.h"

static std::size_t CountContainers()
{
    return GameManager::GameState()->PropManager().GetProps<FuelContainer>().size();
}

void DropZone::OnFuelRodDeposit()
{
    m_Animator->Set("RodDeposit", true);
    if (++m_DepositedFuelRods == CountContainers())
        SetState(GeneratorState::Activated);
    UIEventManager::OnFuelRodEvent({FuelRodEventType::Deposited});
    UpdateObjectiveMarkers();
}

void DropZone::UpdateObjectiveMarkers()
{
    const auto game = GameManager::GameState();
    if (game->GameMode() != GameMode::Scavenge) // the other modes are played on the same maps
        return;
    const auto me = game->MyAvatar;
    SetObjectiveMarker(me && me->IsCarryingFuelRod() ? ObjectiveMarkerType::Complete : ObjectiveMarkerType::None);
}

void DropZone::SetObjectiveMarker(ObjectiveMarkerType type)
{
    const auto view = ObjectiveMarkerUIViewController::Instance();
    if (!view)
        return;
    auto message = LocalisationManager::Get("hud.deposit_fuel_cells");
    if (type == ObjectiveMarkerType::None)
    {
        const auto count = CountContainers();
        type = m_DepositedFuelRods < count ? ObjectiveMarkerType::Interrupted : ObjectiveMarkerType::Complete;
        message = LocalisationManager::Get("hud.fuel_cell1", m_DepositedFuelRods, count);
    }
    view->RemoveObjective(&Object());
    ObjectiveMarker =
        view->AddObjective(&Object(), type, Settings::Objective()->FuelGenerator, m_ObjectiveMarkerOffset);
    SetPanel(type, message);
}

void DropZone::SetPanel(ObjectiveMarkerType type, const std::string& message)
{
    const auto view = ObjectiveMarkerUIViewController::Instance();
    if (!view)
        return;
    view->RemoveObjectivePanel(&Object());
    ObjectivePanel = view->AddObjectivePanel(&Object(), type, LocalisationManager::Get("hud.objective.generator"),
                                             message, Settings::Objective()->FuelGenerator);
    ObjectivePanel->SetFollowTransform(&Object(), m_ObjectivePanelOffset);
}

void DropZone::Reset()
{
    SetState(GeneratorState::Normal);
    m_DepositedFuelRods = 0;
    EnteredProp::Reset();
}

void DropZone::OnPlayerEnter()
{
    if (const auto me = GameManager::GameState()->MyAvatar)
        me->SetNearbyDropZone(this);
}

void DropZone::OnPlayerExit()
{
    if (const auto me = GameManager::GameState()->MyAvatar)
        me->SetNearbyDropZone({});
}

void DropZone::SetState(GeneratorState state)
{
    State = state;
    m_Animator->Set("GeneratorState", static_cast<float>(state));
}

COMPONENT(DropZone)
