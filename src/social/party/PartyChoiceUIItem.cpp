/*
 * Puts a party's settings on the widgets and reads them back. The mode decides which maps are
 * offered, so Show and OnChangeGameMode both end in UpdateMapList, which builds the rows anew and
 * tries to keep the chosen map. Chosen takes the map and the public setting from the widgets, but
 * the mode from m_GameMode.
 */
#include "social/party/PartyChoiceUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/ui/Toggle.h"
#include "menus/common/MapDisplay.h"
#include "menus/play/CreateGameMapUIItem.h"
#include "menus/play/GameModeUIItem.h"
#include "social/records/PartyMessages.h"
#include "web/cache/GameDataManager.h"

/// Whether a map has a mode, or for None all of them.
static bool MapSupportsModes(const Models::Map& map, GameMode chosen)
{
    // Modes that aren't in question pass. For Elimination a map needs just that one; for None it
    // needs all modes other than None, so a map that lacks a single one is left out.
    return std::ranges::all_of(EnumUtil::GetValues<GameMode>(), [&](GameMode mode) {
        const bool isInQuestion = mode != GameMode::None && (chosen == GameMode::None || mode == chosen);
        return !isInQuestion || std::ranges::count(map.SupportedGameModes, EnumName(mode)) > 0;
    });
}

void PartyChoiceUIItem::Show(const PartyConfig& config)
{
    // Has to be set before UpdateMapList, which filters by it.
    m_GameMode = config.GetGameMode();
    for (const auto& item : m_GameModeContentArea->GetAllBelow<GameModeUIItem>(Which::All))
        item->Object().Get<Toggle>()->SetOn(item->GameMode() == config.GetGameMode());
    m_PublicGameToggle->SetOn(config.IsPublic);
    UpdateMapList(config.MapId);
}

PartyConfig PartyChoiceUIItem::Chosen(const std::string& region) const
{
    // An empty id means that no particular map is chosen, and sets IsRandomMap below; the mode
    // None does the same for IsRandomGameMode.
    const auto mapId = GetSelectedMap();
    return {.HostId = GameDataManager::PlayerId,
            .IsPublic = m_PublicGameToggle->IsOn(),
            .GameMode = EnumName(m_GameMode),
            .MapId = mapId,
            .IsRandomGameMode = m_GameMode == GameMode::None,
            .IsRandomMap = mapId.empty(),
            .Region = region};
}

void PartyChoiceUIItem::OnChangeGameMode(GameMode mode)
{
    m_GameMode = mode;
    // The selected id is returned as a copy before UpdateMapList destroys the rows it was read
    // from.
    UpdateMapList(GetSelectedMap());
}

void PartyChoiceUIItem::UpdateMapList(const std::string& chosenId) const
{
    for (const auto& item : m_SelectMapContentArea->Children())
        item->Destroy();

    const auto offer = [this](const std::shared_ptr<const Models::Map>& map) {
        const auto item = m_MapTemplate->Instantiate(m_SelectMapContentArea)->Get<CreateGameMapUIItem>();
        item->SetMapInfo(map);
        return item;
    };
    // The row without a map comes first and is the fallback. It stays chosen if chosenId is empty
    // or its map doesn't support the new mode.
    auto chosen = offer(nullptr);
    // A row is made for each map that passes the filter; the comparison of ids merely decides
    // which one is chosen.
    for (const auto& [id, map] : GameDataManager::Maps)
        if (GameDataManager::IsMapAvailable(*map) && !MapDisplay::IsComingSoon(*map) &&
            MapSupportsModes(*map, m_GameMode))
            if (const auto item = offer(map); id == chosenId)
                chosen = item;
    chosen->PreEnable();
}

std::string PartyChoiceUIItem::GetSelectedMap() const
{
    // The row without a map is passed over even when selected, so that choice ends in the empty id
    // below.
    for (const auto& item : m_SelectMapContentArea->GetAllBelow<CreateGameMapUIItem>(Which::All))
        if (item->IsSelected() && item->MapData())
            return item->MapData()->Id.value_or("");
    return {};
}

COMPONENT(PartyChoiceUIItem)
