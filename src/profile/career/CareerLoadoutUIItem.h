#pragma once

#include "engine/scene/Component.h"
#include "web/records/Loadout.h"

class CardBaseUIItem;
class Label;

/// What the player of a career takes into a match, and the button that copies it.
class CareerLoadoutUIItem : public Component
{
public:
    /// The card of a character or weapon.
    struct Slot
    {
        Ref<CardBaseUIItem> Card;
        Ref<Label> Level;

        DESCRIBE(Slot, Card, Level)
    };

    /// Shows a loadout, which may be missing. That of another player can be copied if all of it is owned.
    void Show(const std::shared_ptr<Models::Loadout>& loadout, bool isOwn);

    DESCRIBE_AFTER(Component, CareerLoadoutUIItem, m_Character, m_PrimaryWeapon, m_SecondaryWeapon, m_Kit,
                   m_CopyLoadoutButton, OnCopyLoadout)

private:
    void OnCopyLoadout();

    Slot m_Character;
    Slot m_PrimaryWeapon;
    Slot m_SecondaryWeapon;
    Ref<CardBaseUIItem> m_Kit;
    Ref<SceneObject> m_CopyLoadoutButton;

    Models::Loadout m_Loadout;
};
