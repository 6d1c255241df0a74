#pragma once

#include "core/states/BaseGameState.h"

/// The menus are shown: there is no match to ask about or to act on.
class MenuGameState : public BaseGameState
{
public:
    /// Lets gamepads and keyboards reach the controls.
    MenuGameState();

    void Dispose() override {}
    void Update() override {}
    void LateUpdate() override {}
    void Suicide(PlayerDeathType playerDeathType, int32_t propId) override;
    void Respawn() override;
    void AddPlayerHitEvent(uint8_t victimPhotonNumber, BodyPart bodyPart) override;
    void AddKitHit(int32_t id) override;
    void AddPropHit(int32_t id) override;
    std::string DisposeAvatar(uint8_t photonNumber) override;
};
