#pragma once

#include "menus/preview/SkinDecorator.h"

/// Puts skins on a weapon in the menus.
class UIWeaponDecorator : public SkinDecorator
{
public:
    UIWeaponDecorator() : SkinDecorator(SkinPaths::FIRST_PERSON_WEAPONS) {}

    /// Puts a skin on or takes it off.
    void SetWeaponSkin(const std::string& skinId, bool isEnabled) { SetSkin(skinId, isEnabled); }

    DESCRIBE_AFTER(SkinDecorator, UIWeaponDecorator)
};
