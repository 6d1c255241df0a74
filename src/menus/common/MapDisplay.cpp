#include "menus/common/MapDisplay.h"

#include "core/text/GUIUtil.h"
#include "engine/render/Texture.h"
#include "engine/ui/Image.h"
#include "net/protocol/MatchEnumerations.h"

static Asset<Texture> BannerNamed(std::string_view name)
{
    return Resources::Load<Texture>(Format("UI/MapBanners/{0}", name));
}

std::string MapDisplay::Name(const Models::Map& map)
{
    return GUIUtil::FormatMapName(map.Name.value_or(""));
}

bool MapDisplay::IsComingSoon(const Models::Map& map)
{
    return map.Status == EnumName(MapStatus::ComingSoon);
}

Asset<Texture> MapDisplay::Banner(const Models::Map& map)
{
    return BannerNamed(map.Id.value_or(""));
}

void MapDisplay::ShowBanner(Image& image, const Models::Map& map)
{
    if (const auto banner = Banner(map))
        image.SetPicture(banner);
}

void MapDisplay::ShowRandomBanner(Image& image)
{
    if (const auto banner = BannerNamed("random"))
        image.SetPicture(banner);
}
