#pragma once

#include "engine/render/Picture.h"
#include "engine/render/world/Setting.h"

#include <span>

/// What the menus and the HUD show of maps.
namespace MapPictures
{
/// The shot `Banner` of the map's file.
Picture Banner(const std::string& mapId);

/// A banner made of slanted strips of others.
Picture Mosaic(std::span<const Picture> banners);

/// The box from Low to High from above, north up: the higher a thing, the brighter. Roofs are left out.
Picture Minimap(const Setting& setting);
}
