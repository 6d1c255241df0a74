#pragma once

#include "avatar/state/AvatarMode.h"
#include "engine/scene/Component.h"
#include "ui/events/UIEvents.h"

class Collider;

/// The trigger volume at the entrance to an area of the training ground: it hands the local player what he needs there.
class SetAvatarModeAndWeaponSlotTrigger : public Component
{
public:
    DESCRIBE_AFTER(Component, SetAvatarModeAndWeaponSlotTrigger, m_WeaponSlot, m_AvatarMode, m_WeaponEnabled, m_Area)

private:
    void OnCreate() override;
    void OnTriggerEnter(Ref<Collider> visitor);

    WeaponSlotType m_WeaponSlot = WeaponSlotType::PrimaryWeapon; ///< a firearm in hand is never swapped for the other
    AvatarMode m_AvatarMode = AvatarMode::FirstPerson;
    bool m_WeaponEnabled = true;
    GameArea m_Area{};
};
