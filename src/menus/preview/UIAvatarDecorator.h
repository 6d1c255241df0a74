#pragma once

#include "menus/preview/SkinDecorator.h"

/// Puts skins on a character in the menus or on the podium.
class UIAvatarDecorator : public SkinDecorator
{
public:
    UIAvatarDecorator() : SkinDecorator(SkinPaths::CHARACTERS) {}

    /// Puts a skin on or takes it off.
    void SetCharacterSkin(const std::string& skinId, bool isEnabled) { SetSkin(skinId, isEnabled); }

    DESCRIBE_AFTER(SkinDecorator, UIAvatarDecorator)
};
