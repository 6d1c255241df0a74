#pragma once

#include "menus/preview/SkinDecorator.h"

/// Shows any weapon in the menus, and puts skins on it.
class UIWeaponDecorator : public SkinDecorator
{
public:
    UIWeaponDecorator() : SkinDecorator(SkinPaths::FIRST_PERSON_WEAPONS) {}

    /// Shows the weapon of a prefab so that it turns about its middle, and as large as suits a rig made for figures.
    void SetWeapon(const std::string& prefab);

    /// Puts a skin on or takes it off.
    void SetWeaponSkin(const std::string& skinId, bool isEnabled) { SetSkin(skinId, isEnabled); }

    DESCRIBE_AFTER(SkinDecorator, UIWeaponDecorator, m_Turned)

private:
    std::vector<std::string> m_Turned; ///< the prefabs whose better side is the other
};
