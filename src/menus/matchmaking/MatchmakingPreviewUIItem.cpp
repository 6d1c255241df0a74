#include "menus/matchmaking/MatchmakingPreviewUIItem.h"

#include "core/text/GUIUtil.h"
#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "menus/common/MapDisplay.h"
#include "web/cache/GameDataManager.h"

void MatchmakingPreviewUIItem::UpdateMapBanner(const std::string& mapId)
{
    const auto map = GameDataManager::Maps.Find(mapId);
    const auto minimap = map ? Resources::Load<Texture>(Format("UI/Minimaps/{0}", map->Name)) : nullptr;

    map ? MapDisplay::ShowBanner(*m_BannerImage, *map) : MapDisplay::ShowRandomBanner(*m_BannerImage);
    m_MapNameLabel->SetText(map ? MapDisplay::Name(*map) : "");
    m_MinimapImage->SetPicture(minimap);
    m_MinimapImage->Object().SetActive(static_cast<bool>(minimap));
}

void MatchmakingPreviewUIItem::UpdateGameModeDescription(GameMode mode)
{
    if (const auto key = m_Descriptions.find(mode); key != m_Descriptions.end())
    {
        m_GameModeLabel->SetText(mode == GameMode::None ? GUIUtil::FormatGameMode("random")
                                                        : GUIUtil::FormatGameMode(mode));
        m_DescriptionLabel->SetText(LocalisationManager::Get(key->second));
    }
    if (const auto banner = m_GameModeBanner.find(mode); banner != m_GameModeBanner.end())
        m_GameModeBannerImage->SetPicture(banner->second);
}

COMPONENT(MatchmakingPreviewUIItem)
