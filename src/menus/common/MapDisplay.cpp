#include "menus/common/MapDisplay.h"

#include "core/text/GUIUtil.h"
#include "engine/render/Texture.h"
#include "engine/ui/Image.h"
#include "net/protocol/MatchEnumerations.h"

static void ShowBannerNamed(Image& image, std::string_view name)
{
    if (const auto banner = Resources::Load<Texture>(Format("UI/MapBanners/{0}", name)))
        image.SetPicture(banner);
}

std::string MapDisplay::Name(const Models::Map& map)
{
    return GUIUtil::FormatMapName(map.Name.value_or(""));
}

bool MapDisplay::IsComingSoon(const Models::Map& map)
{
    return map.Status == EnumName(MapStatus::ComingSoon);
}

void MapDisplay::ShowBanner(Image& image, const Models::Map& map)
{
    ShowBannerNamed(image, map.Id.value_or(""));
}

void MapDisplay::ShowRandomBanner(Image& image)
{
    ShowBannerNamed(image, "random");
}
