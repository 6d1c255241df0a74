#pragma once

#include "engine/scene/Asset.h"
#include "web/records/Maps.h"

class Image;
class Texture;

/// How the menus show a map.
namespace MapDisplay
{
/// Its name in the player's language.
std::string Name(const Models::Map& map);

/// Whether it is only announced.
bool IsComingSoon(const Models::Map& map);

/// Its banner, if it has one.
Asset<Texture> Banner(const Models::Map& map);

/// Puts the banner of a map into an image, or that for any map. Without such a banner the image stays as it is.
void ShowBanner(Image& image, const Models::Map& map);
void ShowRandomBanner(Image& image);
}
