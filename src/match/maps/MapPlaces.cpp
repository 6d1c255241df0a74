#include "match/maps/MapPlaces.h"

#include "engine/base/TypeOf.h"
#include "engine/scene/DataReader.h"

MapPlaces MapPlaces::Read(const DataNode& map)
{
    MapPlaces places;
    if (const auto* data = map.Find("Places"))
        DataReader().Read(*data, TypeOf<MapPlaces>(), &places);
    return places;
}
