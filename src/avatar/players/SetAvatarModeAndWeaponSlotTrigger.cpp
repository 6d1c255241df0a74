/*
 * Reacts to the local player entering a volume by setting his avatar mode, weapon slot and leave
 * to fire, then announcing the area to the interface and the statistics. The visitor only proves
 * that a character motor came in; the changes go to the game state's own avatar, and a missing or
 * dead one ends the call before anything is announced.
 */
#include "avatar/players/SetAvatarModeAndWeaponSlotTrigger.h"

#include "avatar/motor/CharacterMotor.h"
#include "avatar/players/LocalAvatar.h"
#include "core/flow/GameManager.h"
#include "core/reports/StatsManager.h"
#include "engine/physics/Collider.h"
#include "engine/scene/ComponentClass.h"
#include "match/flow/MultiplayerGameState.h"
#include "ui/events/UIEventManager.h"

void SetAvatarModeAndWeaponSlotTrigger::OnCreate()
{
    Component::OnCreate();
    Object().Get<Collider>()->OnTriggerEnter.Add(this, &SetAvatarModeAndWeaponSlotTrigger::OnTriggerEnter);
}

void SetAvatarModeAndWeaponSlotTrigger::OnTriggerEnter(Ref<Collider> visitor)
{
    if (!visitor->Object().Get<CharacterMotor>())
        return;
    const auto avatar = GameManager::GameState()->MyAvatar;
    if (!avatar || avatar->IsDead)
        return;

    const auto isMelee = [](WeaponSlotType slot) { return slot == WeaponSlotType::MeleeWeapon; };
    // Compares only melee against firearm. With PrimaryWeapon set here, a secondary weapon stays
    // in hand, while a melee weapon gives way to the primary.
    const bool changesSlot = isMelee(avatar->ActiveWeaponSlot()) != isMelee(m_WeaponSlot);
    if (changesSlot || avatar->Mode != m_AvatarMode)
        avatar->SetAvatarMode(m_AvatarMode, changesSlot ? m_WeaponSlot : avatar->ActiveWeaponSlot());
    // The room hears of a new slot only, not of a mode that changes alone.
    if (const auto room = MultiplayerGameState::CurrentRoom(); room && changesSlot)
        room->SendSetWeaponSlot(m_WeaponSlot);
    avatar->SetFiringEnabled(m_WeaponEnabled);

    UIEventManager::OnAreaChanged({m_Area});
    StatsManager::Instance.Design.FTUE.ReachedArea(m_Area);
}

COMPONENT(SetAvatarModeAndWeaponSlotTrigger)
