/*
 * Compares the settings that a party has with new ones and writes a localised line for each of
 * mode, map, host and visibility that differs, in that order. It changes nothing, so the party
 * must still hold its old settings when this is called. A change of region alone gives no line.
 */
#include "social/party/PartyConfigLines.h"

#include "core/text/GUIUtil.h"
#include "core/text/LocalisationManager.h"
#include "social/party/Party.h"
#include "web/cache/GameDataManager.h"

using Texts = LocalisationManager;

static std::string ModeLine(const PartyConfig& next)
{
    return Texts::Get("mainmenu.party.msg.gamemode_changed", next.IsRandomGameMode
                                                                 ? Texts::Get("global.gamemode.random")
                                                                 : GUIUtil::FormatGameMode(next.GetGameMode()));
}

static std::string MapLine(const PartyConfig& next)
{
    const auto map = GameDataManager::Maps.Find(next.MapId);
    // An id that the table lacks gives a null map, so this case must be taken out before the name
    // is read below.
    if (!next.IsRandomMap && !map)
        return Texts::Get("mainmenu.party.msg.map_changed");
    return Texts::Get("mainmenu.party.msg.map_changed_to_x", next.IsRandomMap
                                                                 ? Texts::Get("global.map.random")
                                                                 : GUIUtil::FormatMapName(map->Name.value_or("")));
}

static std::string HostLine(const Party& party, const PartyConfig& next)
{
    if (next.HostId == GameDataManager::PlayerId)
        return Texts::Get("mainmenu.party.msg.you_are_the_host");
    return Texts::Get("mainmenu.party.msg.host_changed_to_x", party.GetMemberName(next.HostId));
}

std::vector<std::string> PartyConfigLines(const Party& party, const PartyConfig& next)
{
    const auto& last = party.Config;
    std::vector<std::string> lines;
    // From random to random there is no line, even if the GameMode values underneath differ; the
    // map is compared in the same way.
    if (next.IsRandomGameMode ? !last.IsRandomGameMode : next.GameMode != last.GameMode)
        lines.push_back(ModeLine(next));
    if (next.IsRandomMap ? !last.IsRandomMap : next.MapId != last.MapId)
        lines.push_back(MapLine(next));
    // The new settings carry only the host's id; his name is looked up among the party's members.
    if (next.HostId != last.HostId)
        lines.push_back(HostLine(party, next));
    if (next.IsPublic != last.IsPublic)
        lines.push_back(Texts::Get("mainmenu.party.msg.party_changed_to_x",
                                   Texts::Get(next.IsPublic ? "global.party.public" : "global.party.private")));
    return lines;
}
