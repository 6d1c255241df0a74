#pragma once

#include "engine/scene/Asset.h"
#include "engine/scene/Component.h"
#include "net/protocol/MatchEnumerations.h"

#include <map>

class Image;
class Label;
class Texture;

/// Shows what the player who waits for a match can expect: its map and its mode.
class MatchmakingPreviewUIItem : public Component
{
public:
    /// Shows the map with this id, or that any may come.
    void UpdateMapBanner(const std::string& mapId);

    /// Shows a mode and what it is about.
    void UpdateGameModeDescription(GameMode mode);

    DESCRIBE_AFTER(Component, MatchmakingPreviewUIItem, m_MapNameLabel, m_BannerImage, m_MinimapImage, m_GameModeLabel,
                   m_DescriptionLabel, m_Descriptions, m_GameModeBannerImage, m_GameModeBanner)

private:
    Ref<Label> m_MapNameLabel;
    Ref<Image> m_BannerImage;
    Ref<Image> m_MinimapImage;
    Ref<Label> m_GameModeLabel;
    Ref<Label> m_DescriptionLabel;
    std::map<GameMode, std::string> m_Descriptions; ///< the keys of their texts
    Ref<Image> m_GameModeBannerImage;
    std::map<GameMode, Asset<Texture>> m_GameModeBanner;
};
