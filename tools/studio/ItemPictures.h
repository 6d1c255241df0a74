#pragma once

#include "engine/render/Picture.h"

#include <string>

/// The icons of items on a clear background, each by the name of its prefab and the id of a skin.
namespace ItemPictures
{
/// From the chest up.
Picture OfCharacter(const std::string& prefab, const std::string& skin = {});

/// Whether there is anything to draw of a weapon: the infected have only their limbs.
bool HasWeapon(const std::string& prefab);

/// From the side.
Picture OfWeapon(const std::string& prefab, const std::string& skin = {});

/// As it's placed.
Picture OfKit(const std::string& prefab);

/// A type of crates, closed.
Picture OfCrate(const std::string& crateType);
}
