#pragma once

#include "match/rooms/WorldHooks.h"

/// The room of a match in any mode, which its rules tell apart. To the hooks of its bases it adds those for the fuel of
/// Scavenge, which in other modes only write to the log.
class ModeGameRoom : public WorldHooks
{
public:
    using WorldHooks::WorldHooks;

private:
    void OnPlayerEquippedFuelRod(uint8_t photonNumber, bool isEquipped) override;
    void OnPropFuelContainerActionPerformed(int32_t fuelContainerId, FuelContainerAction action,
                                            uint8_t operatorPhotonNumber) override;
    void OnPropFuelContainerStateChanged(int32_t fuelContainerId, FuelContainerState state,
                                         int32_t roomTimeLeft) override;
    void OnPropDropZoneFuelRodDeposited(int32_t dropZoneId) override;

    /// The local player sees himself carry a rod, and afterwards has his weapon back.
    void ChangeView(bool isCarrying) const;

    void PickUpRod(BaseAvatar& carrier) const;
    static void PutDownRod(BaseAvatar& carrier);
};
