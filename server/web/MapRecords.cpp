#include "server/web/MapRecords.h"

#include "engine/base/Json.h"
#include "match/maps/MapPlaces.h"
#include "net/protocol/StaticPropId.h"
#include "web/records/RecordKeys.h"
#include "web/records/SharedRules.h"

using namespace Velunor::Api::Models;

static constexpr auto GAS = "explosive_gas";

static void AddProp(Map& map, const std::string& kind, const MapPlace& at, const std::string& value)
{
    map.Props.push_back(std::make_shared<MapProp>(StaticPropId(at.Position()), kind, value, at.X, at.Y, at.Z, at.Yaw));
}

void AddPlaces(Map& map, const MapPlaces& places)
{
    for (const auto& [type, team, all] : places.Spawns)
        for (const auto& at : all)
            map.SpawnPoints.push_back(
                std::make_shared<MapSpawnPoint>(EnumName(type), EnumName(team), 0.0f, at.Yaw, at.Position()));
    for (const auto& [kind, all] : places.Pickups)
        for (const auto& at : all)
            map.Pickups.push_back(std::make_shared<MapPickup>(kind, at.Position()));
    for (const auto& [kind, all] : places.Props)
        for (const auto& at : all)
            AddProp(map, kind, at, kind == GAS ? Format("{0}", SharedRules::GAS_RADIUS) : "");
    for (const auto& [type, at, target] : places.Teleporters)
    {
        const TeleportDestination destination{EnumName(type), target.Yaw, target.Position()};
        AddProp(map, "teleporter", at, WriteWebJson(destination, RECORD_KEYS));
    }
    for (const auto& at : places.Containers)
        map.PropSpawnPoints.push_back(
            std::make_shared<MapPropSpawnPoint>("fuel_container", "", at.Yaw, at.X, at.Y, at.Z));
}
