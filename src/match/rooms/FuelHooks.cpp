#include "avatar/players/LocalAvatar.h"
#include "combat/objectives/DropZone.h"
#include "combat/objectives/FuelContainer.h"
#include "combat/pickups/PickupManager.h"
#include "combat/props/PropManager.h"
#include "core/pools/ObjectPoolManager.h"
#include "hud/objectives/ObjectiveMarkerUIViewController.h"
#include "match/flow/MultiplayerGameState.h"
#include "match/rooms/ModeGameRoom.h"
#include "ui/events/UIEventManager.h"

static constexpr auto FUEL_ROD = "FuelRod";

void ModeGameRoom::OnPlayerEquippedFuelRod(uint8_t photonNumber, bool isEquipped)
{
    if (!Is(GameMode::Scavenge))
        return Log::Warning(
            Format("Received a PlayerEquipFuelRod event for player {0} on a {1} game.", photonNumber, m_Rules.Title));
    const auto carrier = m_GameState->FindAvatar(photonNumber);
    if (!carrier)
        return;

    const bool wasCarrying = carrier->IsCarryingFuelRod();
    PutDownRod(*carrier);
    if (carrier->IsMe && !carrier->IsDead && isEquipped != wasCarrying)
        ChangeView(isEquipped);
    if (isEquipped)
        PickUpRod(*carrier);
    carrier->SetCarryingItem(isEquipped && !carrier->IsDead);
    m_GameState->PickupManager().UpdateObjectiveMarkers();
    if (carrier->IsMe && isEquipped)
        UIEventManager::OnFuelRodEvent({FuelRodEventType::PickedUp});
}

void ModeGameRoom::ChangeView(bool isCarrying)
{
    const auto avatar = m_GameState->MyAvatar;
    const auto slot = isCarrying ? WeaponSlotType::MeleeWeapon : avatar->PreviousWeaponSlot;
    avatar->SetAvatarMode(slot == WeaponSlotType::MeleeWeapon ? AvatarMode::ThirdPerson : AvatarMode::FirstPerson,
                          slot);
}

void ModeGameRoom::PickUpRod(BaseAvatar& carrier)
{
    const auto rod = carrier.FuelRod = ObjectPoolManager::Instance()->Spawn(FUEL_ROD);
    if (!rod || carrier.IsDead)
        return;
    rod->SetParent(carrier.LeftHand());
    const auto markers = ObjectiveMarkerUIViewController::Instance();
    if (!markers)
        return;
    if (const auto me = m_GameState->MyAvatar; me && me->IsCarryingFuelRod())
        markers->RestoreFuelContainerMarkers(); // only the generator matters now
    else
        markers->AddCarrierMarker(carrier);
}

void ModeGameRoom::PutDownRod(BaseAvatar& carrier)
{
    if (!carrier.FuelRod)
        return;
    if (const auto markers = ObjectiveMarkerUIViewController::Instance())
        markers->RemoveObjective(carrier.Head);
    ObjectPoolManager::Instance()->Recycle(std::exchange(carrier.FuelRod, {}));
}

void ModeGameRoom::OnPropFuelContainerActionPerformed(int32_t fuelContainerId, FuelContainerAction action,
                                                      uint8_t operatorPhotonNumber)
{
    const auto values = Format("FuelContainerId:{0} Action:{1} OperatorPhotonNumber:{2}.", fuelContainerId, action,
                               operatorPhotonNumber);
    if (!Is(GameMode::Scavenge))
        return Log::Error("Tried to start an action on a fuel container in a non scavenge room. " + values);
    Log::Info(Origin("OnPropFuelContainerAction") + ". " + values);
    if (const auto container = m_GameState->PropManager().TryGetProp<FuelContainer>(fuelContainerId))
        container->Action(operatorPhotonNumber, action);
}

void ModeGameRoom::OnPropFuelContainerStateChanged(int32_t fuelContainerId, FuelContainerState state,
                                                   int32_t roomTimeLeft)
{
    const auto values = Format("FuelContainerId:{0} State:{1} RoomTimeLeft:{2}.", fuelContainerId, state, roomTimeLeft);
    if (!Is(GameMode::Scavenge))
        return Log::Error("Tried to change fuel container state in a non scavenge room. " + values);
    Log::Info(Origin("OnFuelContainerStateChanged") + ". " + values);
    if (const auto container = m_GameState->PropManager().TryGetProp<FuelContainer>(fuelContainerId))
        container->OnStateChanged(state, roomTimeLeft);
}

void ModeGameRoom::OnPropDropZoneFuelRodDeposited(int32_t dropZoneId)
{
    const auto values = Format("DropZoneId:{0}.", dropZoneId);
    if (!Is(GameMode::Scavenge))
        return Log::Error("Tried to deposit a fuel rod in a non scavenge room. " + values);
    Log::Info(Origin("OnPropDropZoneFuelRodDeposit") + ". " + values);
    if (const auto zone = m_GameState->PropManager().TryGetProp<DropZone>(dropZoneId))
        zone->OnFuelRodDeposit();
}
